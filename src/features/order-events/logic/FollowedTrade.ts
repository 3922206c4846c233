import { makeObservable, observable, runInAction } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { PortfolioData } from '#/features/trading/stores/PortfolioStore';
import type { TradeCall } from '#/network/connector/TradeCall';
import { ProtoOrvoOrderStatus, ProtoOrvoOrderType } from '#/protocol/generated/enums';
import type {
  ProtoOrvoClosePositionReq,
  ProtoOrvoOrder,
  ProtoOrvoPosition,
  ProtoOrvoProtectOrderReq,
} from '#/protocol/generated/orders';
import { type ConnectorEvent, OrderEvent } from './OrderEvent';
import { CLOCK_TOLERANCE_MS, type PastEvent } from './readPastEvents';

/** Of a number. Below any step of a size or price, and above the noise of those that come in single precision. */
const TOLERANCE = 1e-7;

/** How much is known of a trade. */
type Stage =
  /** It has left, and nobody has answered yet. */
  | 'sent'
  /** The connector has it. What becomes of it is still to come. */
  | 'taken'
  /** The user was told that nobody knows whether the connector has it. */
  | 'lost'
  /** The user was told that nobody knows what became of it, though the connector has it. */
  | 'unclear'
  /** The user knows, or has made another call in its place. */
  | 'over';

