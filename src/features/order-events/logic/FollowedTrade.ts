import { makeObservable, observable, runInAction } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { PortfolioData } from '#/features/trading/stores/PortfolioStore';
import type { TradeCall } from '#/network/connector/TradeCall';
import { ProtoOrvoOrderType } from '#/protocol/generated/enums';
import type {
  ProtoOrvoClosePositionReq,
  ProtoOrvoOrder,
  ProtoOrvoProtectOrderReq,
} from '#/protocol/generated/orders';
import { type ConnectorEvent, OrderEvent } from './OrderEvent';
import type { PastEvent } from './readPastEvents';

/** Far below any size or price, and above the noise of binary fractions. */
const TOLERANCE = 1e-9;

/** What was known at the press. */
type Context = {
  clientMsgId: string;
  account: Pick<TradingAccount, 'accountId' | 'login'> | undefined;
  /** Of the account's connector. */
  address: string;
  portfolio: PortfolioData;
  /** Events have told of these orders before. */
  heardIds: Iterable<number>;
  wasLineAway: boolean;
};

/** With the position or order that it protects, if it is a protection. */
type KnownOrder = ProtoOrvoOrder & { parentId?: number };

const listOrders = ({ orders, positions }: PortfolioData): KnownOrder[] => {
  const listProtections = ({ stopLoss, takeProfit }: Partial<ProtoOrvoOrder>, parentId: number) =>
    [stopLoss, takeProfit].flatMap((order) => (order ? { ...order, parentId } : []));
  return [
    ...orders.flatMap((order) => [order, ...listProtections(order, order.orderId)]),
    ...positions.flatMap((position) => listProtections(position, Number(position.positionId))),
  ];
};

const isSame = (one = 0, other = 0): boolean => Math.abs(one - other) < TOLERANCE;

const isSameSize = (units = 0, volume = 0): boolean => isSame(Math.abs(units), volume);

/** One trading call, from the press until the user has been told what became of it. */
export class FollowedTrade {
  readonly call: TradeCall;
  readonly context: Context;
  readonly sentAt = Date.now();
  /** The call has ended, well or not. */
  isSettled = false;
  failure: unknown = undefined;
  /** An event has told of it, so the broker has it. */
  isHeard = false;
  /** An event has told what became of it. */
  isTold = false;
  /** The user was told that nobody knows. */
  isInDoubt = false;
  /** An event may have been missed since the press. */
  wasLineAway: boolean;

  /** The order that the call changes. */
  private readonly target: KnownOrder | undefined;
  /** The size of the position that the call closes or protects. */
  private readonly positionVolume: number | undefined;
  /** Orders and positions that are none of this call's. */
  private readonly knownIds: Set<number | undefined>;
  /** Named by the reply, or by the first event. */
  private orderIds: readonly number[] = [];

  constructor(call: TradeCall, context: Context) {
    this.call = call;
    this.context = context;
    this.wasLineAway = context.wasLineAway;
    const orders = listOrders(context.portfolio);
    const { request } = call;
    const orderCode =
      'orderCode' in request ? request.orderCode : 'order' in request && request.order?.orderCode;
    this.target = orders.find((order) => order.orderCode === orderCode);
    this.positionVolume = this.findPosition(context.portfolio)?.volume;
    this.knownIds = new Set([
      ...orders.map(({ orderId }) => orderId),
      ...context.portfolio.positions.map(({ positionId }) => Number(positionId)),
      ...context.heardIds,
    ]);
    makeObservable(this, {
      isSettled: observable,
      isHeard: observable,
      isTold: observable,
      wasLineAway: observable,
    });
  }

  get accountId(): string {
    return this.call.request.accountId;
  }

  /** The same call goes out again, under the same id: what becomes of either is told of both. */
  sendAgain(): void {
    runInAction(() => {
      this.isInDoubt = false;
      this.isSettled = false;
      this.failure = undefined;
    });
  }

  /** These are another call's. An event of one may have looked as if it was about this call. */
  disown(orderIds: readonly number[]): void {
    for (const orderId of orderIds) this.knownIds.add(orderId);
    if (!this.isNewOrder || !orderIds.includes(this.orderIds[0] ?? 0)) return;
    runInAction(() => {
      this.orderIds = [];
      this.isHeard = false;
      this.isTold = false;
    });
  }

  /** The connector has taken the call. Its first order is the one that was asked for, the others protect it. */
  settle(orderIds: readonly number[]): void {
    runInAction(() => {
      // An event that looked the same may have been of an order from another device.
      if (this.isHeard && this.isNewOrder && orderIds[0] && !this.orderIds.includes(orderIds[0])) {
        this.isHeard = false;
        this.isTold = false;
      }
      if (orderIds.length > 0) this.orderIds = orderIds;
      this.isSettled = true;
    });
  }

  fail(error: unknown): void {
    runInAction(() => {
      this.failure = error;
      this.isSettled = true;
    });
  }

  loseLine(): void {
    runInAction(() => {
      this.wasLineAway = true;
    });
  }

  /** The user knows. */
  takeWord(): void {
    runInAction(() => {
      this.isHeard = true;
      this.isTold = true;
    });
  }

