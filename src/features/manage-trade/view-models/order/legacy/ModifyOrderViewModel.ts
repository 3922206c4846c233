import { actionBound, makeObservable, observable } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { trackClick, trackQuietly } from '#/features/portfolio/logic/trackQuietly';
import { Exact } from '#/features/trading/logic/Exact';
import { getOrderType } from '#/features/trading/logic/orderType';
import { getOrderSide } from '#/features/trading/logic/tradeSide';
import { showTradeFailure } from '#/features/trading/stores/settleTradeCalls';
import { SLTPUnit, type SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';
import { isTooSoonAfter } from '#/platform/gestures/doubleTap';
import { type ManageTradeChartHost, ManageTradeChartViewModel } from '../../ManageTradeChartViewModel';
import { findOrderFault } from '../findOrderFault';
import { type ManagePendingOrderParams, ManagePendingOrderViewModel } from '../ManagePendingOrderViewModel';

export const MODIFY_ORDER_LOCATION = 'Portfolio - Modify Order';
export const CANCEL_SHEET_LOCATION = 'Portfolio - Cancel Order Sheet';

/** Of the sheet over the chart. At the top it covers the chart, and at the bottom it leaves it all the room. */
export type SheetPosition = 'Top' | 'Middle' | 'Bottom';

type ChartLine = 'price' | 'sl' | 'tp';

/** The older screen of one pending order: a sheet with its fields over its chart. */
export class ModifyOrderViewModel extends ManagePendingOrderViewModel implements ManageTradeChartHost {
  readonly keepsWhatShows = true;
  readonly takesNoAmounts = true;
  isChartVisible = true;
  isCancelModalShowing = false;
  /** Under the user's finger. */
  activeDragLine: ChartLine | undefined = undefined;

  readonly chart = new ManageTradeChartViewModel(this);

  constructor(
    stores: ForegroundStore,
    params: Pick<ManagePendingOrderParams, 'orderId' | 'routeKey' | 'symbol'>,
  ) {
    super(stores, {
      ...params,
      analytics: { screenId: MODIFY_ORDER_LOCATION, linkText: 'Modify Order' },
    });
    makeObservable(this, {
      isChartVisible: observable,
      isCancelModalShowing: observable,
      activeDragLine: observable,
      setIsChartVisible: actionBound,
      setSheetPosition: actionBound,
      setActiveDragLine: actionBound,
      openCancelModal: actionBound,
      closeCancelModal: actionBound,
    });
  }

  get protectionDistances() {
    return { initial: 5.1, least: this.symbol?.minPriceDistance ?? 0 };
  }

  /** What kind of order it is. Empty until that is known, as after a switch of account. */
  get typeName(): string {
    if (!this.shownOrder) return '';
    const { limit, stop } = this.strings.portfolioScreen.orders.modifyOrderModal.title;
    return this.isLimitOrder ? limit : stop;
  }

  get title(): string {
    return `${this.symbolName} ${this.typeName}`.trim();
  }

  get isMarketClosed(): boolean {
    return this.stores.symbolListStore.isMarketClosed(this.symbolName);
  }

  // The sheet and the chart beneath it

  get sheetPosition(): SheetPosition {
    if (!this.isChartVisible) return 'Top';
    return this.chart.isChartExpanded ? 'Bottom' : 'Middle';
  }

  setSheetPosition(position: SheetPosition): void {
    this.isChartVisible = position !== 'Top';
    if (this.chart.isChartExpanded !== (position === 'Bottom')) this.chart.onChartExpandTogglePress();
  }

  setIsChartVisible(isVisible: boolean): void {
    this.isChartVisible = isVisible;
  }

  setActiveDragLine(line: ChartLine | undefined): void {
    this.activeDragLine = line;
  }

  /** The bin of the order's line. */
  readonly onCloseTradePress = (): void => this.openCancelModal();

  /** Its section comes into sight by itself. */
  readonly onModifyProtectionPress = (): void => {};

  /** In pips it would leave its place with the price of the order. */
  readonly onProtectionDropped = (editor: SLTPViewModel | undefined): void =>
    editor?.onSelectTab(SLTPUnit.Price);

  /** By the switch of its section. One on the chart is not reported. */
  readonly onProtectionSwitch = (editor: SLTPViewModel): void => {
    const priceBefore = editor.price;
    editor.onToggle();
    const price = editor.price ?? priceBefore;
    this.analyticsStore.track('Toggle Clicked', {
      location: 'Order Modification Modal',
      order_type: getOrderType(this.shownOrder?.type),
      order_side: getOrderSide(this.side),
      ...(price && { price: new Exact(price).toFixed() }),
      symbol: this.symbolName,
      state: editor.enabled,
      label: editor.isStopLoss ? 'Stop Loss' : 'Take Profit',
    });
  };

  // Saving

  /** Also with a fault, which a press then names. */
  get canModify(): boolean {
    return !this.isLocked && this.hasPendingOrderChanges;
  }

  readonly onModifyPress = async (): Promise<void> => {
    const { canModify, orderLifetimeViewModel: lifetime } = this;
    // The sheet of lifetimes lies over the button.
    if (!canModify || !lifetime || isTooSoonAfter(lifetime.chosenAt)) return;
    const reason = this.fault;
    if (reason) {
      const title = this.strings.portfolioScreen.orders.modifyOrderModal.toast.errorModifyingOrder;
      const id = String(this.params.orderId);
      showTradeFailure(this.stores, { id, title, description: reason, autoHide: true });
      return;
    }
    const outcome = await this.onSaveChangesPress();
    // The broker may still have rejected what it had accepted, and the user can try again.
    if (outcome === 'accepted' && !this.hasPendingOrderChanges) this.leave();
  };

  // Cancelling

  readonly onCancelPress = (): void => {
    trackClick(this.analyticsStore, 'Cancel', MODIFY_ORDER_LOCATION);
    this.openCancelModal();
  };

  openCancelModal(): void {
    this.isCancelModalShowing = !this.isLocked;
  }

  closeCancelModal(): void {
    this.isCancelModalShowing = false;
  }

  readonly onConfirmCancelPress = async (): Promise<void> => {
    if (this.isLocked) return;
    trackClick(this.analyticsStore, 'Cancel', CANCEL_SHEET_LOCATION);
    const outcome = await this.onCancelOrderPress();
    this.closeCancelModal();
    // The broker may still have rejected it. The screen leaves together with the order.
    if (outcome !== 'accepted' || this.order) return;
    trackQuietly(this.analyticsStore, 'Order Canceled', {
      screen_id: CANCEL_SHEET_LOCATION,
      link_text: 'Order Canceled',
      location: 'List View: Modify Order',
      cancellingMethod: 'Cancel Order',
      instrument_name: this.symbolName,
    });
  };

  /** What keeps the changed order from being sent. */
  private get fault(): string | undefined {
    const { hint, section } = findOrderFault(this) ?? {};
    if (hint || !section) return hint;
    const { lotsInput: lots, priceInput: price, stopLoss, strings, takeProfit } = this;
    const message = { lots, price, stopLoss, takeProfit, expiry: undefined }[section]?.errorMessage;
    // The field has room for less.
    return message === strings.orderEntryScreen.lots.error.lowMargin
      ? strings.portfolioScreen.orders.modifyOrderModal.toast.insufficientMargin
      : message;
  }
}
