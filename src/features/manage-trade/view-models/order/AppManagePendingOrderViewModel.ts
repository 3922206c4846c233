/*
 * Adds to the editing of a pending order what its full screen needs: two tabs, a chart, a sheet
 * that asks before cancelling, and a way to lead the user to whatever keeps the order from being
 * saved. The class is its own chart's host, so lines dropped there reach the same fields that the
 * base class validates and saves. An update passes the fault search here before the base class
 * sends it. The cancel button and the chart's bin both just open the sheet, and the request goes
 * out on its confirmation.
 */
import { actionBound, makeObservable, observable, runInAction } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { trackClick, trackQuietly } from '#/features/portfolio/logic/trackQuietly';
import { ToastType, VALIDATION_TOAST_VISIBILITY_DURATION } from '#/toasts/logic/toastOptions';
import { type ManageTradeChartHost, ManageTradeChartViewModel } from '../ManageTradeChartViewModel';
import { ManageTradeTabBarViewModel } from '../ManageTradeTabBarViewModel';
import { findOrderFault, type OrderFault, type OrderSection } from './findOrderFault';
import { type ManagePendingOrderParams, ManagePendingOrderViewModel } from './ManagePendingOrderViewModel';

const LOCATION = 'Manage Pending Order';
const FAULT_TOAST_ID = 'pending-order-fault';
const SHEET = `${LOCATION} - Cancel Confirmation Modal`;

export type ManagePendingOrderTab = 'Manage order' | 'Info';

