import { makeObservable, observable, runInAction } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { ANALYTICS_PENDING_ORDER_ENTRY_TYPE_MAP } from '#/features/trading/logic/analyticsLabels';
import { getOrderTypePrice } from '#/features/trading/logic/orderType';
import { getOrderSide } from '#/features/trading/logic/tradeSide';
import { type NewOrder, NewOrderSender } from '#/features/trading/stores/NewOrderSender';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import { ToastType } from '#/toasts/logic/toastOptions';
import { readOrderSubmissionFailedReason } from '../logic/readOrderSubmissionFailedReason';
import type { OrderEntryScreenParams, OrderEntryScreenViewModel } from './OrderEntryScreenViewModel';

type Ticket = Pick<
  OrderEntryScreenViewModel,
  | 'entryPrice'
  | 'hasLapsed'
  | 'isMarketOrderDisplayed'
  | 'lotsInput'
  | 'orderLifetimeViewModel'
  | 'orderType'
  | 'pendingOrderEntryType'
  | 'placeOrderButtonDisabled'
  | 'side'
  | 'stopLoss'
  | 'symbolName'
  | 'takePrice'
  | 'takeProfit'
>;

/** The same as long as the user has changed nothing, though a stop loss may have followed the market. */
const describeOrder = (order: NewOrder | undefined): string =>
  JSON.stringify({ ...order, ...order?.entered });

/** Makes one order of what the ticket shows, and tells what came of it. */
export class OrderTicketSender {
  /** The broker has the order. The ticket has done its work and sends nothing more. */
  hasPlaced = false;

  private isTicketOpen = false;
  private readonly stores: ForegroundStore;
  private readonly ticket: Ticket;
  private readonly params: OrderEntryScreenParams;
  private readonly sender: NewOrderSender;

  constructor(stores: ForegroundStore, ticket: Ticket, params: OrderEntryScreenParams) {
    this.stores = stores;
    this.ticket = ticket;
    this.params = params;
    this.sender = new NewOrderSender(stores, {
      name: 'OrderEntryScreenViewModel',
    });
    makeObservable(this, { hasPlaced: observable });
  }

  get isPlacing(): boolean {
    return this.sender.isPlacing;
  }

  /** Never rejects. */
  readonly onPlaceOrder = async (): Promise<void> => {
    const { ticket } = this;
    // A tap may arrive when its ticket has just been closed.
    if (!this.isTicketOpen) return;
    // The button follows the clock only once a second.
    if (ticket.hasLapsed) {
      this.showExpiryToast();
      return;
    }
    // The market may have reached the price that the ticket has offered, or passed it. Then that shows first.
    ticket.takePrice();
    const order = ticket.placeOrderButtonDisabled ? undefined : this.buildOrder();
    if (!order) return;
    // The fields can change while the order is on its way.
    const properties = this.describe();
    const linkText = `${getOrderSide(order.side)} @ ${order.limitPrice ?? order.stopPrice ?? 'Market price'}`;
    const complete = () => this.complete(linkText, properties);
    const onLateSuccess = () => {
      // Whoever has changed the ticket since then means another order.
      if (describeOrder(this.buildOrder()) === describeOrder(order)) complete();
    };
    const outcome = await this.sender.place({ ...order, onLateSuccess });
    if (outcome.kind === 'accepted') return complete();
    if (outcome.kind === 'ignored') return;
    const { instrument_name: symbol, order_side, order_type } = properties;
    const reason = readOrderSubmissionFailedReason(outcome.error);
    this.stores.analyticsStore.track('Order Submission Failed', {
      symbol,
      order_side,
      order_type,
      ...reason,
    });
  };

  /** Gives what closes the ticket. */
  readonly openTicket = (): (() => void) => {
    this.isTicketOpen = true;
    return () => {
      this.isTicketOpen = false;
    };
  };

  private complete(linkText: string, properties: ReturnType<OrderTicketSender['describe']>): void {
    runInAction(() => {
      this.hasPlaced = true;
    });
    this.stores.analyticsStore.track('Order Placement', {
      screen_id: 'Order Entry',
      type: 'Click',
      link_text: linkText,
      location: 'Order Entry',
      ...properties,
    });
    // Whoever has closed the ticket meanwhile must not lose the screen that they are on.
    if (this.isTicketOpen) this.params.onSuccessOrderPlacement?.();
  }

  private buildOrder(): NewOrder | undefined {
    const { entryPrice, isMarketOrderDisplayed, lotsInput, orderLifetimeViewModel, orderType } = this.ticket;
    const { stopLoss, takeProfit } = this.ticket;
    if (!lotsInput?.value) return undefined;
    return {
      side: this.ticket.side,
      symbol: this.ticket.symbolName,
      type: orderType,
      volume: lotsInput.value,
      tif: isMarketOrderDisplayed
        ? ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC
        : orderLifetimeViewModel.timeInForce,
      expireDate: isMarketOrderDisplayed ? undefined : orderLifetimeViewModel.expireDateString,
      ...getOrderTypePrice(entryPrice, orderType),
      stopLoss: stopLoss.price,
      takeProfit: takeProfit.price,
      entered: { stopLoss: stopLoss.entered, takeProfit: takeProfit.entered },
    };
  }

  private describe() {
    const { journey, mlInstanceId } = this.params;
    const { pendingOrderEntryType, side, stopLoss, symbolName, takeProfit } = this.ticket;
    const protections = [stopLoss.enabled && 'Stop Loss', takeProfit.enabled && 'Take Profit'].filter(
      Boolean,
    );
    return {
      order_side: getOrderSide(side),
      order_type: ANALYTICS_PENDING_ORDER_ENTRY_TYPE_MAP[pendingOrderEntryType],
      transaction_type: protections.join(', ') || 'None',
      instrument_name: symbolName,
      ...(journey !== undefined && { journey }),
      custom_key_1: mlInstanceId ?? '',
    };
  }

  private showExpiryToast(): void {
    const { localeStore, toastStore } = this.stores;
    const { validationDateError, validationDateInPast } =
      localeStore.strings.tradingScreen.orderEntry.notificationPopUp;
    toastStore.show({ type: ToastType.Error, title: validationDateError, description: validationDateInPast });
  }
}
