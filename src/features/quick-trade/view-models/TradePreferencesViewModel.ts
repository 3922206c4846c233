/*
 * Holds two switches as drafts over the stored settings and writes the differences once the user
 * confirms. Reads take the draft first and fall back to the store. Turning one-tap trading on goes
 * through a modal, and only the consent given there sets its draft. A press on confirm runs the
 * save through a request store, whose loading state locks the switches and the button meanwhile.
 * Settings are saved one after the other, quick trade first, so after a failure the next press
 * finds only the remainder to be different.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { AccountStatusViewModel } from '#/features/accounts/view-models/AccountStatusViewModel';
import type { TradingAccountNavigationViewModel } from '#/features/accounts/view-models/TradingAccountNavigationViewModel';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { TradingSettingsStore } from '#/features/trading/stores/TradingSettingsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { RequestStore } from '#/state/RequestStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';

type Dependencies = {
  /**
   * Read during a save and not at the start, as the account can be replaced while the sheet is
   * open.
   */
  readonly isRetired: boolean;
  readonly accountStatusViewModel: Pick<AccountStatusViewModel, 'isTemporaryAccount'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
  readonly tradingAccountNavigationViewModel: Pick<
    TradingAccountNavigationViewModel,
    'onTemporaryAccountGate'
  >;
  readonly tradingSettingsStore: Pick<
    TradingSettingsStore,
    'isOneClickTradingEnabled' | 'isQuickTradeEnabled' | 'setOneClickTradingEnabled' | 'setQuickTradeEnabled'
  >;
};

export type TradePreferencesParams = {
  /** The screen that the user is on, as analytics call it. */
  readonly location: string;
  /** The changes have been saved. */
  readonly onSuccess: () => void;
};

/** Two switches that count once they are confirmed: how the user trades, and whether a tap does it at once. */
export class TradePreferencesViewModel {
  /**
   * True only between the press that asks for consent and the answer to it. Both answers close the
   * modal, and one of them also sets the draft.
   */
  ottModalVisible = false;

  // Only what the user has switched. The rest follows the stored settings, so that nothing outdated is saved.
  private quickTradeDraft: boolean | undefined = undefined;
  private oneClickTradingDraft: boolean | undefined = undefined;

  private readonly stores: Dependencies;
  private readonly params: TradePreferencesParams;

  constructor(stores: Dependencies, params: TradePreferencesParams) {
    this.stores = stores;
    this.params = params;
    // The drafts are private, so their names have to be passed as a type argument for MobX to
    // accept them. They must be observable, or the switches would not follow a press.
    makeObservable<this, 'quickTradeDraft' | 'oneClickTradingDraft'>(this, {
      ottModalVisible: observable,
      quickTradeDraft: observable,
      oneClickTradingDraft: observable,
      confirmButtonEnabled: computed,
      onQuickTradeToggle: actionBound,
      onOneClickTradingToggle: actionBound,
      onOneTapTradingModalConfirm: actionBound,
      onOneTapTradingModalDismiss: actionBound,
    });
  }

  /**
   * Field initialisers run before the body of the constructor, when the stores are not yet set.
   * The arrow functions put off reading them until a save runs or fails.
   */
  readonly savePreferencesRequestStore = new RequestStore<void>(() => this.savePreferences(), {
    onError: (error) => {
      logger.error(`[TradePreferencesViewModel] savePreferences error: ${error}`);
      const { title, description } = this.strings.instrumentScreen.tradePreferences.error;
      // Another toast on screen must not keep this one away: one-tap trading may still be on.
      this.stores.toastStore.show({ type: ToastType.Error, title, description, fromWs: true });
    },
  });

  get quickTradeEnabled(): boolean {
    // A draft of false has to win over a stored true, which is why this tests for undefined and
    // not for a falsy value.
    return this.quickTradeDraft ?? this.stores.tradingSettingsStore.isQuickTradeEnabled;
  }

  get oneClickTradingEnabled(): boolean {
    return this.oneClickTradingDraft ?? this.stores.tradingSettingsStore.isOneClickTradingEnabled;
  }

  get isSaving(): boolean {
    return this.savePreferencesRequestStore.isLoading;
  }

  get quickTradeToggleEnabled(): boolean {
    return !this.isSaving;
  }

  /** Without quick trade it cannot be turned on, but always off: each kind of account has its own setting. */
  get oneClickTradingToggleEnabled(): boolean {
    // A temporary account keeps the switch usable even without quick trade, because pressing it is
    // what brings up the gate.
    const { isTemporaryAccount } = this.stores.accountStatusViewModel;
    return !this.isSaving && (isTemporaryAccount || this.quickTradeEnabled || this.oneClickTradingEnabled);
  }