  /** Whether the event was about this call. */
  hear(event: ConnectorEvent): boolean {
    if (!this.isAbout(event)) return false;
    const order = new OrderEvent(event);
    runInAction(() => {
      if (this.isNewOrder && event.orderId) this.orderIds = [event.orderId];
      this.isHeard = true;
      // A market order that was taken can still be rejected.
      this.isTold = !(order.isMarket && order.isAccepted);
    });
    return true;
  }

  /** What the history says of it, as its event would have. */
  findEvent(events: readonly PastEvent[]): PastEvent | undefined {
    const { call, target } = this;
    if (call.method === 'closePosition') return this.findClose(call.request, events);
    const found = events.find(
      // Of the orders that a call names, the history tells of the protections apart.
      (event) => this.isAbout(event) && (call.method !== 'protectOrder' || event.orderId === target?.orderId),
    );
    const parentId = call.method === 'placeOrder' ? call.request.positionId : target?.parentId;
    const event = found && {
      ...found,
      linkedOrderId: found.linkedOrderId ?? (Number(parentId) || undefined),
    };
    if (!event || !new OrderEvent(event).isAccepted) return event;
    if (call.method === 'placeOrder') {
      return event.type === ProtoOrvoOrderType.ORDER_TYPE_MARKET ? undefined : event;
    }
    if (call.method === 'cancelOrder') return undefined;
    const { expireDate, limitPrice, stopPrice, tif, volume } = call.request.order ?? {};
    const { stopLoss, takeProfit }: Partial<ProtoOrvoProtectOrderReq> = call.request;
    const isAsAsked =
      isSame(event.price, limitPrice || stopPrice) &&
      (event.effect === 'CLOSING' ||
        (isSameSize(event.units, volume) &&
          event.tif === tif &&
          (!expireDate || event.expiryDate === Math.floor(Date.parse(expireDate) / 1000)))) &&
      (stopLoss === undefined || isSame(event.stopLossPrice, stopLoss)) &&
      (takeProfit === undefined || isSame(event.takeProfitPrice, takeProfit));
    return isAsAsked ? { ...event, statusDetail: 'REPLACE' } : undefined;
  }

  private findClose(
    { positionId, side, symbol, volume }: ProtoOrvoClosePositionReq,
    events: readonly PastEvent[],
  ): PastEvent | undefined {
    const isUnnamed = (event: PastEvent) =>
      event.type === ProtoOrvoOrderType.ORDER_TYPE_MARKET &&
      event.effect === 'CLOSING' &&
      event.symbol === symbol &&
      event.side !== side &&
      !this.knownIds.has(event.linkedOrderId) &&
      isSameSize(event.units, volume || this.positionVolume) &&
      (volume > 0 || new OrderEvent(event).isRejected);
    const isNamed = (event: PastEvent) => this.isAbout(event);
    // A closed part has an id of its own, and a refused close names no position. The rest may have been closed since.
    const isPart = volume > 0 && !isSame(volume, this.positionVolume);
    const unclaimed = events.filter(({ orderId }) => !this.knownIds.has(orderId));
    const [likelier, other] = isPart ? [isUnnamed, isNamed] : [isNamed, isUnnamed];
    const found = unclaimed.find(likelier) ?? unclaimed.find(other);
    return found && { ...found, linkedOrderId: Number(positionId), isPartialClose: volume > 0 };
  }

  private findPosition({ positions }: PortfolioData) {
    const { request } = this.call;
    return positions.find(
      ({ positionId }) => 'positionId' in request && positionId === String(request.positionId),
    );
  }

  private get isNewOrder(): boolean {
    return this.call.method === 'placeOrder';
  }

  private isAbout(event: ConnectorEvent): boolean {
    const { call, orderIds, target } = this;
    const { linkedOrderId, orderId, side, symbol, type, units } = event;
    if (event.account !== this.accountId || !orderId) return false;
    const order = new OrderEvent(event);
    if (call.method === 'closePosition') {
      const { positionId, volume } = call.request;
      // All of the position may be closed after a part of it that was lost on its way.
      const isSamePart = !volume || order.isRejected || isSameSize(units, volume);
      return order.isClosing && order.isMarket && linkedOrderId === Number(positionId) && isSamePart;
    }
    if (call.method === 'placeOrder') {
      const { request } = call;
      const isProtection = request.positionId !== undefined;
      if (order.isClosing !== isProtection) return false;
      if (orderIds.length > 0) return orderIds.includes(orderId);
      // The history does not tell which position a rejected protection was for.
      const isSameProtection = linkedOrderId
        ? linkedOrderId === Number(request.positionId)
        : order.isRejected && isSame(event.price, request.limitPrice || request.stopPrice);
      return (
        !this.knownIds.has(orderId) &&
        symbol === request.symbol &&
        side === request.side &&
        type === request.type &&
        (isProtection ? isSameProtection : isSameSize(units, request.volume))
      );
    }
    const targetId = target?.orderId ?? orderIds[0];
    if (!targetId) return false;
    if (call.method === 'protectOrder' && linkedOrderId === targetId) return true;
    if (orderId !== targetId) return false;
    // It may have been placed or changed just before, and that event be late.
    return !order.isAccepted || (call.method !== 'cancelOrder' && (order.isReplace || !!event.isPast));
  }
}
