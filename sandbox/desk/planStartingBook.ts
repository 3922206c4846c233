/*
 * Decides what a book holds when Desk first opens it, and returns that as a plan for fillBook. One
 * login gets a full book from the tables below, with prices and times worked out from the market
 * and the clock. Other accounts get their balance, and those with the bafin licence a taxed
 * history too. The book is still empty at this point, and serves for looking up the account, the
 * contracts and the time.
 */
import type { Book } from './Book.ts';
import type { BookPlan, PlannedOrder, PlannedPosition } from './BookPlan.ts';
import { inventHistory } from './inventTrades.ts';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** On gains, with the solidarity surcharge. */
const GERMAN_TAX = 0.26375;

/** Prices here are in per cent above or below the market, so that the book looks alike on any day. */
type Relative<Trade> = Trade & { hoursAgo: number };

/**
 * Only prices are per cent. Volume is in lots and swap is an amount of money. A sell with a
 * negative openPrice was opened below the market, and so stands at a loss.
 */
const POSITIONS: readonly Relative<PlannedPosition>[] = [
  { symbol: 'AAPL', side: 'buy', volume: 10, openPrice: -4.2, swap: -4.31, hoursAgo: 216 },
  {
    symbol: 'EURUSD',
    side: 'buy',
    volume: 0.2,
    openPrice: -0.62,
    stopLoss: -3,
    takeProfit: 4,
    swap: -8.25,
    hoursAgo: 122,
  },
  { symbol: 'BTCUSD', side: 'buy', volume: 0.01, openPrice: -5.5, takeProfit: 25, swap: -0.84, hoursAgo: 98 },
  { symbol: 'XAUUSD', side: 'buy', volume: 0.02, openPrice: -1.4, stopLoss: -8, swap: -4.2, hoursAgo: 75 },
  { symbol: 'EURUSD', side: 'buy', volume: 0.1, openPrice: 0.41, swap: -1.65, hoursAgo: 51 },
  { symbol: 'ETHUSD', side: 'sell', volume: 0.2, openPrice: -4.4, stopLoss: 25, swap: 0.06, hoursAgo: 44 },
  { symbol: 'US500.247', side: 'buy', volume: 0.5, openPrice: -1.1, swap: -0.6, hoursAgo: 27 },
  { symbol: 'USDJPY', side: 'sell', volume: 0.1, openPrice: -0.52, hoursAgo: 6 },
  { symbol: 'EURUSD', side: 'sell', volume: 0.1, openPrice: 0.33, hoursAgo: 3 },
];

/**
 * planMainAccount picks rows by their index, for the order that expires and for the unfilled ones.
 * Moving a row, or inserting one before the end, changes which orders those are.
 */
const ORDERS: readonly Relative<PlannedOrder>[] = [
  {
    symbol: 'GBPUSD',
    side: 'buy',
    type: 'limit',
    volume: 0.1,
    price: -2.5,
    stopLoss: -4,
    takeProfit: 1,
    hoursAgo: 49,
  },
  { symbol: 'XAUUSD', side: 'buy', type: 'limit', volume: 0.02, price: -5, hoursAgo: 26 },
  { symbol: 'XAUUSD', side: 'buy', type: 'stop', volume: 0.01, price: 6, stopLoss: 3, hoursAgo: 25 },
  { symbol: 'BTCUSD', side: 'sell', type: 'stop', volume: 0.01, price: -15, hoursAgo: 2 },
];

const planMainAccount = (book: Book): Omit<BookPlan, 'balance'> => {
  // From the full hour, so that sandboxes which start moments apart have the same book.
  const hour = Math.floor(book.world.now() / HOUR) * HOUR;
  const toText = (time: number) => new Date(time).toISOString();
  // Turns per cent into prices: at a market of 200, an openPrice of -4.2 becomes 191.6. A price
  // field with another name has to join the list in the filter, or its per cent would pass as a
  // price.
  const place = <Trade extends PlannedPosition | PlannedOrder>({ hoursAgo, ...trade }: Relative<Trade>) => {
    const { instrument } = book.contract(trade.symbol);
    const { schedule } = instrument.terms;
    const market = instrument.price(schedule.lastOpen(hour));
    const prices = Object.entries(trade)
      .filter(([name]) => ['openPrice', 'price', 'stopLoss', 'takeProfit'].includes(name))
      .map(([name, percent]) => [name, market * (1 + Number(percent) / 100)]);
    // Some minutes earlier, and not the same for all.
    const time = toText(schedule.lastOpen(hour - hoursAgo * HOUR) - (1 + (hoursAgo % 47)) * 61_000);
    // Sets both names for the time, because fillBook reads openTime from a position and time from
    // an order.
    return { ...trade, ...Object.fromEntries(prices), time, openTime: time } as Trade;
  };
  // Reuses a row at another age. Its prices still come from the present market, not from the
  // market of that time.
  const unfilled = (index: number, hoursAgo: number) => place({ ...ORDERS[index]!, hoursAgo });
  return {
    positions: POSITIONS.map(place),
    orders: ORDERS.map(place).map((order, index) =>
      index === 0 ? { ...order, expires: toText(hour + 14 * DAY) } : order,
    ),
    history: inventHistory(book, 45),
    unfilledOrders: [
      { ...unfilled(1, 410), end: 'expired', expires: toText(hour - 12 * DAY) },
      { ...unfilled(3, 190), end: 'rejected', volume: 2 },
      { ...unfilled(0, 70), end: 'canceled' },
    ],
  };
};

/** What an account holds when the sandbox starts: for most, only their money. */
export const planStartingBook = (book: Book): BookPlan => {
  const { login, licence, balance = 0 } = book.account;
  if (login === '5001') return { balance, ...planMainAccount(book) };
  // The history does not change the balance an account ends up with, as fillBook shifts the start
  // to make up for it.
  return { balance, history: licence === 'bafin' ? inventHistory(book, 12, GERMAN_TAX) : [] };
};
