/*
 * Opens a book in the sandbox twice, first with the positions held and then with one more trade,
 * and expects the app's estimate for that trade to equal the growth in used margin. The estimate
 * is given only figures of the first book, as they stand before the trade. The positions of the
 * second book then serve to check that their hedged margin adds up to the margin the desk reports.
 */
import { expect, test } from 'vitest';
import { Book } from '../../../../sandbox/desk/Book';
import type { PlannedPosition } from '../../../../sandbox/desk/BookPlan';
import { fillBook } from '../../../../sandbox/desk/fillBook';
import { reportBook } from '../../../../sandbox/desk/reportBook';
import { BUY, SELL } from '../../../../sandbox/desk/trades';
import { People } from '../../../../sandbox/people/People';
import { World } from '../../../../sandbox/world/World';
import { getEstMarginCalculations } from './getEstMarginCalculations';
import { calculateHedgedMargin, getExistingHedgedShortLongMargin } from './hedgedMargin';

// The app and the sandbox's desk share no arithmetic, so each checks the other.

const now = Date.now();
/**
 * The clock stands still, so both books of a row and the terms of the instrument belong to the
 * same moment.
 */
const world = new World({ instruments: 0, seed: 1, now: () => now });
const accounts = new People().all.flatMap((person) => person.accounts);

/** The desk rounds the margin of each position to the cent. */
const expectSameMoney = (actual: number, expected: number) =>
  expect(Math.abs(actual - expected)).toBeLessThan(0.015);

// Each row ends with the signed lots held and those of the new trade. Selling 20 against buys of
// 70 and 5 stays inside the hedge, while buying 80 against a sale of 3 and a buy of 1 makes the
// long side the larger one.
test.each([
  ['within the first tier', '5001', 'EURUSD', [], 1],
  ['through all tiers, in a foreign currency', '5051', 'AAPL', [], -6000],
  ['beside a position of the same side', '5001', 'USDJPY', [40], 60],
  ['as a part of a hedge', '5001', 'EURUSD', [70, 5], -20],
  ['beyond a hedge', '5051', 'XAUUSD', [-3, 1], 80],
  ['as a bet', '5002', 'GBPUSD_SB', [-10], 75],
])('the estimate is what the desk takes %s', (_, login, symbol, held, lots) => {
  const account = accounts.find((each) => each.login === login)!;
  /** A sale is negative. */
  const openBook = (sizes: number[]) => {
    // Each book numbers from 1 again, so the two do not depend on each other.
    let id = 0;
    const book = new Book(account, world, () => ++id);
    const positions = sizes.map(
      (size): PlannedPosition => ({ symbol, side: size > 0 ? 'buy' : 'sell', volume: Math.abs(size) }),
    );
    fillBook(book, { balance: 1e7, positions });
    return { ...reportBook(book), contract: book.contract(symbol) };
  };
  const [before, after] = [openBook(held), openBook([...held, lots])];
  const { instrument, quote, rate } = before.contract;
  const { lotSize, hedgedMarginMultiplier, marginRate } = instrument.describe(now);

  const { marginRequired } = getEstMarginCalculations(
    before.freeMargin,
    lotSize,
    rate,
    hedgedMarginMultiplier,
    marginRate?.tiers,
    (quote.bid + quote.ask) / 2,
    Math.abs(lots),
    lots > 0 ? BUY : SELL,
    symbol,
    before.positions,
  );
  expectSameMoney(marginRequired, after.usedMargin - before.usedMargin);

  const { shortMargin, longMargin } = getExistingHedgedShortLongMargin(after.positions, symbol);
  expectSameMoney(
    calculateHedgedMargin(shortMargin, longMargin, hedgedMarginMultiplier).toNumber(),
    after.usedMargin,
  );
});
