/*
 * Wires the real summary and card models to hand-made stores whose getters read one observable
 * `state`. A test calls `change`, which sets several values in one action, so observers react once
 * to the finished state. Analytics calls land in `events` in the order they were made. The summary
 * is built before the card, which gets it as one of its stores.
 */
import { observable, runInAction } from 'mobx';
import { AccountSummaryViewModel } from '#/features/account-summary/view-models/AccountSummaryViewModel';
import { EquityCardViewModel } from '#/features/account-summary/view-models/EquityCardViewModel';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { ProtoOrvoAccount } from '#/protocol/generated/accounts';
import { createFakeNumericFormatterStore } from './createFakeNumericFormatterStore';
import { createFakeTradingAccount } from './createFakeTradingAccount';

const INITIAL = {
  metrics: undefined as Partial<ProtoOrvoAccount> | undefined,
  positions: [] as object[],
  margins: {} as Record<string, number>,
  isStale: false,
  isMasked: false,
  isTemporary: false,
};

/** The real models of the account's figures, over stores whose state a test sets. Thresholds: 150, 100 and 20 %. */
export const createFakeAccountSummary = (initial: Partial<typeof INITIAL> = {}) => {
  // Shallow, so metrics, positions and margins stay the objects that were given. Replace them
  // through `change`: mutating one in place notifies no observer.
  const state = observable({ ...INITIAL, ...initial }, {}, { deep: false });
  const change = (changes: Partial<typeof INITIAL>) => runInAction(() => void Object.assign(state, changes));
  const events: Record<string, string>[] = [];
  const portfolioSettingsStore = {
    // A getter reads `state` at each access, which lets MobX track it; a plain field would keep
    // the first value.
    get isMasked() {
      return state.isMasked;
    },
    toggleMasking: () => change({ isMasked: !state.isMasked }),
  };
  const dependencies = {
    accountMetricsStore: {
      get accountMetrics() {
        return state.metrics && { metrics: state.metrics };
      },
      get marginLevels() {
        return state.metrics && { alertLevel1: 1.5, alertLevel2: 1, liquidation: 0.2 };
      },
      get activeEquity() {
        return state.metrics?.equity ?? 0;
      },
      // Without metrics the balance is undefined, whereas the equity above falls back to 0.
      get activeBalance() {
        return state.metrics?.balance;
      },
      // Missing metrics mean loading only while some may still come: a stale or temporary account
      // without them is not loading.
      get isLoading() {
        return !state.metrics && !state.isStale && !state.isTemporary;
      },
      get isAccountMetricsStale() {
        return state.isStale;
      },
      isWebSocketError: false,
      getPositionMargin: (positionId: string) => state.margins[positionId],
      getPositionProfit: () => undefined,
    },
    portfolioStore: {
      get positions() {
        return state.positions;
      },
      isLoading: false,
    },
    portfolioSettingsStore,
    activeTradingAccountStore: {
      activeAccount: createFakeTradingAccount({ currency: 'USD', isTemporary: state.isTemporary }),
    },
    accountStatusViewModel: { isTemporaryAccount: state.isTemporary },
    tradingAccountsStore: { isLoading: false, tradingAccounts: [{}] },
    authStore: { isLoading: false, isAuthorized: true },
    analyticsStore: { track: (_: string, event: Record<string, string>) => events.push(event) },
    numericFormatterStore: createFakeNumericFormatterStore({ portfolioSettingsStore }),
    localeStore: new LocaleStore(),
  };
  const summary = new AccountSummaryViewModel(dependencies as never);
  const stores = { ...dependencies, accountSummaryViewModel: summary };
  return { summary, card: new EquityCardViewModel(stores as never), stores, change, events };
};
