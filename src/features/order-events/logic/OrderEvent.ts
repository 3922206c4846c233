import type { ProtoOrvoMarginCallEvent, ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import { ProtoOrvoOrderStatus, ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';

/** An order event or a margin call. The fields of the other kind are missing. */
export type ConnectorEvent = Partial<ProtoOrvoOrderEvent & ProtoOrvoMarginCallEvent> & {
  account: string;
  /** Made from the history, for it was never pushed to this device. */
  isPast?: true;
  /** Known of a past close, and where a part was closed on this device. The portfolio tells the rest. */
  isPartialClose?: boolean;
};

/** Connectors may give the same number to orders of different accounts. */
export const nameOrder = ({ account, orderId }: Pick<ConnectorEvent, 'account' | 'orderId'>): string =>
  `${account} ${orderId}`;

/** Names what an order event tells. Nothing of it holds for a margin call. */
export class OrderEvent {
  readonly event: ConnectorEvent;

  constructor(event: ConnectorEvent) {
    this.event = event;
  }

  get isAccepted(): boolean {
    return this.event.orderStatus === ProtoOrvoOrderStatus.ORDER_STATUS_ACCEPTED;
  }

  get isCompleted(): boolean {
    return this.event.orderStatus === ProtoOrvoOrderStatus.ORDER_STATUS_COMPLETED;
  }

  get isExpired(): boolean {
    return this.event.orderStatus === ProtoOrvoOrderStatus.ORDER_STATUS_EXPIRED;
  }

  get isCanceled(): boolean {
    return this.event.orderStatus === ProtoOrvoOrderStatus.ORDER_STATUS_CANCELED;
  }

  get isRejected(): boolean {
    return this.event.orderStatus === ProtoOrvoOrderStatus.ORDER_STATUS_REJECTED;
  }

  get isMarket(): boolean {
    return this.event.type === ProtoOrvoOrderType.ORDER_TYPE_MARKET;
  }

  get isLimit(): boolean {
    return this.event.type === ProtoOrvoOrderType.ORDER_TYPE_LIMIT;
  }

  get isStop(): boolean {
    return this.event.type === ProtoOrvoOrderType.ORDER_TYPE_STOP;
  }

  get isCancel(): boolean {
    return this.event.statusDetail === 'CANCEL';
  }

  get isReplace(): boolean {
    return this.event.statusDetail === 'REPLACE';
  }

  get isClosing(): boolean {
    return this.event.effect === 'CLOSING';
  }

  /** A limit or stop order that opens a position. */
  get isPending(): boolean {
    return !this.event.effect && (this.isLimit || this.isStop);
  }

  /** A take profit is a closing limit order, a stop loss a closing stop order. */
  get isProtection(): boolean {
    return this.isClosing && (this.isLimit || this.isStop);
  }

  get isBuy(): boolean {
    return this.event.side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
  }

  get dueToStopLoss(): boolean {
    return this.event.reason === 'By Stop Loss';
  }

  get dueToTakeProfit(): boolean {
    return this.event.reason === 'By Take Profit';
  }

  get dueToStopOut(): boolean {
    return this.event.reason === 'By Stop Out';
  }

  /** Only the message names the position: "#5001:EURUSD to 7001 (POS_ADJUST)". */
  get stoppedOutPositionId(): string | undefined {
    const { message = '', symbol = '' } = this.event;
    return message.slice(Math.max(0, message.indexOf(symbol))).split(' ')[2];
  }
}
