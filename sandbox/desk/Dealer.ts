/*
 * Turns the requests of a client into bookings and events. A request is first read and matched
 * with an instrument, position or order, which may throw; then a chain of checks may give a
 * rejection; only after that are accepted terms booked and told through the feed. New orders,
 * changes, cancellations and closings have an entry each, and those that touch a protection of a
 * standing order or position meet in `changeProtections`. The book holds the state, while the
 * dealer keeps none of its own between requests. The result names the orders concerned, with the
 * rejection if there was one.
 */
import { ProtoOrvoPositionCloseReason } from '../../src/protocol/generated/enums.ts';
import type {
  ProtoOrvoClosePositionReq,
  ProtoOrvoModifyOrder,
  ProtoOrvoNewOrderReq,
} from '../../src/protocol/generated/orders.ts';
import { ConnectorError } from '../connector/envelope.ts';
import type { Book } from './Book.ts';
import type { Contract } from './Contract.ts';
import type { Feed } from './Feed.ts';
import { roundLots } from './money.ts';
import { badRequest, readAmount, readOrder, readPrice } from './readOrder.ts';
import {
  checkAccount,
  checkMargin,
  checkOpening,
  checkProtections,
  checkSession,
  checkSize,
  orderedRejection,
  type Rejection,
  type RejectionTexts,
} from './rejections.ts';
import {
  ACCEPTED,
  CANCELED,
  COMPLETED,
  listProtections,
  MARKET,
  type Order,
  opposite,
  type Parent,
  type Position,
  PROTECTIONS,
  type Protection,
  priceFields,
  REJECTED,
  STOP,
  toSeconds,
} from './trades.ts';

/** How a request ended that was not refused with an error. */
export type Deal = { orders: Order[]; rejection?: Rejection };

/**
 * An absent kind means that nothing is said about it, while 0 takes the protection away. The two
 * must not be mixed up.
 */
type ProtectionPrices = Partial<Record<Protection, number>>;

/**
 * Goes with the event of an order or protection that stood before, so that a change can be told
 * from something new.
 */
const REPLACE = { statusDetail: 'REPLACE' };

const notFound = (what: string) => new ConnectorError('ERROR_CODES_NOT_FOUND', `No ${what}`);

/**
 * The type alone tells what a protection is: a stop limits the loss, and anything else counts as a
 * take profit.
 */
const kindOf = ({ type }: Pick<Order, 'type'>): Protection => (type === STOP ? 'stopLoss' : 'takeProfit');

/**
 * Carries out the requests of one account. A request that makes no sense throws before anything is booked;
 * one that the broker will not take is rejected with an event.
 */
export class Dealer {
  private readonly book: Book;
  private readonly feed: Feed;
  private readonly takeOrderedRejection: () => RejectionTexts | undefined;

  constructor(book: Book, feed: Feed, takeOrderedRejection: () => RejectionTexts | undefined) {
    this.book = book;
    this.feed = feed;
    this.takeOrderedRejection = takeOrderedRejection;
  }

