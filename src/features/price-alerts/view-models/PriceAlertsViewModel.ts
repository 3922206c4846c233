/*
 * Drives the price alert widget of one instrument's screen: it narrows the alerts to one symbol,
 * passes presses on to navigation, the remove dialog or the recreate request, and decides when the
 * widget's education may show. The base class supplies the tabs, and the handlers read the
 * selected tab at the moment of a press. The initializer's reaction has an empty effect: reading
 * the price while the current tab holds a triggered alert is enough to keep it observed.
 */
import { reaction } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { EducationStates } from '#/features/education/logic/EducationStates';
import { InitializerStore } from '#/state/InitializerStore';
import type { PriceAlertTab } from '../logic/PriceAlertTab';
import type { PriceAlertListItem } from '../logic/priceAlertItems';
import type { PriceAlertRowActions } from './PriceAlertRowActions';
import type { PriceAlertsDependencies } from './PriceAlertsDependencies';
import { PriceAlertsDialogViewModel } from './PriceAlertsDialogViewModel';
import { PriceAlertTabsViewModel } from './PriceAlertTabsViewModel';
import { recreatePriceAlert } from './recreatePriceAlert';

type Dependencies = PriceAlertsDependencies & Pick<ForegroundStore, 'educationStore' | 'educationViewModel'>;

type Parameters = {
  /** In the form that the account trades. */
  symbol: string;
  initialTab?: PriceAlertTab;
};

/** The price alerts of one instrument. */
export class PriceAlertsViewModel extends PriceAlertTabsViewModel implements PriceAlertRowActions {
  readonly dialogViewModel: PriceAlertsDialogViewModel;

  private readonly education: Pick<Dependencies, 'educationStore' | 'educationViewModel'>;
  private readonly symbol: string;

  constructor(stores: Dependencies, { symbol, initialTab }: Parameters) {
    super(stores, {
      initialTab,
      location: 'Instrument Screen - Price Alert Widget',
      // Reads the constructor's parameter, because this.symbol cannot be used until super has
      // returned.
      isListed: (item) => item.symbol === symbol,
    });
    this.education = stores;
    this.symbol = symbol;
    this.dialogViewModel = new PriceAlertsDialogViewModel(stores, {
      locationRemove: 'Price Alert Widget Remove Modal',
      locationRemoveAll: 'Price Alert Widget Remove All Modal',
    });
  }

  /** An alert is set again towards its price from where the market is, so that must be known. */
  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => this.currentTabAlerts.some(({ triggered }) => triggered) && this.marketData.item,
        () => {},
        { name: '[PriceAlertsViewModel] follow the price' },
      ),
    ],
    { name: 'PriceAlertsViewModel' },
  );

  /** The user has made a first alert, and now learns where it is. */
  get shouldTriggerPriceAlertViewWidgetEducation(): boolean {
    // All five conditions must hold. isSuccess is compared with true, so a list that has not
    // loaded, or has failed to, holds the education back.
    const { educationStore, educationViewModel } = this.education;
    return (
      educationViewModel.isEducationForPriceAlertsOn &&
      educationViewModel.hasCreatePriceAlert &&
      !educationStore.priceAlertCreatedFromDevice &&
      this.stores.priceAlertStore.getAlertsRequest.isSuccess === true &&
      educationViewModel.isStateValidForCurrentScreen(EducationStates.PRICE_ALERT_VIEW_WIDGET)
    );
  }

  /**
   * An arrow field, as the handlers below are, so that it keeps its this when it is called as a
   * bare function.
   */
  readonly isRecreatingTriggeredAlert = (alertId: number): boolean =>
    this.stores.priceAlertStore.isRecreatingTriggeredAlert(alertId);

  readonly onPriceAlertPress = ({ id }: PriceAlertListItem): void =>
    this.stores.appNavigationStore.navigateToPriceAlertScreen(this.symbol, id, this.selectedTab);

  readonly onCreatePriceAlertPress = (): void =>
    this.stores.appNavigationStore.navigateToPriceAlertScreen(this.symbol);

  readonly onViewAllPress = (): void => {
    this.track('Click', 'View All');
    this.stores.appNavigationStore.navigateToViewAllPriceAlertsScreen(this.symbol, this.selectedTab);
  };

  /**
   * Deletes nothing itself: the dialog gets the alert, and without one, as in onRemoveAllPress, it
   * gets only the symbol and the tab.
   */
  readonly onDeletePriceAlertPress = (alert: PriceAlertListItem): void => {
    this.track('Deleted', 'Delete');
    this.dialogViewModel.onShow({ alert, symbol: this.symbol, tab: this.selectedTab });
  };

  readonly onRemoveAllPress = (): void => {
    this.track('Deleted', 'Remove all');
    this.dialogViewModel.onShow({ symbol: this.symbol, tab: this.selectedTab });
  };

  /**
   * The work is shared with SymbolMarketViewModel, which passes a location of its own.
   */
  readonly onRecreatePriceAlertPress = (item: PriceAlertListItem): Promise<void> =>
    recreatePriceAlert(this.stores, item, this.location);

  /**
   * Looked up at each read, so the reaction above tracks whatever the store returns then.
   */
  private get marketData() {
    return this.stores.marketDataStore.get(this.symbol);
  }
}