/** The screen of one pending order: its tabs, its chart and the question before it is cancelled. */
export class AppManagePendingOrderViewModel
  extends ManagePendingOrderViewModel
  implements ManageTradeChartHost
{
  isConfirmationModalVisible = false;
  /** The section that keeps the order from being saved, from a press in vain until it has come into sight. */
  faultySection: OrderSection | undefined = undefined;

  readonly managePendingOrderTabBarViewModel: ManageTradeTabBarViewModel<ManagePendingOrderTab>;
  readonly manageTradeChartViewModel = new ManageTradeChartViewModel(this);

  constructor(
    stores: ForegroundStore,
    params: Pick<ManagePendingOrderParams, 'orderId' | 'routeKey' | 'symbol'>,
  ) {
    // The base constructor may already build the fields, before this class has its own, such as
    // the tab bar and the chart. Nothing that runs during the build may read those.
    super(stores, {
      ...params,
      analytics: {
        screenId: LOCATION,
        linkText: 'Update Order',
        switchLocation: 'Order Modification Modal',
      },
    });
    makeObservable<this, 'showFault'>(this, {
      isConfirmationModalVisible: observable,
      faultySection: observable,
      showFault: actionBound,
      onFaultShown: actionBound,
    });
    this.managePendingOrderTabBarViewModel = new ManageTradeTabBarViewModel(stores, {
      // Called on each read, so the labels come from the current strings. The values stay the same
      // in every language: they identify the tab and are what analytics receive.
      getTabs: () => {
        const { info, manageOrder } = this.strings.managePendingOrderScreen.tabs;
        return [
          { value: 'Manage order', label: manageOrder },
          { value: 'Info', label: info },
        ];
      },
      initialTab: 'Manage order',
      location: LOCATION,
      trade: { order_id: String(params.orderId) },
    });
  }

  /** The order or its instrument is still on its way. */
  get isLoading(): boolean {
    // Once the instrument list has content, a missing lots field no longer counts as loading, so
    // an instrument that is not in the list does not leave the screen waiting forever.
    return !this.shownOrder || (!this.lotsInput && this.stores.symbolListStore.isEmpty);
  }

  get lotsInputTitle(): string {
    const { lotsToBuy, lotsToSell, pointsToBuy, pointsToSell } =
      this.strings.managePendingOrderScreen.manageOrderTab;
    if (this.isSpreadBetAccount) return this.isBuy ? pointsToBuy : pointsToSell;
    return this.isBuy ? lotsToBuy : lotsToSell;
  }

  get priceInputTitle(): string {
    const { limitPrice, stopPrice } = this.strings.managePendingOrderScreen.manageOrderTab;
    return this.isLimitOrder ? limitPrice : stopPrice;
  }

  get confirmationModalTitle(): string {
    return this.strings.portfolioScreen.closeModals.labels.cancelOrder(this.symbolName);
  }

  readonly onSymbolPress = (): void => this.viewInstrument('Portfolio - Modify Pending Order');

  readonly onAddFundsPress = (): void =>
    this.marginDetails.onAddFundsPress(
      this.strings.managePendingOrderScreen.manageOrderTab.addFunds,
      LOCATION,
    );

  readonly onUpdateOrderPress = async (): Promise<void> => {
    // A press while a request runs or with nothing changed ends here, without a toast and without
    // being tracked.
    if (this.isLocked || !this.hasPendingOrderChanges) return;
    const fault = findOrderFault(this);
    // Showing the fault does not stop the save. The check on the next line does, and it also
    // covers reasons for which no fault was found.
    if (fault) this.showFault(fault);
    if (this.saveChangesButtonDisabled) return;
    trackClick(this.analyticsStore, 'Update order', LOCATION);
    await this.onSaveChangesPress();
  };

  onFaultShown(): void {
    this.faultySection = undefined;
  }

  readonly onCancelOrderButtonPress = (): void => {
    this.setConfirming(true);
    trackClick(this.analyticsStore, 'Cancel order', LOCATION);
  };

  readonly onConfirmationModalHide = (): void => this.setConfirming(false);

  /** The sheet stays until the order has gone, and for another try after a failure. */
  readonly onConfirmCancelOrderPress = async (): Promise<void> => {
    trackClick(this.analyticsStore, 'Cancel order', SHEET);
    // The outcome is undefined when nothing was sent, for example because the order has gone or
    // another request is running. That and a failure both end here, so the event counts accepted
    // cancellations alone.
    if ((await this.onCancelOrderPress()) !== 'accepted') return;
    trackQuietly(this.analyticsStore, 'Order Canceled', {
      screen_id: 'Cancel Order Sheet',
      link_text: 'Order Canceled',
      location: LOCATION,
      cancellingMethod: 'Cancel Order',
      instrument_name: this.symbolName,
    });
  };

  // What the chart reads and asks for

  get isChartVisible(): boolean {
    return this.stores.manageTradeChartVisibilityStore.isVisible;
  }

  readonly setIsChartVisible = (visible: boolean): void =>
    this.stores.manageTradeChartVisibilityStore.setVisible(visible);

  readonly onCloseTradePress = (): void => {
    this.setConfirming(true);
    trackClick(this.analyticsStore, 'Cancel', `${LOCATION} - Chart`);
  };

  /** An expanded chart covers the fields, and stays. */
  readonly onModifyProtectionPress = (): void => {
    if (!this.manageTradeChartViewModel.isChartExpanded)
      this.managePendingOrderTabBarViewModel.onPressTab('Manage order');
  };

  private showFault({ hint, section }: OrderFault): void {
    // The toggle is bound as an action, so it can be taken off its object. It is called for an
    // expanded chart only, since on a collapsed one it would open the chart over the faulty field.
    const { isChartExpanded, onChartExpandTogglePress } = this.manageTradeChartViewModel;
    if (isChartExpanded) onChartExpandTogglePress();
    // Selecting, unlike pressing, reports no click to analytics, as the user has not touched the
    // tab.
    this.managePendingOrderTabBarViewModel.onSelectTab('Manage order');
    this.faultySection = section;
    const { toastStore } = this.stores;
    // Hidden before the hint is checked, so a fault without a hint does not leave the previous
    // fault's text on screen.
    toastStore.hide(FAULT_TOAST_ID);
    if (!hint) return;
    toastStore.show({
      id: FAULT_TOAST_ID,
      type: ToastType.Error,
      title: hint,
      visibilityDuration: VALIDATION_TOAST_VISIBILITY_DURATION,
      // Another toast on screen must not keep this one away, or the button would seem dead.
      fromWs: true,
    });
  }

  private setConfirming(isConfirming: boolean): void {
    // The callers are plain arrow functions and not actions, so the write to observable state gets
    // its action here.
    runInAction(() => {
      this.isConfirmationModalVisible = isConfirming;
    });
  }
}
