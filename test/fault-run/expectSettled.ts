/*
 * Waits until the app's stores agree with the desk's book and the app has come to rest. Each try
 * reads the book anew and compares trades, balance and, where prices stand still, equity, before
 * it looks at the flags for loading, asking and staleness. A mismatch leads to another try, and
 * fails the test only when the time is up.
 */
import { expect, vi } from 'vitest';
import { desk } from '../startStores';
import { type FaultRun, PINNED_PRICES } from './startFaultRun';

/** A line that died unnoticed is replaced by then. */
const LONGEST_SILENCE_MS = 20_000;

type Trade = {
  symbol: string;
  volume: number;
  positionId?: string;
  orderId?: number;
  limitPrice?: number;
  stopPrice?: number;
  stopLoss?: { stopPrice?: number };
  takeProfit?: { limitPrice?: number };
};

/**
 * Gives one line for a trade, such as '161412 1 EURUSD, market, no stop loss, no take profit'.
 * With || a price of 0 reads like a missing one, so the two sides do not differ by that alone.
 */
const describe = ({
  limitPrice,
  orderId,
  positionId,
  stopLoss,
  stopPrice,
  symbol,
  takeProfit,
  volume,
}: Trade) =>
  [
    `${positionId ?? orderId} ${volume} ${symbol}`,
    limitPrice || stopPrice || 'market',
    stopLoss?.stopPrice || 'no stop loss',
    takeProfit?.limitPrice || 'no take profit',
  ].join(', ');

/** What the screens show is what the desk has, and nothing is on its way any more. */
export const expectSettled = async ({ app, getLogin, list }: FaultRun) => {
  const { accountMetricsStore, foregroundStore, portfolioStore } = app;
  await vi.waitFor(
    async () => {
      const { positions, orders, balance, equity } = await desk.readBook(getLogin());
      const shown = [...portfolioStore.positions, ...portfolioStore.orders].map(describe);
      const kept = [...positions, ...orders].map(describe);
      // Lists are compared place by place, so the app must also show the trades in the desk's
      // order.
      expect(shown, `Shown: ${shown.join('; ')}. At the desk: ${kept.join('; ')}`).toEqual(kept);
      expect(accountMetricsStore.activeBalance, 'balance').toBe(balance);
      // Where a price moves by itself, the two are of different moments.
      if (positions.every(({ symbol }) => symbol in PINNED_PRICES))
        expect(accountMetricsStore.activeEquity, 'equity').toBe(equity);
      // Compared as one object, so that a failure shows every flag that is still up.
      expect({
        isLoading: list.isLoading,
        hasError: list.hasError,
        isAsking: list.portfolio.confirmation.isModalShowing,
        isPlacingOrder: foregroundStore.orderPlacementStore.isPlacingOrder,
        isPortfolioStale: portfolioStore.isStale,
        areFiguresStale: accountMetricsStore.isAccountMetricsStale,
      }).toEqual({
        isLoading: false,
        hasError: false,
        isAsking: false,
        isPlacingOrder: false,
        isPortfolioStale: false,
        areFiguresStale: false,
      });
    },
    { timeout: LONGEST_SILENCE_MS, interval: 100 },
  );
};
