/*
 * Feeds the bar above an instrument with its daily change and alert count, and handles the bar's
 * buttons. Bell, star and settings share one path: each hands an action type and a callback to
 * passGate, and the account navigation view model decides what becomes of the callback. Going back
 * skips that gate. The visibility of the settings modal is the only state kept here; the rest is
 * looked up in the stores by symbolId.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import type { PendingActionType } from '#/features/accounts/view-models/TradingAccountNavigationViewModel';
import type { SymbolDailyChange } from '#/features/instruments/logic/dailyChange';
import { logger } from '#/logging/logger';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';

type Dependencies = Pick<
  ForegroundStore,
  | 'appNavigationStore'
  | 'featureFlagsStore'
  | 'marketDataStore'
  | 'mobileSymbolTreeStore'
  | 'navigationStore'
  | 'priceAlertStore'
  | 'symbolListStore'
  | 'tradingAccountNavigationViewModel'
>;

type Params = {
  /** In the form that the account trades. */
  symbolId: string;
  /**
   * When left out, onAddToWatchlist reports 'Instrument Screen'.
   */
  location?: string;
  journey?: string;
};

/** The bar at the top of an instrument's screen. */
export class InstrumentAppBarViewModel {
  tradingSettingsModalVisible = false;

  private readonly stores: Dependencies;
  private readonly params: Params;

  constructor(stores: Dependencies, params: Params) {
    this.stores = stores;
    this.params = params;
    makeObservable(this, {
      tradingSettingsModalVisible: observable,
      onOpenTradingSettingsModal: actionBound,
      onDismissTradingSettingsModal: actionBound,
    });
  }

  get symbol(): ProtoOrvoSymbol | undefined {
    return this.stores.symbolListStore.get(this.params.symbolId);
  }

  /** A name may come from an address, and the connector is not asked for the price of just anything. */
  get dailyChange(): SymbolDailyChange | null {
    // The symbol list is consulted first, so an unknown id yields null without a lookup in
    // marketDataStore.
    return this.symbol ? this.stores.marketDataStore.get(this.params.symbolId).dailyChange : null;
  }

  /** Without their tab, nobody could see what the star puts into them. */
  get hasWatchlists(): boolean {
    return this.stores.featureFlagsStore.get('WATCHLISTS_PHASE_2_2026_02').payload;
  }

  /** Those that still wait for their price. */
  get priceAlertsCount(): number {
    return this.stores.priceAlertStore.getSymbolAlertsCount(this.params.symbolId);
  }

  readonly onBackPress = (): void => this.stores.navigationStore.goBack();

  readonly onBellIconPress = (): void =>
    this.passGate('trade', () =>
      this.stores.tradingAccountNavigationViewModel.navigateToPriceAlert(this.params.symbolId),
    );

  /**
   * The callback is a field declared further down. That works because it is read at the press,
   * when all fields are set.
   */
  readonly onStarIconPress = (): void => this.passGate('addToWatchlist', this.onAddToWatchlist);

  readonly onAddToWatchlist = (): void => {
    const { appNavigationStore, mobileSymbolTreeStore } = this.stores;
    const { journey, location = 'Instrument Screen', symbolId } = this.params;
    // Looked up when the callback runs, not when the star is pressed, since the gate may lie
    // between the two.
    const { symbol } = this;
    const symbolCategory = mobileSymbolTreeStore.findCategoryBySymbol(symbolId);
    // Both lookups must succeed. The symbol supplies the type to pass on, while of the category
    // only its presence counts. A symbol that is listed but has no category therefore ends in the
    // warning, and no screen opens.
    if (symbol && symbolCategory) {
      appNavigationStore.navigateToAddToWatchlist({
        symbol: symbolId,
        symbolType: symbol.type,
        location,
        journey,
      });
    } else {
      logger.warn('[InstrumentAppBarViewModel] Unable to find symbol or symbol category', {
        symbolId,
        symbolCategory,
      });
    }
  };

  /**
   * The method is passed without its object; actionBound keeps it tied to this instance. As a
   * plain method it would lose `this` when the gate calls it.
   */
  readonly onSettingsIconPress = (): void => this.passGate('trade', this.onOpenTradingSettingsModal);

  onOpenTradingSettingsModal(): void {
    this.tradingSettingsModalVisible = true;
  }

  onDismissTradingSettingsModal(): void {
    this.tradingSettingsModalVisible = false;
  }

  /**
   * The callback is not run here. Whatever must wait for a suitable account belongs inside it,
   * because code placed after this call would run regardless.
   */
  private passGate(pendingActionType: PendingActionType, pendingActionCallback: () => void): void {
    const { symbolId: symbol } = this.params;
    this.stores.tradingAccountNavigationViewModel.onNavigate({
      symbol,
      pendingActionType,
      pendingActionCallback,
    });
  }
}
