/*
 * Values the book once and builds the account, positions and orders from that single valuation, so
 * the figures agree with each other. The closed positions and past orders are passed on as the
 * book holds them.
 */
import type { Book } from './Book.ts';
import { fromCents } from './money.ts';
import { describeAccount, describePortfolio } from './snapshots.ts';
import { valueBook } from './valueBook.ts';

/** All of a book, in the records of the connector's protocol. */
export const reportBook = (book: Book) => {
  const valuation = valueBook(book);
  const { positions, orders } = describePortfolio(book, valuation);
  return {
    ...describeAccount(book, valuation),
    currency: book.account.currency,
    start: fromCents(book.start),
    deposits: fromCents(book.deposits),
    positions,
    orders,
    history: { positions: book.closedPositions, orders: book.allOrders },
  };
};
