/*
 * Seeds a portfolio with one open position, one pending order and one closed trade, then hands
 * tests the means to change them and to see what the user is told. Tests call `startTrades` first
 * and pass its result on to the helpers that change the pending order. Trade calls go through
 * `settleTradeCalls`, while a toast host collects the messages shown. The helpers for the line set
 * or clear faults and then wait on `wsState`, which the app shares.
 */
import { onTestFinished } from 'vitest';
import { NewOrderSender } from '#/features/trading/stores/NewOrderSender';
import { settleTradeCalls } from '#/features/trading/stores/settleTradeCalls';
import { wsState } from '#/network/connector/wsState';
import type { Toast } from '#/toasts/logic/toastOptions';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { BUY, GTC, MARKET } from '../sandbox/desk/trades';
import { startPortfolio, until } from './startPortfolio';
import { clearFaults, desk, setFaults } from './startStores';

export const ORDER = { symbol: 'EURUSD', side: BUY, volume: 0.3, type: MARKET, tif: GTC } as const;
export const MINUTE = 60_000;
/** What the next order meets. */
export const REJECTION = { rejectNextOrder: { rejectReason: 'Error code: 104' } };
const DOUBT = 'We could not confirm your request';

/** Ann's trades, the calls that change them, and all that she is told. Needs `withSandbox`. */
export const startTrades = async () => {
  const started = await startPortfolio({
    positions: [{ symbol: 'EURUSD', side: 'buy', volume: 2, openPrice: 1.09, stopLoss: 1.05 }],
    orders: [{ symbol: 'GBPUSD', side: 'buy', type: 'limit', volume: 0.5, price: 1.29 }],
    history: [
      {
        symbol: 'AUDUSD',
        side: 'buy',
        volume: 1,
        openPrice: 0.6,
        closePrice: 0.61,
        closedBy: 'takeProfit',
        closeTime: new Date(Date.now() - 5 * MINUTE).toISOString(),
      },
    ],
  });
  const { app, stores } = started;
  await stores.symbolListStore.initializer.start();
  // The wait makes sure that symbols are there before any trade is sent, whatever `start` has done
  // by the time it resolves.
  await until(() => !stores.symbolListStore.isEmpty);
  const told: string[] = [];
  class Host extends ToastControllerStore {
    override show(toast: Toast): void {
      const text = [toast.title, toast.description].filter(Boolean).join(' | ');
      // Masks whole numbers of four or more digits, so that texts can be compared between runs:
      // "Order 123456" becomes "Order …". The lookbehind spares decimals, so 1.28000 stays as it
      // is.
      told.push(text.replace(/(?<![.\d])\d{4,}/g, '…'));
      super.show(toast);
    }
  }
  const host = new Host();
  // `onMounted` runs at once, and what it returns runs when the test ends. `startTrades` must
  // therefore be called within a running test.
  onTestFinished(app.toastStore.onMounted(host));
  const sender = new NewOrderSender(stores, { name: 'Test' });
  const client = app.networkStore.connectorHttpClient;
  const change = (send: (accountId: string) => Promise<unknown>) =>
    settleTradeCalls(stores, [{ send, isOutstanding: () => false }], { failure: { title: 'Failed' } });
  const position = app.portfolioStore.positions[0]!;
  const order = app.portfolioStore.orders[0]!;
  // Read once, so `close` keeps aiming at the seeded position even if the list changes later.
  const { positionId } = position;
  const close = (volume: number | 'whole') =>
    change((accountId) =>
      client.closePosition({ accountId, positionId, symbol: 'EURUSD', side: BUY, volume }),
    );
  // Looks at the toasts the host holds at that moment, whereas `told` only grows.
  const isInDoubt = () => host.toasts.some(({ title }) => title?.includes(DOUBT));
  return { ...started, host, told, sender, client, change, close, position, order, isInDoubt };
};

export type Started = Awaited<ReturnType<typeof startTrades>>;

/** What to send so that the pending order has another price. */
export const changeOrder = (
  { order: { orderCode, symbol, side, type, tif, volume } }: Started,
  limitPrice: number,
) => ({ order: { orderCode, symbol, side, type, tif, volume, limitPrice } });

/** Changes that price, as the user would. */
export const changePrice = (started: Started): Promise<unknown> =>
  started.change((accountId) => started.client.modifyOrder({ accountId, ...changeOrder(started, 1.28) }));

/** What the desk did with each call. */
export const readOutcomes = async () => (await desk.readBook()).ledger.map(({ outcome }) => outcome);

export const loseLine = async (faults: object = {}): Promise<void> => {
  // The two flags follow the spread, so `faults` can add to them but not switch them off.
  await setFaults({ ...faults, dropSockets: true, refuseSockets: true });
  await until(() => !wsState.isConnected);
};

export const regainLine = async (): Promise<void> => {
  // Must come before the wait, as no socket can connect while they are refused.
  await clearFaults();
  await until(() => wsState.isConnected);
};

export const rest = (ms: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));
