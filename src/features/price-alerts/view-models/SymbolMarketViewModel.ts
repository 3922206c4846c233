/*
 * Serves one instrument's card in the alert centre with its prices, its market status and the
 * handlers for its rows. It holds no changing state of its own: the getters read the stores for
 * the symbol it was given, and the handlers pass that symbol on to navigation or the dialog. The
 * dialog model comes from outside, so a delete press only fills the shared dialog.
 */
import { PriceAlertTab } from '../logic/PriceAlertTab';
import type { PriceAlertListItem } from '../logic/priceAlertItems';
import type { PriceAlertRowActions } from './PriceAlertRowActions';
import type { PriceAlertsDependencies } from './PriceAlertsDependencies';
import type { PriceAlertsDialogViewModel } from './PriceAlertsDialogViewModel';
import { recreatePriceAlert } from './recreatePriceAlert';

const LOCATION = 'Price Alert Center';

type Parameters = {
  symbol: string;
  /** All cards share it. */
  dialogViewModel: PriceAlertsDialogViewModel;
};

/**
 * A card has no selected tab, so the tab is derived from the alert: one with triggered true
 * belongs to Triggered.
 */
const getTab = ({ triggered }: PriceAlertListItem): PriceAlertTab =>
  triggered ? PriceAlertTab.Triggered : PriceAlertTab.Pending;

/** One instrument in the alert centre. */
export class SymbolMarketViewModel implements PriceAlertRowActions {
  private readonly stores: PriceAlertsDependencies;
  private readonly parameters: Parameters;

  constructor(stores: PriceAlertsDependencies, parameters: Parameters) {
    this.stores = stores;
    this.parameters = parameters;
  }

  /**
   * A buyer pays the ask, so the buy price is the ask and the sell price below is the bid.
   */
  get buyPrice(): string | undefined {
    return this.marketData.delayedFormattedAsk;
  }

  get sellPrice(): string | undefined {
    return this.marketData.delayedFormattedBid;
  }

  /**
   * Any status other than 'market-closed' counts as open.
   */
  get isOpenMarket(): boolean {
    return this.stores.marketDataStore.getMarketStatus(this.parameters.symbol) !== 'market-closed';
  }

  /** No price has come yet. */
  get isDisableStatus(): boolean {
    return this.marketData.delayedIsLoading;
  }

  readonly isRecreatingTriggeredAlert = (alertId: number): boolean =>
    this.stores.priceAlertStore.isRecreatingTriggeredAlert(alertId);

  readonly onNavigateToInstrumentScreen = (): void =>
    this.stores.appNavigationStore.navigateToInstrumentScreen('portfolio', LOCATION, this.parameters.symbol);

  readonly onPriceAlertPress = (item: PriceAlertListItem): void =>
    this.stores.appNavigationStore.navigateToPriceAlertScreen(this.parameters.symbol, item.id, getTab(item));

  readonly onPressCreatePriceAlert = (): void =>
    this.stores.appNavigationStore.navigateToPriceAlertScreen(this.parameters.symbol);

  readonly onDeletePriceAlertPress = (alert: PriceAlertListItem): void => {
    const { dialogViewModel, symbol } = this.parameters;
    dialogViewModel.onShow({ alert, symbol, tab: getTab(alert) });
  };

  /**
   * With no alert to derive it from, the tab has to come from the caller.
   */
  readonly onDeleteAllPriceAlertPress = (tab: PriceAlertTab): void => {
    const { dialogViewModel, symbol } = this.parameters;
    dialogViewModel.onShow({ symbol, tab });
  };

  readonly onRecreatePriceAlertPress = (item: PriceAlertListItem): Promise<void> =>
    recreatePriceAlert(this.stores, item, LOCATION);

  private get marketData() {
    return this.stores.marketDataStore.get(this.parameters.symbol);
  }
}