  place(request: ProtoOrvoNewOrderReq): Deal {
    const { book, feed } = this;
    const contract = this.findContract(request.symbol);
    const terms = readOrder(contract, request, book.world.now());
    // With a `positionId` the request is no order for a new position but a protection for one that
    // exists.
    if (request.positionId !== undefined) return this.addProtection(request.positionId, terms);
    // Read before the order is created, since a bad price throws and must leave no trace in the
    // book.
    const prices = this.readProtections(contract, request);
    const { side, volume, price } = terms;
    const isMarket = terms.type === MARKET;
    const order = book.createOrder(terms);
    // The first check that objects wins, so this sequence decides which reason the client is told.
    // Session and margin concern only market orders here; for a pending order both matter when its
    // price is reached. Protections are measured from where the position could be closed now, or
    // from the order's own price if it is pending.
    const rejection =
      this.checkAny() ??
      checkOpening(book.account) ??
      checkSize(contract, volume) ??
      (isMarket ? checkSession(contract) : undefined) ??
      checkProtections(contract, side, isMarket ? contract.closingPrice(side) : price, prices) ??
      (isMarket ? checkMargin(book, order) : undefined);
    if (rejection) {
      book.reject(order, rejection.explanation);
      return this.reject(order, undefined, rejection);
    }

    // A price of 0 is skipped like an absent one, as a new order has nothing to take away. This
    // comes before the opening, so that the order already has its protections when it becomes a
    // position.
    for (const kind of PROTECTIONS) if (prices[kind]) book.protect({ order }, kind, prices[kind]);
    // A market order is told of twice, as accepted and then as completed. A pending one is told of
    // once, further down.
    if (isMarket) feed.order(order, ACCEPTED);
    else book.pendingOrders.add(order);
    const position = isMarket ? book.open(order, price) : undefined;
    feed.snapshots();
    feed.order(order, isMarket ? COMPLETED : ACCEPTED);
    // Told after the parent, so a client knows the order or position before it hears of what
    // protects it. For a pending order `position` is undefined.
    for (const protection of listProtections(order))
      feed.closingOrder(protection, { order, position }, ACCEPTED);
    return { orders: [order, ...listProtections(order)] };
  }

  /** Changes a pending order or moves a protection. Only a pending order takes `protections`. */
  modify(request: ProtoOrvoModifyOrder | undefined, protections?: ProtectionPrices): Deal {
    if (!request) throw badRequest('"order" is missing');
    // No parent means a pending order; with a parent, the order found is a protection.
    const { order, parent } = this.findOrder(request.orderCode);
    if (request.symbol !== order.symbol || request.side !== order.side || request.type !== order.type) {
      throw badRequest('The symbol, side and type of an order cannot be changed');
    }
    const contract = this.book.contract(order.symbol);
    const terms = readOrder(contract, request, this.book.world.now());
    // Absent `protections` become an empty object, which leaves the existing ones as they are.
    if (!parent) return this.modifyPending(order, terms, this.readProtections(contract, protections ?? {}));
    if (protections) throw badRequest('A protection cannot be protected');
    // The price is checked before anything is booked, so a refused move leaves the old protection
    // in force.
    const rejection = this.checkAny() ?? this.checkProtection(parent, kindOf(order), terms.price);
    if (rejection) return this.reject(order, parent, rejection);
    return { orders: this.changeProtections(parent, { [kindOf(order)]: terms.price }) };
  }

  cancel(orderCode: string): Deal {
    const { order, parent } = this.findOrder(orderCode);
    const rejection = this.checkAny();
    if (rejection) return this.reject(order, parent, rejection);
    // A price of 0 is how a protection is cancelled, so this takes the same way as a change.
    if (parent) return { orders: this.changeProtections(parent, { [kindOf(order)]: 0 }) };
    this.book.end(order, CANCELED);
    this.feed.order(order, CANCELED);
    this.feed.snapshots();
    return { orders: [order] };
  }

  close(request: ProtoOrvoClosePositionReq): Deal {
    const { book, feed } = this;
    const position = this.findPosition(request.positionId, request.symbol);
    // A volume of 0 stands for the whole position. Rounding first also turns a tiny remainder of
    // binary arithmetic into 0 or a proper size, so 0.30000000000000004 is treated as 0.3.
    const volume = roundLots(readAmount('volume', request.volume)) || position.volume;
    if (request.side !== position.side) throw badRequest('"side" must be that of the position');
    if (!volume || volume > position.volume) throw badRequest(`The position has ${position.volume} lots`);
    const contract = book.contract(position.symbol);
    const price = contract.closingPrice(position.side);
    // Created ahead of the checks, so that a refusal has an order that can be booked as rejected
    // and told of.
    const order = book.createClosingOrder(position, volume, price);
    const parent = { order: position.order, position };
    // The size is checked only for a partial close. A whole position can be closed whatever its
    // size, or a small remainder could get stuck.
    const rejection =
      this.checkAny() ??
      (volume < position.volume ? checkSize(contract, volume) : undefined) ??
      checkSession(contract);
    if (rejection) {
      book.reject(order, rejection.explanation);
      return this.reject(order, parent, rejection);
    }
    const reason = ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_USER;
    const { profit } = book.close(position, order, { price, reason });
    // The event comes first: a client tells a partial close by the volume that its portfolio still shows.
    feed.closingOrder(order, parent, COMPLETED, { profit });
    feed.snapshots();
    return { orders: [order] };
  }

