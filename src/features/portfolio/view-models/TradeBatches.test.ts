/*
 * Runs a batch of each kind against a fake store, checking that the end is reported only after the
 * lists are refreshed and that a retired model sends nothing.
 */
import { expect, it, vi } from 'vitest';
import type { PortfolioDependencies } from './PortfolioDependencies';
import { TradeBatches } from './TradeBatches';

it.each(['close', 'cancel'] as const)(
  'a batch to %s is busy until the lists show it, and none leaves for the next account',
  async (kind) => {
    const trade = { positionId: '1', orderId: 1, symbol: 'EURUSD' } as never;
    const portfolioStore = {
      positions: [trade],
      orders: [trade],
      isStale: false,
      // Empties both lists, as a server would report them after the trade has gone.
      refresh: async () => Object.assign(portfolioStore, { positions: [], orders: [] }),
    };
    const send = vi.fn(async () => {});
    const connectorHttpClient = { closePosition: send, cancelOrder: send };
    const stores = {
      portfolioStore,
      isRetired: false,
      networkStore: { connectorHttpClient },
      activeTradingAccountStore: { activeAccount: undefined, requestAccountId: '1' },
      toastStore: { hide: () => {} },
    } as unknown as PortfolioDependencies;
    let left: number | undefined;
    const onEnd = () => {
      // Counts what is listed at the moment the batch ends; anything above 0 means it ended too
      // early.
      left = portfolioStore.positions.length + portfolioStore.orders.length;
    };
    const batches = new TradeBatches(stores, { onEnd });
    await batches[kind]([trade], { title: 'Failed' });
    expect(left).toBe(0);
    Object.assign(stores, { isRetired: true });
    await batches[kind]([trade], { title: 'Failed' });
    // The one call is the first batch's. The second stopped at the retired flag.
    expect(send).toHaveBeenCalledTimes(1);
  },
);
