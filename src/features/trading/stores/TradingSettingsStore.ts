/*
 * Answers whether one-tap and quick trade are on for the active account, by joining the stored
 * settings with the account's kind and licence, and carries out the user's changes. A one-tap
 * change waits for the one before it, is stored, and is then sent to the connector; if either step
 * fails, the earlier value is put back and the caller gets an error. The other settings are only
 * stored.
 */
import { computed, makeObservable } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { AnalyticsProperties } from '#/features/diagnostics/stores/AnalyticsClient';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { logger } from '#/logging/logger';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import { RequestStore } from '#/state/RequestStore';
import type { OneClickTrading } from '../logic/schemaMigrations';
import { changeTradingSettings, saveTradingSettings, tradingSettingsState } from './tradingSettingsState';

/** Under these licences quick trade is on until the user chooses. */
const QUICK_TRADE_ENABLED_LICENCES: ReadonlySet<string> = new Set(['scb']);

type Dependencies = {
  readonly activeTradingAccountStore: {
    readonly activeAccount: Pick<TradingAccount, 'isDemo' | 'isTemporary'> | undefined;
  };
  readonly tradingAccountsStore: { readonly licence: string | undefined };
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly networkStore: {
    readonly connectorHttpClient: Pick<HttpAPIClient, 'updateUserOneClickTradingSettings'>;
  };
};

/**
 * `kind` travels with the change, so that a switch of account while it waits cannot redirect it.
 */
type OneClickChange = {
  kind: keyof OneClickTrading;
  value: boolean;
  analyticsProperties?: AnalyticsProperties;
};

/** What the stored trading settings mean for the account in use. `tradingSettingsState` owns the record. */
export class TradingSettingsStore {
  readonly setOneClickTradingRequestStore = new RequestStore((change: OneClickChange) =>
    this.changeOneClickTrading(change),
  );

  /**
   * The tail of the queue. It starts out resolved, so that the first change has nothing to wait
   * for.
   */
  private lastChange: Promise<unknown> = Promise.resolve();
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    // The other getters are worked out anew at each read; MobX still tracks the observables that
    // they touch.
    makeObservable(this, { isOneClickTradingEnabled: computed, isQuickTradeEnabled: computed });
  }

  get isOneClickTradingEnabled(): boolean {
    // A missing record or a missing flag counts as off, as does having no account.
    return this.kind !== undefined && tradingSettingsState.oneClickTrading?.[this.kind] === true;
  }

  get isContentOptimised(): boolean {
    return tradingSettingsState.isContentOptimised ?? false;
  }

  get hasActiveAccount(): boolean {
    const { activeAccount } = this.dependencies.activeTradingAccountStore;
    return activeAccount !== undefined && !activeAccount.isTemporary;
  }

  get shouldQuickTradeBeEnabledByDefault(): boolean {
    const { licence = '' } = this.dependencies.tradingAccountsStore;
    return this.hasActiveAccount && QUICK_TRADE_ENABLED_LICENCES.has(licence);
  }

  get isQuickTradeEnabled(): boolean {
    if (!this.hasActiveAccount) return false;
    // With `??`, a stored false is a choice and wins over the licence's default; only a missing
    // choice falls through to it.
    return tradingSettingsState.quickTradeEnabled ?? this.shouldQuickTradeBeEnabledByDefault;
  }

  /** Changes run one after the other: one that joined a running change would report that one's success as its own. */
  readonly setOneClickTradingEnabled = async (
    value: boolean,
    analyticsProperties?: AnalyticsProperties,
  ): Promise<void> => {
    // Read before any waiting: the change belongs to the kind of account that was active when the
    // user made it.
    const { kind } = this;
    if (!kind) throw new Error('Active trading account is not available');
    const run = () => this.setOneClickTradingRequestStore.fetch({ kind, value, analyticsProperties });
    // `run` is passed for both outcomes, so a failed change does not stop those behind it.
    const change = this.lastChange.then(run, run);
    // Set before the await, so that a call made meanwhile lines up behind this change.
    this.lastChange = change;
    await change;
  };

  /**
   * Being async, it turns an error thrown while saving into a rejection.
   */
  readonly setQuickTradeEnabled = async (quickTradeEnabled: boolean): Promise<void> =>
    saveTradingSettings({ quickTradeEnabled });

  readonly setContentOptimised = async (isContentOptimised: boolean): Promise<void> =>
    saveTradingSettings({ isContentOptimised });

  /**
   * A temporary account has a kind too, although `hasActiveAccount` leaves it out.
   */
  private get kind(): keyof OneClickTrading | undefined {
    const { activeAccount } = this.dependencies.activeTradingAccountStore;
    return activeAccount && (activeAccount.isDemo ? 'demo' : 'live');
  }

  private async changeOneClickTrading({ kind, value, analyticsProperties }: OneClickChange): Promise<void> {
    const { analyticsStore, networkStore } = this.dependencies;
    // Read when the change's turn comes, not when it was requested, so that an undo returns to
    // what the change before it left behind.
    const previous = tradingSettingsState.oneClickTrading?.[kind] === true;
    // Spreads the state as it is at each call, so that both the change and its undo leave the
    // other kind's flag alone.
    const switchTo = (isOn: boolean) => ({
      oneClickTrading: { ...tradingSettingsState.oneClickTrading, [kind]: isOn },
    });
    // Not awaited, and its failure is only logged. The event is sent before the outcome is known,
    // so a change that is later undone has been tracked as well.
    analyticsStore
      .track('One tap trading - Switch Toggled', { ...analyticsProperties, enabled: value })
      .catch((error) => logger.warn(`[TradingSettingsStore] Failed to track analytics event, ${error}`));
    try {
      // Stored first: the connector must not hear of a change that the phone cannot keep.
      saveTradingSettings(switchTo(value));
      await networkStore.connectorHttpClient.updateUserOneClickTradingSettings({
        oneClickTradingEnabled: value,
      });
    } catch (error) {
      logger.error(`[TradingSettingsStore] setOneClickTradingEnabled error: ${error}`);
      // Reached when storing fails as well as when the connector refuses. If the flag was already
      // true and true is refused, it stays true.
      changeTradingSettings(switchTo(previous));
      throw new Error(`Failed to set one click trading enabled: ${error}`, { cause: error });
    }
  }
}
