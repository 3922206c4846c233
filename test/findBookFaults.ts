/*
 * Recomputes what a trading book should show and returns a sentence for each disagreement. The
 * money totals come first, then the lots per symbol, then the ties between orders and their
 * holders, and at last the ids. Amounts to be compared pass through `sum`, which turns them into
 * whole hundredths before adding, so `compare` can test for exact equality and divides by 100 just
 * for its message.
 */
import type { DeskReport } from '../sandbox/routes/dealing.ts';
import { ProtoOrvoOrderStatus } from '../src/protocol/generated/enums.ts';

const { ORDER_STATUS_COMPLETED, ORDER_STATUS_WORKING } = ProtoOrvoOrderStatus;

/** In hundredths, the smallest step of money and of sizes. */
const sum = (values: readonly number[]): number =>
  values.reduce((total, value) => total + Math.round(value * 100), 0);

/** What does not add up in a book of the sandbox, reckoned from its records alone. Empty when all is well. */
export const findBookFaults = (
  book: Omit<DeskReport, 'events' | 'ledger' | 'oneClickTradingEnabled'>,
): string[] => {
  const { positions, orders, history } = book;
  const faults: string[] = [];
  const compare = (name: string, found: number, expected: number) => {
    if (found !== expected) faults.push(`${name}: ${found / 100} in place of ${expected / 100}`);
  };
  const all = [...positions, ...history.positions];
  // Commission and swap of open positions count against the balance too, while their profit counts
  // towards equity alone.
  const fees = all.flatMap(({ commission, swap }) => [commission, swap]);
  const realised = history.positions.map(({ profit = 0 }) => profit);
  const unrealised = positions.map(({ profit = 0 }) => profit);
  compare('Balance', sum([book.balance]), sum([book.start, book.deposits, ...realised, ...fees]));
  compare('Equity', sum([book.equity]), sum([book.balance, ...unrealised]));
  compare('Total profit', sum([book.totalPl]), sum([...realised, ...unrealised]));
  compare('Free margin', sum([book.freeMargin]), sum([book.equity, -book.usedMargin]));
  for (const amount of [book.balance, ...fees, ...realised, ...unrealised]) {
    // 0.1 + 0.2 gives 0.30000000000000004, which differs from 0.3 and is reported here, although
    // `sum` would have rounded it away.
    if (amount !== Number(amount.toFixed(2))) faults.push(`${amount} is no whole number of cents`);
  }

  const opening = history.orders.filter(
    ({ status, positionEffect }) => status === ORDER_STATUS_COMPLETED && positionEffect === 'OPEN',
  );
  // The names come from both sides, so a symbol with positions but no opening order is compared
  // with 0 lots.
  for (const name of new Set([...all, ...opening].map(({ symbol }) => symbol))) {
    const lots = (trades: readonly { symbol: string; volume: number }[]) =>
      sum(trades.filter(({ symbol }) => symbol === name).map(({ volume }) => volume));
    compare(`Lots of ${name}`, lots(all), lots(opening));
  }
  for (const { positionId, volume } of all)
    if (!(volume > 0)) faults.push(`Position ${positionId} has no lots`);

  const protections = [...positions, ...orders].flatMap(({ stopLoss, takeProfit }) => [stopLoss, takeProfit]);
  const held = new Set([...orders, ...protections].map((order) => order?.orderId));
  for (const { orderId, status } of history.orders) {
    if (held.has(orderId) === (status === ORDER_STATUS_WORKING)) continue;
    faults.push(
      `Order ${orderId} ${held.has(orderId) ? 'has ended and is still held' : 'works without a parent'}`,
    );
  }
  // Position ids are turned into numbers, because a Set would take '7' and 7 for two different
  // ids.
  const ids = [
    ...history.orders.map(({ orderId }) => orderId),
    ...all.map(({ positionId }) => Number(positionId)),
  ];
  if (new Set(ids).size < ids.length) faults.push('An id is given twice');
  return faults;
};
