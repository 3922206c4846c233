/*
 * Makes up positions, orders and finished trades as plans, which fillBook can book. Nothing is
 * booked here: the book is asked for its account, its clock and its contracts. The three inventors
 * get symbol, side and volume from pick, then add their own prices and times. Choices come from
 * noise over the login, a word and the index instead of a random source, so an account gets the
 * same choices again, while prices and times follow the clock.
 */
import { isSpreadBet } from '../people/accounts.ts';
import { hashText, noise } from '../world/noise.ts';
import { SPREAD_BET_MARK } from '../world/spreadBets.ts';
import type { Book } from './Book.ts';
import type { FinishedPosition, PlannedOrder, PlannedPosition } from './BookPlan.ts';
import { fromCents, roundLots } from './money.ts';
import { BUY, SELL } from './trades.ts';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
/** Less than the three months for which clients ask. */
const HISTORY_MS = 80 * DAY;

/** Each with a size of some thousand dollars. */
const SYMBOLS = Object.entries({
  EURUSD: 0.1,
  XAUUSD: 0.02,
  US500: 1,
  BTCUSD: 0.02,
  GBPUSD: 0.1,
  AAPL: 10,
  USDJPY: 0.1,
  DE40: 0.2,
  WTI: 0.5,
  ETHUSD: 0.5,
  AUDUSD: 0.1,
  US100: 0.2,
  NVDA: 10,
  EURGBP: 0.1,
  XAGUSD: 0.01,
  UK100: 0.5,
  USDCAD: 0.1,
  GBPJPY: 0.05,
  USDCHF: 0.1,
  BRENT: 0.5,
});

const toText = (time: number): string => new Date(time).toISOString();

/** The same trade for the same index, with numbers from -1 to 1 for what else is to be chosen. */
const pick = (book: Book, index: number) => {
  const [name, size] = SYMBOLS[index % SYMBOLS.length]!;
  // The word keeps the choices of one trade apart. Using a word twice for the same index would tie
  // two choices together.
  const chance = (what: string) => noise(hashText(`${book.account.login} ${what}`), index);
  const contract = book.contract(isSpreadBet(book.account) ? `${name}${SPREAD_BET_MARK}` : name);
  const side = chance('side') > -0.2 ? 'buy' : 'sell';
  // One to three times the size, and four only if chance gives exactly 1. For 0.1 lots and a
  // chance of 0.5 it is 3 * 0.1, which roundLots brings from 0.30000000000000004 to 0.3.
  const volume = roundLots(size * (1 + Math.floor(1.5 * (1 + chance('volume')))));
  const trade = { symbol: contract.instrument.name, side, volume } as const;
  return { contract, chance, trade, sign: side === 'buy' ? 1 : -1 };
};

/** Opened near the present price. Every third has protections, too far away to be hit soon. */
export const inventPositions = (book: Book, count: number): PlannedPosition[] =>
  Array.from({ length: count }, (_, index) => {
    const { contract, chance, trade, sign } = pick(book, index);
    const { bid } = contract.quote;
    // Prices lie within 0.4 per cent of the bid, and the last position is 7 minutes old. The sign
    // mirrors the protections: at a bid of 200 a buy gets 180 and 230, a sell 220 and 170.
    return {
      ...trade,
      openPrice: bid * (1 + 0.004 * chance('price')),
      openTime: toText(book.world.now() - (count - index) * 7 * MINUTE),
      ...(index % 3 === 2 && { stopLoss: bid * (1 - 0.1 * sign), takeProfit: bid * (1 + 0.15 * sign) }),
    };
  });

/** Too far from the market to be filled soon. */
export const inventOrders = (book: Book, count: number): PlannedOrder[] =>
  Array.from({ length: count }, (_, index) => {
    const { contract, chance, trade, sign } = pick(book, index);
    const type = index % 3 === 2 ? 'stop' : 'limit';
    // From 5 to 11 per cent away, on the side where the order has to wait. With a chance of 0 and
    // a bid of 100, a buy limit stands at 92 and a buy stop at 108.
    const distance = (0.08 + 0.03 * chance('price')) * (type === 'stop' ? sign : -sign);
    const time = toText(book.world.now() - (count - index) * 7 * MINUTE);
    return { ...trade, type, price: contract.quote.bid * (1 + distance), time };
  });

/** Dealt at the prices that the charts show, the oldest first, and more of them lately. */
export const inventHistory = (book: Book, count: number, taxRate = 0): FinishedPosition[] =>
  Array.from({ length: count }, (_, index): FinishedPosition => {
    const { contract, chance, trade, sign } = pick(book, index);
    const { instrument } = contract;
    const inSession = (time: number) => instrument.terms.schedule.lastOpen(time) - MINUTE;
    // Squaring crowds the trades towards now. Of 45, the first is about 76 days old, the middle
    // one 19 days, and the last one hour. Moving times into the session can upset this order,
    // hence the sort at the end.
    const age = HOUR + HISTORY_MS * ((count - 1 - index) / count) ** 2;
    const closeTime = inSession(Math.floor(book.world.now() / HOUR) * HOUR - age);
    const openTime = inSession(closeTime - (20 + 19 * chance('duration')) * HOUR);
    const [openPrice, closePrice] = [instrument.price(openTime), instrument.price(closeTime)];
    const position = { side: sign > 0 ? BUY : SELL, volume: trade.volume, openPrice };
    const profit = contract.profit(position, closePrice);
    // Chosen from the result, so that a takeProfit never closes at a loss. A profit of zero counts
    // as stopLoss.
    const protection = profit > 0 ? 'takeProfit' : 'stopLoss';
    // Compares UTC days: from 23:00 to 01:00 is overnight, from 01:00 to 23:00 is not.
    const isOvernight = Math.floor(openTime / DAY) < Math.floor(closeTime / DAY);
    // The withdrawal is the tax as a negative amount: a profit of 20000 cents at 0.26375 gives
    // -52.75. Subtracting from 0 avoids a negative zero when there is no tax.
    return {
      ...trade,
      openPrice,
      closePrice,
      openTime: toText(openTime),
      closeTime: toText(closeTime),
      closedBy: index % 3 === 1 ? protection : 'user',
      swap: isOvernight ? fromCents(contract.swap(position, openTime)) : 0,
      withdrawal: fromCents(0 - Math.round(Math.max(profit, 0) * taxRate)),
    };
  }).sort((a, b) => Date.parse(a.closeTime ?? '') - Date.parse(b.closeTime ?? ''));
