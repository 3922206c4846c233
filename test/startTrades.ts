import { onTestFinished } from 'vitest';
import { NewOrderSender } from '#/features/trading/stores/NewOrderSender';
import { settleTradeCalls } from '#/features/trading/stores/settleTradeCalls';
import type { Toast } from '#/toasts/logic/toastOptions';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { BUY, GTC, MARKET } from '../sandbox/desk/trades';
import { startPortfolio, until } from './startPortfolio';

export const ORDER = { symbol: 'EURUSD', side: BUY, volume: 0.3, type: MARKET, tif: GTC } as const;
export const MINUTE = 60_000;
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
  await until(() => !stores.symbolListStore.isEmpty);
  const told: string[] = [];
  class Host extends ToastControllerStore {
    override show(toast: Toast): void {
      const text = [toast.title, toast.description].filter(Boolean).join(' | ');
      told.push(text.replace(/(?<![.\d])\d{4,}/g, '…'));
      super.show(toast);
    }
  }
  const host = new Host();
  onTestFinished(app.toastStore.onMounted(host));
  const sender = new NewOrderSender(stores, { name: 'Test' });
  const client = app.networkStore.connectorHttpClient;
  const change = (send: (accountId: string) => Promise<unknown>) =>
    settleTradeCalls(stores, [{ send, isOutstanding: () => false }], { failure: { title: 'Failed' } });
  const position = app.portfolioStore.positions[0]!;
  const order = app.portfolioStore.orders[0]!;
  const { positionId } = position;
  const close = (volume: number | 'whole') =>
    change((accountId) =>
      client.closePosition({ accountId, positionId, symbol: 'EURUSD', side: BUY, volume }),
    );
  const isInDoubt = () => host.toasts.some(({ title }) => title?.includes(DOUBT));
  return { ...started, host, told, sender, client, change, close, position, order, isInDoubt };
};