/** What was known at the press. */
export type Press = {
  /** Names the call to the connector, which carries out none twice. */
  clientMsgId: string;
  pressedAt: number;
  userId: string | null;
  account: Pick<TradingAccount, 'accountId' | 'login'> | undefined;
  /** Of the account's connector. */
  address: string;
  portfolio: PortfolioData;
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

const isSame = (one = 0, other = 0): boolean => Math.abs(one - other) <= TOLERANCE * Math.abs(one);

const isSameSize = (units = 0, volume = 0): boolean => isSame(Math.abs(units), volume);

const getOrderCode = ({ request }: TradeCall): string | undefined =>
  'orderCode' in request ? request.orderCode : 'order' in request ? request.order?.orderCode : undefined;

const getPositionId = ({ request }: TradeCall): string | number | undefined =>
  'positionId' in request ? request.positionId : undefined;

/** The same for two presses between which the user has changed nothing, whichever screen they come from. */
const describeWish = ({ method, request, entered }: TradeCall): string => {
  const fields = Object.entries({ ...request, ...entered }).filter(([, value]) => value !== undefined);
  return JSON.stringify([method, fields.sort(([one], [other]) => (one < other ? -1 : 1))]);
};

/** Carried out twice, new orders and partial closes do harm. Every other call leads to the same end. */
const addsUp = ({ method, request }: TradeCall): boolean =>
  (method === 'placeOrder' && request.positionId === undefined) ||
  (method === 'closePosition' && request.volume > 0);

/** What a call changes, if it closes no position. */
const nameSubject = (call: TradeCall): string =>
  call.method === 'placeOrder'
    ? `protection ${call.request.positionId} ${call.request.type}`
    : `order ${getOrderCode(call)}`;

/** One trading call, from the press until the user knows what became of it. */
export class FollowedTrade {
  stage: Stage = 'sent';
  /** Its own reply says no more, even if it is a refusal. */
  isAnswered = false;
  readonly call: TradeCall;
  readonly press: Press;

  private readonly isClaimed: (orderId: number) => boolean;
  /** The order that the call changes. */
  private readonly target: KnownOrder | undefined;
  /** The size of the position that the call closes or protects. */
  private readonly positionVolume: number | undefined;
  /** Orders and positions that are none of this call's. */
  private readonly knownIds: ReadonlySet<number | undefined>;
  /** The order that the call has made, once an event has told of it. */
  private ownId: number | undefined = undefined;

  /** `isClaimed` says whether another call has made an order. */
  constructor(call: TradeCall, press: Press, isClaimed: (orderId: number) => boolean) {
    this.call = call;
    this.press = press;
    this.isClaimed = isClaimed;
    const { positions } = press.portfolio;
    const orders = listOrders(press.portfolio);
    const orderCode = getOrderCode(call);
    this.target = orderCode ? orders.find((order) => order.orderCode === orderCode) : undefined;
    this.positionVolume = positions.find(
      ({ positionId }) => positionId === String(getPositionId(call)),
    )?.volume;
    this.knownIds = new Set([
      ...orders.map(({ orderId }) => orderId),
      ...positions.map(({ positionId }) => Number(positionId)),
    ]);
    makeObservable(this, { stage: observable });
  }

  get accountId(): string {
    return this.call.request.accountId;
  }

  /** The order that the call changes, as the event of its making would have told of it. */
  get targetEvent(): ConnectorEvent | undefined {
    const { accountId: account, target } = this;
    if (!target) return undefined;
    const { orderId, parentId, side, symbol, type, volume: units } = target;
    const orderStatus = ProtoOrvoOrderStatus.ORDER_STATUS_ACCEPTED;
    const parent = parentId ? { linkedOrderId: parentId, effect: 'CLOSING' } : {};
    return { account, orderId, side, symbol, type, units, orderStatus, ...parent };
  }

  get isTaken(): boolean {
    return this.stage === 'taken' || this.stage === 'unclear';
  }

  get isInDoubt(): boolean {
    return this.stage === 'lost' || this.stage === 'unclear';
  }

  enter(stage: Stage): void {
    runInAction(() => {
      this.stage = stage;
    });
  }

  /** Whether it is one and the same call for the connector. */
  isOfPress({ clientMsgId }: Press): boolean {
    return this.press.clientMsgId === clientMsgId;
  }

  isSameWish(call: TradeCall): boolean {
    // Hundreds of positions may be closed at once, and a description takes its time.
    return getPositionId(this.call) === getPositionId(call) && describeWish(this.call) === describeWish(call);
  }

  /**
   * Whether the later call is the same wish, which must not be carried out twice. The answer to a first change would keep
   * a second one from being made.
   */
  isRepeatedBy(call: TradeCall): boolean {
    const isOnItsWay = this.isWholeClose && this.stage === 'sent';
    return (this.isHarmfulTwice || isOnItsWay) && this.isSameWish(call);
  }

  /** The connector may carry it out, and would do so again for another id. */
  get isHarmfulTwice(): boolean {
    return (this.stage === 'sent' || this.stage === 'lost') && addsUp(this.call);
  }

  /** Whether it no longer matters what became of this one, since the later call changes the same thing. */
  isOvertakenBy(call: TradeCall): boolean {
    if (this.accountId !== call.request.accountId || addsUp(call)) return false;
    return call.method === 'closePosition'
      ? this.positionId === Number(call.request.positionId)
      : nameSubject(this.call) === nameSubject(call);
  }

  get isPartialClose(): boolean {
    return this.call.method === 'closePosition' && this.call.request.volume > 0;
  }

  get isWholeClose(): boolean {
    return this.call.method === 'closePosition' && !this.isPartialClose;
  }

  /** Whether the position, as the lists show it now, may still lose what the call closes. */
  isStillClosing({ positionId, volume }: Pick<ProtoOrvoPosition, 'positionId' | 'volume'>): boolean {
    const isUnderWay = this.stage === 'sent' || this.stage === 'taken';
    const isClose = this.call.method === 'closePosition' && this.positionId === Number(positionId);
    return isUnderWay && isClose && this.positionVolume === volume;
  }

  /** Whether the event tells of a close of the very size. That of all of a position hears of any other as well. */
  isCloseOf({ units }: ConnectorEvent): boolean {
    const { method, request } = this.call;
    return method === 'closePosition' && isSameSize(units, request.volume || this.positionVolume);
  }

  /** Of the position that the call closes or protects. */
  private get positionId(): number | undefined {
    return Number(getPositionId(this.call)) || this.target?.parentId;
  }

  /** Takes an event of this call, and says whether it is one. */
  hear(event: ConnectorEvent): boolean {
    if (!this.isAbout(event)) return false;
    this.ownId = event.orderId;
    const order = new OrderEvent(event);
    // A market order that was taken can still be rejected.
    if (!order.isMarket || !order.isAccepted) this.end(event);
    else if (this.stage === 'sent') this.enter('taken');
    return true;
  }

  /** The event tells the user what became of it. */
  end(event: ConnectorEvent): void {
    const wasLost = this.stage === 'lost';
    this.enter('over');
    if (wasLost && !new OrderEvent(event).isRejected) this.call.onLateSuccess?.();
  }

  /** What the history says of it, as its event would have. */
  findEvent(history: readonly PastEvent[]): PastEvent | undefined {
    const { call, press, target } = this;
    const isClose = call.method === 'closePosition';
    const getDistance = ({ happenedAt }: PastEvent) =>
      isClose
        ? Math.abs(happenedAt - press.pressedAt)
        : // The history tells whole seconds.
          Math.max(0, happenedAt - press.pressedAt, press.pressedAt - happenedAt - 1000);
    const events = history
      .filter(
        // A market order that was taken can still be rejected.
        ({ orderStatus, type }) =>
          type !== ProtoOrvoOrderType.ORDER_TYPE_MARKET ||
          orderStatus !== ProtoOrvoOrderStatus.ORDER_STATUS_ACCEPTED,
      )
      // An equal order that is further from the press comes from another one. Of two that are as near, the first press has
      // made the first, which a later press knows as older. Closes keep the history's order, the latest first, in which
      // the calls look for them: each is of a position of its own.
      .sort(
        (one, other) => getDistance(one) - getDistance(other) || (isClose ? 0 : one.orderId - other.orderId),
      );
    if (isClose) return this.findClose(call.request, events);
    const found = events.find(
      // Of the orders that a call names, the history tells of the protections apart.
      (event) => this.isAbout(event) && (call.method !== 'protectOrder' || event.orderId === target?.orderId),
    );
    const parentId = call.method === 'placeOrder' ? call.request.positionId : target?.parentId;
    const event = found && {
      ...found,
      linkedOrderId: found.linkedOrderId ?? (Number(parentId) || undefined),
    };
    if (!event || !new OrderEvent(event).isAccepted || call.method === 'placeOrder') return event;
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
    const own = events.filter((event) => this.hasMade(event));
    const [likelier, other] = isPart ? [isUnnamed, isNamed] : [isNamed, isUnnamed];
    const found = own.find(likelier) ?? own.find(other);
    return found && { ...found, linkedOrderId: Number(positionId), isPartialClose: this.isPartialClose };
  }

  /** Whether the call can have made the order. */
  private hasMade({ happenedAt, orderId = 0 }: Partial<PastEvent>): boolean {
    if (this.ownId) return orderId === this.ownId;
    const isOlder = happenedAt !== undefined && happenedAt < this.press.pressedAt - CLOCK_TOLERANCE_MS;
    return !isOlder && !this.knownIds.has(orderId) && !this.isClaimed(orderId);
  }

  private isAbout(event: ConnectorEvent): boolean {
    const { call, target } = this;
    const { linkedOrderId, orderId, side, symbol, type, units } = event;
    if (event.account !== this.accountId || !orderId) return false;
    const order = new OrderEvent(event);
    if (call.method === 'closePosition') {
      const { positionId, volume } = call.request;
      // All of the position may be closed after a part of it that was lost on its way.
      const isSamePart = !volume || order.isRejected || isSameSize(units, volume);
      return (
        order.isClosing &&
        order.isMarket &&
        linkedOrderId === Number(positionId) &&
        isSamePart &&
        this.hasMade(event)
      );
    }
    if (call.method === 'placeOrder') {
      const { request } = call;
      const isProtection = request.positionId !== undefined;
      // The history does not tell which position a rejected protection was for.
      const isSameProtection = linkedOrderId
        ? linkedOrderId === Number(request.positionId)
        : order.isRejected && isSame(event.price, request.limitPrice || request.stopPrice);
      return (
        order.isClosing === isProtection &&
        symbol === request.symbol &&
        side === request.side &&
        type === request.type &&
        (isProtection ? isSameProtection : isSameSize(units, request.volume)) &&
        this.hasMade(event)
      );
    }
    if (!target) return false;
    if (call.method === 'protectOrder' && linkedOrderId === target.orderId) return true;
    if (orderId !== target.orderId) return false;
    if (!order.isAccepted || call.method === 'cancelOrder') return !order.isAccepted;
    // It may have been placed or changed just before, and that event be late.
    const { limitPrice, stopPrice } = call.request.order ?? {};
    return !!event.isPast || (order.isReplace && isSame(event.price, limitPrice || stopPrice));
  }
}