  /**
   * Adds a protection to an open position that lacks one of this kind. An existing one has to be
   * moved with `modify`.
   */
  private addProtection(positionId: string, terms: ReturnType<typeof readOrder>): Deal {
    const position = this.findPosition(positionId, terms.symbol);
    // For a position that was bought, a sell stop of volume 0 becomes its stop loss and a sell
    // limit of volume 0 its take profit. The volume is 0 because a protection covers whatever the
    // position holds.
    if (terms.type === MARKET || terms.side !== opposite(position.side) || terms.volume !== 0) {
      throw badRequest('A protection is a stop or limit order of the opposite side, with a volume of 0');
    }
    const kind = kindOf(terms);
    const parent = { order: position.order, position };
    if (parent.order[kind]) {
      throw new ConnectorError('ERROR_CODES_ALREADY_EXISTS', `Position ${positionId} has a ${kind} already`);
    }
    const rejection = this.checkAny() ?? this.checkProtection(parent, kind, terms.price);
    if (rejection) return this.rejectProtection(parent, kind, terms.price, rejection);
    return { orders: this.changeProtections(parent, { [kind]: terms.price }) };
  }

  /**
   * Changes the order and its protections in one go. All checks run before the first assignment,
   * so a refusal of either leaves everything as it was.
   */
  private modifyPending(order: Order, terms: ReturnType<typeof readOrder>, prices: ProtectionPrices): Deal {
    const { book } = this;
    const contract = book.contract(order.symbol);
    const { side, type, volume, price, tif, expiryDate } = terms;
    // A missing protection counts as 0: asking for 0 where there is none is no change, while
    // asking for 0 where one stands at 1.08 is.
    const changed = PROTECTIONS.filter(
      (kind) => prices[kind] !== undefined && prices[kind] !== (order[kind]?.price ?? 0),
    );
    const kept = PROTECTIONS.filter((kind) => !changed.includes(kind));
    // Protections that stay must also suit the new price, and if one does not, it is the order
    // that is refused.
    const keptPrices = Object.fromEntries(kept.map((kind) => [kind, order[kind]?.price]));
    const rejection =
      this.checkAny() ??
      checkOpening(book.account) ??
      checkSize(contract, volume) ??
      checkProtections(contract, side, price, keptPrices);
    if (rejection) return this.reject(order, undefined, rejection);
    // New prices are checked one by one, so that the refusal is reported on the protection at
    // fault and not on the order.
    for (const kind of changed) {
      const wrong = checkProtections(contract, side, price, { [kind]: prices[kind] });
      if (wrong) return this.rejectProtection({ order }, kind, prices[kind] ?? 0, wrong);
    }

    const next = { volume, tif, expiryDate, ...priceFields(type, price) };
    // Compared before the assignment below, after which no difference would be left to see.
    const isChanged = Object.entries(next).some(([name, value]) => order[name as keyof Order] !== value);
    Object.assign(order, next, { modifyTime: toSeconds(book.world.now()) });
    const changes = Object.fromEntries(changed.map((kind) => [kind, prices[kind]]));
    // A request that changes nothing at all is confirmed too.
    const replaced = isChanged || changed.length === 0 ? order : undefined;
    return { orders: [order, ...this.changeProtections({ order }, changes, replaced)] };
  }