  get confirmButtonEnabled(): boolean {
    const { isOneClickTradingEnabled, isQuickTradeEnabled } = this.stores.tradingSettingsStore;
    // Compares values and does not ask whether a draft exists: with true stored, switching off and
    // on again leaves a draft of true and nothing to confirm.
    const isChanged =
      this.quickTradeEnabled !== isQuickTradeEnabled ||
      this.oneClickTradingEnabled !== isOneClickTradingEnabled;
    return isChanged && !this.isSaving;
  }

  onQuickTradeToggle(isOn: boolean): void {
    this.quickTradeDraft = isOn;
    // One-tap trading does not outlive quick trade. Turning quick trade on again does not bring it
    // back, as the draft stays off until a new consent.
    if (!isOn) this.oneClickTradingDraft = false;
  }

  /** Turning it on takes the user's consent. */
  onOneClickTradingToggle(isOn: boolean): void {
    // The gate is asked only on the way to on. When it returns true it has taken over the press,
    // so the modal stays shut and the draft is untouched.
    if (!isOn) this.oneClickTradingDraft = false;
    else if (!this.stores.tradingAccountNavigationViewModel.onTemporaryAccountGate())
      this.ottModalVisible = true;
  }

  onOneTapTradingModalConfirm(): void {
    this.ottModalVisible = false;
    this.oneClickTradingDraft = true;
  }

  onOneTapTradingModalDismiss(): void {
    this.ottModalVisible = false;
  }

  /**
   * Resolves after a failed save too, so a caller cannot tell success from its result. Success is
   * told through onSuccess.
   */
  readonly onConfirmPress = async (): Promise<void> => {
    const { tradingAccountNavigationViewModel, tradingSettingsStore } = this.stores;
    // Must be worked out before the save, while the store still holds the old value. The gate is
    // asked a second time because the account may have turned out to be temporary only after the
    // consent.
    const turnsOneTapOn = this.oneClickTradingEnabled && !tradingSettingsStore.isOneClickTradingEnabled;
    if (turnsOneTapOn && tradingAccountNavigationViewModel.onTemporaryAccountGate()) return;
    // The request has told of its failure.
    await this.savePreferencesRequestStore.fetch().catch(() => {});
  };

  readonly trackQuickTradeToggle = (enabled: boolean): void => {
    // Not awaited, so slow or failing analytics neither delay the save nor turn it into a failure.
    // The rejection ends in a warning in the log.
    this.stores.analyticsStore
      .track('Quick trade - Switch Toggled', {
        type: 'Toggle',
        location: 'Instrument Screen - Trade Preferences Modal',
        link_text: 'Quick trade',
        screen_id: 'Instrument Screen',
        enabled,
      })
      .catch((error) => logger.warn('[TradePreferencesViewModel] Failed to track analytics event', error));
  };

  showSuccessToast(title: string): void {
    this.stores.toastStore.show({
      type: ToastType.Info,
      numberOfLines: 2,
      title,
    });
  }

  /**
   * Looked up at each use, so a toast takes the strings that the locale store holds when it is
   * shown.
   */
  private get strings() {
    return this.stores.localeStore.strings;
  }

  /**
   * Each setting is compared with the store just before its turn, which makes a retry skip what is
   * already saved. A throw at either step ends the run, and the sheet stays open with its drafts.
   */
  private async savePreferences(): Promise<void> {
    // The wanted values are taken once, before the first await, so the whole run works with what
    // was on the switches at the press.
    const { oneClickTradingEnabled, quickTradeEnabled, stores } = this;
    const { tradingSettingsStore } = stores;
    const { location, onSuccess } = this.params;
    if (quickTradeEnabled !== tradingSettingsStore.isQuickTradeEnabled) {
      await tradingSettingsStore.setQuickTradeEnabled(quickTradeEnabled);
      this.trackQuickTradeToggle(quickTradeEnabled);
    }
    if (oneClickTradingEnabled !== tradingSettingsStore.isOneClickTradingEnabled) {
      // It would be set for the account in use, which is another one by now.
      if (stores.isRetired) throw new Error('The account in use has changed');
      // The toast comes only after this has resolved, so it never announces a state that was
      // refused.
      await tradingSettingsStore.setOneClickTradingEnabled(oneClickTradingEnabled, {
        type: 'Toggle',
        location: `${location} - Trade Preferences Modal`,
        link_text: 'One tap trading',
        screen_id: location,
      });
      const { disabled, enabled } = this.strings.tradingSettingsScreen.disclaimerConfirmation;
      this.showSuccessToast(oneClickTradingEnabled ? enabled : disabled);
    }
    // Reached only when no step has thrown.
    onSuccess();
  }
}
