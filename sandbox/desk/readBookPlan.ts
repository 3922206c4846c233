/*
 * Turns the loosely typed request for a book into a plan, or throws a bad-request error that names
 * the first thing found wrong. The tables of fields say what each kind of record may hold, and one
 * checker applies them first to the request itself and then to each record of a given list. Where
 * the request gives a count, or nothing, in place of a list, the matching inventor is called with
 * that count instead. Accepted records go into the plan as they came, so their times are still
 * text.
 */
import type { Book } from './Book.ts';
import type { BookPlan } from './BookPlan.ts';
import { inventHistory, inventOrders, inventPositions } from './inventTrades.ts';
import { badRequest } from './readOrder.ts';

type Field = { expected: string; accepts: (value: unknown) => boolean; isRequired?: boolean };

/**
 * Bounds a count, not the length of a given list. 5000 itself still passes and 5001 is refused.
 */
const MOST_TRADES = 5000;
/** Leaves invented positions room to move. */
const COMFORTABLE_LEVEL = 5;

/**
 * Copies the field instead of marking it, because `positive` is shared: it has to stay optional
 * for a stop loss while the volume demands it.
 */
const required = (field: Field): Field => ({ ...field, isRequired: true });
const oneOf = (...words: string[]): Field => ({
  expected: `one of ${words.join(', ')}`,
  // The cast only satisfies the compiler. The comparison is strict, so "Buy" or 1 does not pass
  // for "buy".
  accepts: (value) => words.includes(value as string),
});
const amount: Field = { expected: 'a number', accepts: Number.isFinite };
const positive: Field = {
  expected: 'a number above 0',
  accepts: (value) => Number.isFinite(value) && (value as number) > 0,
};
const time: Field = {
  expected: 'a time such as "2026-03-11T15:00:00Z"',
  // Only text passes, so a Unix time given as a number is refused even though it names a moment.
  accepts: (value) => typeof value === 'string' && !Number.isNaN(Date.parse(value)),
};
const list: Field = {
  expected: `a list of records, or a count up to ${MOST_TRADES}`,
  accepts: (value) =>
    Array.isArray(value) || (Number.isInteger(value) && Number(value) >= 0 && Number(value) <= MOST_TRADES),
};

const TRADE = {
  symbol: required({ expected: 'a name', accepts: (value) => typeof value === 'string' }),
  side: required(oneOf('buy', 'sell')),
  volume: required(positive),
  stopLoss: positive,
  takeProfit: positive,
};
const POSITION = { ...TRADE, openPrice: positive, openTime: time, swap: amount };
const ORDER = {
  ...TRADE,
  type: required(oneOf('limit', 'stop')),
  price: required(positive),
  time,
  expires: {
    expected: `"day" or ${time.expected}`,
    // "day" is compared first because it is no date that could be parsed.
    accepts: (value) => value === 'day' || time.accepts(value),
  },
} satisfies Record<string, Field>;
const FINISHED = {
  ...POSITION,
  closePrice: required(positive),
  closeTime: time,
  closedBy: oneOf('user', 'stopLoss', 'takeProfit', 'stopOut'),
  withdrawal: amount,
};

/**
 * Returns the same object that it was given, not a copy. `where` opens each message, so that an
 * error inside a list points to its record.
 */
const check = (input: unknown, fields: Record<string, Field>, where: string): Record<string, unknown> => {
  if (typeof input !== 'object' || input === null || Array.isArray(input)) {
    throw badRequest(`${where} must be a JSON object`);
  }
  const record = input as Record<string, unknown>;
  // Looks at own names only, so "toString" is not taken for a field merely because objects inherit
  // it.
  const unknown = Object.keys(record).find((name) => !Object.hasOwn(fields, name));
  if (unknown) throw badRequest(`${where} has no "${unknown}", only ${Object.keys(fields).join(', ')}`);
  for (const [name, { expected, accepts, isRequired }] of Object.entries(fields)) {
    // An absent field is wrong only if it is required, while a present one has to pass its test.
    // null counts as present: a `swap` of null is refused, a missing one is fine.
    if (record[name] === undefined ? isRequired : !accepts(record[name])) {
      throw badRequest(`${where}: "${name}" must be ${expected}`);
    }
  }
  return record;
};

/** The book that a developer asks for. Throws what is wrong with the request. */
export const readBookPlan = (input: unknown, book: Book, presentBalance: number): BookPlan => {
  const wanted = check(input, { balance: amount, positions: list, orders: list, history: list }, 'The book');
  const read = <Trade>(
    name: string,
    fields: Record<string, Field>,
    invent: (book: Book, count: number) => Trade[],
  ): Trade[] => {
    // A missing list becomes a count of 0, so the inventor is still called, with nothing to
    // invent.
    const value = wanted[name] ?? 0;
    if (!Array.isArray(value)) return invent(book, value as number);
    return value.map((record, index) => check(record, fields, `${name}[${index}]`) as Trade);
  };
  // Only positions that are asked for by count, without a balance, set a least level. With a given
  // balance or a list of positions it stays undefined. A count of 0 is a number too and sets it.
  const needsFunds = wanted.balance === undefined && typeof wanted.positions === 'number';
  return {
    balance: (wanted.balance as number | undefined) ?? presentBalance,
    leastLevel: needsFunds ? COMFORTABLE_LEVEL : undefined,
    positions: read('positions', POSITION, inventPositions),
    orders: read('orders', ORDER, inventOrders),
    history: read('history', FINISHED, inventHistory),
  };
};
