import type { Book } from './Book.ts';
import type { Contract } from './Contract.ts';
import type { Cents } from './money.ts';
import { BUY, type Order, type Position } from './trades.ts';

/** Equity over used margin: where the warning begins, the margin call, and the stop-out. */
export const MARGIN_LEVELS = { alertLevel1: 1.5, alertLevel2: 1, liquidation: 0.5 };

export type Valuation = {
  positions: { position: Position; contract: Contract; profit: Cents; margin: Cents }[];
  unrealized: Cents;
  equity: Cents;
  usedMargin: Cents;
  freeMargin: Cents;
  /** Without a position there is no end to it. */
  level: number;
  /** How much more margin would be used once this order is filled. */
  marginAddedBy: (order: Pick<Order, 'symbol' | 'side' | 'volume'>) => Cents;
};

/** What a book is worth at the present prices. */
export const valueBook = (book: Book, contractOf = book.contracts()): Valuation => {
  const sides = new Map<string, { long: Cents; short: Cents }>();
  let unrealized = 0;
  const positions = [...book.positions.values()].map((position) => {
    const contract = contractOf(position.symbol);
    const profit = contract.profit(position);
    const margin = contract.margin(position.volume);
    const sums = sides.get(position.symbol) ?? { long: 0, short: 0 };
    sides.set(position.symbol, sums);
    sums[position.side === BUY ? 'long' : 'short'] += margin;
    unrealized += profit;
    return { position, contract, profit, margin };
  });
  let usedMargin = 0;
  for (const [symbol, { long, short }] of sides) usedMargin += contractOf(symbol).hedgedMargin(long, short);
  const equity = book.balance + unrealized;
  return {
    positions,
    unrealized,
    equity,
    usedMargin,
    freeMargin: equity - usedMargin,
    level: usedMargin > 0 ? equity / usedMargin : Number.POSITIVE_INFINITY,
    marginAddedBy: ({ symbol, side, volume }) => {
      const contract = contractOf(symbol);
      const before = sides.get(symbol) ?? { long: 0, short: 0 };
      const after = { ...before };
      after[side === BUY ? 'long' : 'short'] += contract.margin(volume);
      return (
        contract.hedgedMargin(after.long, after.short) - contract.hedgedMargin(before.long, before.short)
      );
    },
  };
};
