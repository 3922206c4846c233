/*
 * Brings a book up to date with the clock and the quotes, without any request from a client. One
 * tick works in a fixed order: nights gone by, dated expiries, fills of pending orders,
 * protections, and last the margin level, so that later steps work on what earlier ones have
 * booked. The fills, protections and margin check of a tick share one contract lookup. A change is
 * booked first and then told through the feed. Between ticks the class remembers the time of the
 * last one, the nights already passed and whether a margin call stands.
 */
import { ProtoOrvoPositionCloseReason } from '../../src/protocol/generated/enums.ts';
import type { Book } from './Book.ts';
import type { Contract } from './Contract.ts';
import type { Feed } from './Feed.ts';
import { checkAccount, checkMargin, checkOpening } from './rejections.ts';
import { COMPLETED, DAY, EXPIRED, isReached, type Order, PROTECTIONS, REJECTED } from './trades.ts';
import { MARGIN_LEVELS, type Valuation, valueBook } from './valueBook.ts';

type ContractOf = (symbol: string) => Contract;

const DAY_MS = 86_400_000;
/**
 * A night begins at 21:00 UTC.
 */
const NIGHTFALL_MS = 21 * 3_600_000;

const HITS = {
  stopLoss: { text: 'By Stop Loss', reason: ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_STOP_LOSS },
  takeProfit: {
    text: 'By Take Profit',
    reason: ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_TAKE_PROFIT,
  },
};

/**
 * Gives the first nightfall strictly after `time`. From 20:59:59 that is 21:00 of the same day,
 * but from 21:00 sharp it is 21:00 of the next, so a tick that lands on a nightfall does not count
 * it again in the next tick.
 */
const nightAfter = (time: number): number =>
  (Math.floor((time - NIGHTFALL_MS) / DAY_MS) + 1) * DAY_MS + NIGHTFALL_MS;

/**
 * Sunday is 0 and Saturday is 6, and both leave 0 when divided by 6.
 */
const isWeekday = (time: number): boolean => new Date(time).getUTCDay() % 6 !== 0;

/** Does to one book what time and prices do: swaps, expiries, fills, protections, margin call and stop-out. */
export class BookKeeper {
  private readonly book: Book;
  private readonly feed: Feed;
  private lastTick: number;
  /** A clock that was set back comes by the same nights again. */
  private readonly pastNights = new Set<number>();
  private isInMarginCall = false;

  constructor(book: Book, feed: Feed) {
    this.book = book;
    this.feed = feed;
    this.lastTick = book.world.now();
  }

  /** Every night since the last tick counts, however long ago that was. Of the prices only the present do. */
  tick(): void {
    const { book } = this;
    const [since, now] = [this.lastTick, book.world.now()];
    // Moved on before the early return, so nights that pass over an empty book are not charged to
    // a position opened later.
    this.lastTick = now;
    if (book.isEmpty) {
      this.isInMarginCall = false;
      return;
    }
    for (let night = nightAfter(since); night <= now; night += DAY_MS) {
      // A weekend night carries no swap, but it still ends the day orders.
      if (!this.pastNights.has(night)) this.passNight(night, isWeekday(night));
      this.pastNights.add(night);
    }
    for (const order of book.pendingOrders) {
      // `expiryDate` is in seconds and the clock in milliseconds. The expiry is booked at its own
      // time, not at that of the tick, and before the fills, so an order whose date has passed
      // cannot be filled at the present price.
      if (order.expiryDate && order.expiryDate * 1000 <= now) this.expire(order, order.expiryDate * 1000);
    }
    const contractOf = book.contracts();
    this.fillOrders(contractOf);
    this.hitProtections(contractOf);
    this.watchMargin(contractOf);
  }

  passNight(time: number, hasSwap: boolean): void {
    const { book } = this;
    if (hasSwap && book.positions.size > 0) {
      const contractOf = book.contracts();
      for (const position of book.positions.values()) {
        book.chargeSwap(position, contractOf(position.symbol).swap(position, time));
      }
      this.feed.snapshots();
    }
    // Uses the time of the night, which may lie well before the present when several nights are
    // caught up at once.
    for (const order of book.pendingOrders) if (order.tif === DAY) this.expire(order, time);
  }