  /** Books the new prices, then tells of the portfolio, of the parent if it was `replaced`, and of each. */
  private changeProtections(parent: Parent, prices: ProtectionPrices, replaced?: Order): Order[] {
    const changes = PROTECTIONS.flatMap((kind) => {
      const price = prices[kind];
      if (price === undefined) return [];
      // Has to be read before `protect` is called, which may put a protection there.
      const isNew = !parent.order[kind];
      return [{ kind, isNew, protection: this.book.protect(parent, kind, price) }];
    });
    // Sent once, after all prices are booked, so the portfolio shows the final state when the
    // events arrive.
    this.feed.snapshots();
    if (replaced) this.feed.order(replaced, ACCEPTED, REPLACE);
    for (const { kind, isNew, protection } of changes) {
      // A price of 0 has cancelled it. The event then carries the protection's price under the
      // name of its kind, such as `stopLossPrice`.
      if (protection.status === CANCELED) {
        this.feed.closingOrder(protection, parent, CANCELED, { [`${kind}Price`]: protection.price });
      } else this.feed.closingOrder(protection, parent, ACCEPTED, isNew ? {} : REPLACE);
    }
    return changes.map(({ protection }) => protection);
  }

  /** A protection that is there stays as it was. A new one goes into the history. */
  private rejectProtection(parent: Parent, kind: Protection, price: number, rejection: Rejection): Deal {
    const existing = parent.order[kind];
    const protection = existing ?? this.book.createProtection(parent.order, kind, price);
    if (!existing) this.book.reject(protection, rejection.explanation);
    return this.reject(protection, parent, rejection);
  }

  /**
   * Only tells of the refusal. Callers that made a new order for the request have booked it as
   * rejected beforehand, and an order that stood before is not touched.
   */
  private reject(order: Order, parent: Parent | undefined, rejection: Rejection): Deal {
    if (parent) this.feed.closingOrder(order, parent, REJECTED, rejection.texts);
    else this.feed.order(order, REJECTED, rejection.texts);
    return { orders: [order], rejection };
  }

  /** What stops a request of any kind. */
  private checkAny(): Rejection | undefined {
    const ordered = this.takeOrderedRejection();
    return ordered ? orderedRejection(ordered) : checkAccount(this.book.account);
  }

  private checkProtection(
    { order, position }: Parent,
    kind: Protection,
    price: number,
  ): Rejection | undefined {
    const contract = this.book.contract(order.symbol);
    // A protection of a position is measured from the price at which that could be closed now, one
    // of a pending order from the price at which it is to be filled.
    const from = position ? contract.closingPrice(position.side) : order.price;
    return checkProtections(contract, order.side, from, { [kind]: price });
  }

  private readProtections(contract: Contract, request: ProtectionPrices): ProtectionPrices {
    // Leaves out kinds that were not named instead of setting them to 0, which would cancel them.
    const named = PROTECTIONS.filter((kind) => request[kind] !== undefined);
    return Object.fromEntries(named.map((kind) => [kind, readPrice(contract, kind, request[kind])]));
  }

  private findContract(symbol: string): Contract {
    if (!symbol) throw badRequest('"symbol" is missing');
    return this.book.contract(symbol);
  }

  private findPosition(positionId: string, symbol: string): Position {
    if (!positionId) throw badRequest('"positionId" is missing');
    // The book's keys are numbers. A text that is no number becomes NaN, finds nothing and ends as
    // not found.
    const position = this.book.positions.get(Number(positionId));
    if (!position) throw notFound(`position ${positionId}`);
    if (position.symbol !== symbol) throw badRequest('"symbol" must be that of the position');
    return position;
  }

  /** A pending order, or a protection with its parent. */
  private findOrder(orderCode: string): { order: Order; parent?: Parent } {
    if (!orderCode) throw badRequest('"orderCode" is missing');
    const parents: Parent[] = [
      ...[...this.book.pendingOrders].map((order) => ({ order })),
      ...[...this.book.positions.values()].map((position) => ({ order: position.order, position })),
    ];
    for (const parent of parents) {
      // The opening order of a position is passed over, as it is filled and can no longer be
      // changed or cancelled. Its protections can still be found by their own codes.
      if (!parent.position && parent.order.orderCode === orderCode) return { order: parent.order };
      const order = listProtections(parent.order).find((protection) => protection.orderCode === orderCode);
      if (order) return { order, parent };
    }
    throw notFound(`order ${orderCode}`);
  }
}
