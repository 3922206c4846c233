/*
 * Turns a plan, which is plain data, into trades by calling the book's own createOrder, protect,
 * open, close, reject and end. A finished position is opened like a held one and then closed, and
 * an unfilled order is first pending and then ended, so they share one path with the trades that
 * last. The balance is set at the end, since booking the trades moves it. Desk runs this before it
 * makes the book's feed, so nothing booked here becomes an event.
 */
import { ProtoOrvoPositionCloseReason } from '../../src/protocol/generated/enums.ts';
import type { Book } from './Book.ts';
import type { BookPlan, FinishedPosition, PlannedOrder, PlannedPosition, UnfilledOrder } from './BookPlan.ts';
import { toCents } from './money.ts';
import {
  BUY,
  CANCELED,
  DAY,
  EXPIRED,
  GTC,
  GTD,
  LIMIT,
  MARKET,
  type Order,
  type Position,
  PROTECTIONS,
  SELL,
  STOP,
  toSeconds,
} from './trades.ts';
import { valueBook } from './valueBook.ts';

const SIDES = { buy: BUY, sell: SELL };
const TYPES = { limit: LIMIT, stop: STOP };
const CLOSE_REASONS = {
  user: ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_USER,
  stopLoss: ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_STOP_LOSS,
  takeProfit: ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_TAKE_PROFIT,
  stopOut: ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_STOP_OUT,
};
const UNFILLED_FOR_MS = 3 * 3_600_000;

const readTime = (book: Book, time: string | undefined): number =>
  time ? Date.parse(time) : book.world.now();

const onGrid = (book: Book, symbol: string, price: number): number =>
  book.contract(symbol).instrument.round(price);

const protect = (book: Book, order: Order, plan: PlannedPosition | PlannedOrder): void => {
  for (const kind of PROTECTIONS) {
    const price = plan[kind];
    // A missing or zero price means no protection. Orders keep seconds, while the book's methods
    // are given milliseconds.
    if (price) book.protect({ order }, kind, onGrid(book, order.symbol, price), order.time * 1000);
  }
};

const addPosition = (book: Book, plan: PlannedPosition): Position => {
  const { symbol, swap = 0, volume } = plan;
  const side = SIDES[plan.side];
  const time = readTime(book, plan.openTime);
  const price = onGrid(book, symbol, plan.openPrice ?? book.contract(symbol).openingPrice(side));
  const order = book.createOrder({ symbol, side, type: MARKET, volume, price }, time);
  protect(book, order, plan);
  const position = book.open(order, price, time);
  book.chargeSwap(position, toCents(swap));
  return position;
};

const addFinishedPosition = (book: Book, plan: FinishedPosition): void => {
  const { closedBy = 'user', withdrawal = 0 } = plan;
  const hit = PROTECTIONS.find((kind) => kind === closedBy);
  const price = onGrid(book, plan.symbol, plan.closePrice);
  const time = readTime(book, plan.closeTime);
  // closeTime stands in for a plan without openTime. The protection that was hit gets the close
  // price, so that its own order can close the position below.
  const position = addPosition(book, { openTime: plan.closeTime, ...plan, ...(hit && { [hit]: price }) });
  const order =
    (hit && position.order[hit]) ?? book.createClosingOrder(position, position.volume, price, time);
  book.close(position, order, { price, reason: CLOSE_REASONS[closedBy], time }).withdrawal = withdrawal;
};

const addOrder = (book: Book, plan: PlannedOrder): Order => {
  const { symbol, expires, volume } = plan;
  // No expires gives GTC, 'day' gives DAY, and other text is read as a date and kept in seconds.
  const lifetime =
    expires && expires !== 'day'
      ? { tif: GTD, expiryDate: toSeconds(Date.parse(expires)) }
      : { tif: expires ? DAY : GTC };
  const price = onGrid(book, symbol, plan.price);
  const terms = { symbol, side: SIDES[plan.side], type: TYPES[plan.type], volume, price, ...lifetime };
  const order = book.createOrder(terms, readTime(book, plan.time));
  protect(book, order, plan);
  book.pendingOrders.add(order);
  return order;
};

const addUnfilledOrder = (book: Book, plan: UnfilledOrder): void => {
  const order = addOrder(book, plan);
  // Without an expiry date the order ends three hours after it was placed: from 10:00 to 13:00.
  const time = order.expiryDate * 1000 || order.time * 1000 + UNFILLED_FOR_MS;
  if (plan.end === 'rejected') book.reject(order, 'Insufficient margin', time);
  else book.end(order, plan.end === 'expired' ? EXPIRED : CANCELED, time);
};

/** Books the trades of a plan as any others, and then chooses the start that leads to its balance. */
export const fillBook = (book: Book, plan: BookPlan): void => {
  for (const position of plan.history ?? []) addFinishedPosition(book, position);
  for (const order of plan.unfilledOrders ?? []) addUnfilledOrder(book, order);
  for (const position of plan.positions ?? []) addPosition(book, position);
  for (const order of plan.orders ?? []) addOrder(book, order);
  let balance = toCents(plan.balance);
  if (plan.leastLevel) {
    const { usedMargin, unrealized } = valueBook(book);
    // Balance plus unrealized must reach leastLevel times the used margin. With level 2, margin
    // 30000 and unrealized -5000, at least 65000 cents are needed. This reads the open positions,
    // so they have to be booked by now.
    balance = Math.max(balance, Math.ceil(plan.leastLevel * usedMargin) - unrealized);
  }
  // Moves the start by as much as the balance, which keeps the booked results as the difference
  // between them. If the trades left -1200 cents and 50000 are wanted, the start rises by 51200.
  book.start += balance - book.balance;
  book.balance = balance;
};