  private expire(order: Order, time: number): void {
    this.book.end(order, EXPIRED, time);
    this.feed.order(order, EXPIRED);
    this.feed.snapshots();
  }

  private fillOrders(contractOf: ContractOf): void {
    const { book, feed } = this;
    for (const order of book.pendingOrders) {
      const contract = contractOf(order.symbol);
      // In a closed market an order stays pending even if its price is reached, and is looked at
      // again in the next tick.
      if (!contract.isOpen || !isReached(order, contract.quote)) continue;
      // The first check that objects gives the reason. Margin is tested here because a pending
      // order is accepted without that test, and an order that fails is rejected for good instead
      // of waiting.
      const rejection = checkAccount(book.account) ?? checkOpening(book.account) ?? checkMargin(book, order);
      if (rejection) {
        book.reject(order, rejection.explanation);
        feed.order(order, REJECTED, rejection.texts);
        feed.snapshots();
      } else {
        // The fill takes the present quote, so after a jump in price it can differ from the price
        // in the order.
        book.open(order, contract.openingPrice(order.side));
        feed.snapshots();
        feed.order(order, COMPLETED);
      }
    }
  }

  private hitProtections(contractOf: ContractOf): void {
    const { book, feed } = this;
    for (const position of book.positions.values()) {
      const { order, symbol, side } = position;
      const contract = contractOf(symbol);
      // If both protections are reached at once, the one that comes first in PROTECTIONS closes
      // the position.
      const kind = PROTECTIONS.find((each) => order[each] && isReached(order[each], contract.quote));
      const protection = kind && order[kind];
      if (!protection || !contract.isOpen) continue;
      const { text, reason } = HITS[kind];
      // Closes at the quote of the moment and not at the price of the protection, so a gap makes
      // the loss or profit larger than planned.
      const { profit } = book.close(position, protection, { price: contract.closingPrice(side), reason });
      feed.closingOrder(protection, { order, position }, COMPLETED, { profit, reason: text });
      feed.snapshots();
    }
  }

  private watchMargin(contractOf: ContractOf): void {
    const { alertLevel1, alertLevel2, liquidation } = MARGIN_LEVELS;
    const valuation = valueBook(this.book, contractOf);
    const { level } = valuation;
    if (level >= alertLevel1) this.isInMarginCall = false;
    // The flag keeps one fall from giving a call in every tick. It is cleared at the higher
    // alertLevel1, so a level that wavers around alertLevel2 stays silent.
    if (level <= alertLevel2 && !this.isInMarginCall) {
      this.isInMarginCall = true;
      this.feed.metrics(valuation);
      this.feed.risk('marginCall', alertLevel2, level);
    }
    // With all markets closed nothing can be sold off, so no stop-out is announced either, and a
    // later tick tries again.
    if (level > liquidation || !valuation.positions.some(({ contract }) => contract.isOpen)) return;
    this.feed.risk('stopOut', liquidation, level);
    let left = valuation;
    // The book is valued anew after each closing, because that frees margin, and the loop ends as
    // soon as the level is above the limit.
    while (left.level <= liquidation && this.closeWorst(left)) left = valueBook(this.book, contractOf);
    if (left.level >= alertLevel1) this.isInMarginCall = false;
    this.feed.snapshots();
  }

  /** False when all that is left lies in closed markets. */
  private closeWorst({ positions }: Valuation): boolean {
    const { book, feed } = this;
    // Sorted by ascending profit, so the largest loss comes first.
    const [worst] = positions.filter(({ contract }) => contract.isOpen).sort((a, b) => a.profit - b.profit);
    if (!worst) return false;
    const { position, contract } = worst;
    const price = contract.closingPrice(position.side);
    const order = book.createClosingOrder(position, position.volume, price);
    const reason = ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_STOP_OUT;
    const { profit } = book.close(position, order, { price, reason });
    feed.closingOrder(order, { order: position.order, position }, COMPLETED, {
      profit,
      reason: 'By Stop Out',
      message: `#${book.account.login}:${position.symbol} to ${position.id} (POS_ADJUST)`,
    });
    return true;
  }
}
