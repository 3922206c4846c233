import { runInAction, when } from 'mobx';
import { expect, it, vi } from 'vitest';
import { getNotificationType } from '#/features/notifications/logic/getNotificationType';
import { notificationState } from '#/features/notifications/stores/notificationState';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import { wsState } from '#/network/connector/wsState';
import type { ProtoOrvoOrder } from '#/protocol/generated/orders';
import type { Toast } from '#/toasts/logic/toastOptions';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { BUY, GTC, LIMIT, MARKET, SELL, STOP } from '../../sandbox/desk/trades';
import { desk, setFaults, signIn, startStores, withSandbox } from '../../test/startStores';
import type { RootStore } from './RootStore';

withSandbox();

const accountId = 'default:5001';
const euro = { accountId, symbol: 'EURUSD', side: BUY, tif: GTC };

type Plan = { balance?: number; stopLoss?: number; takeProfit?: number };

/** Ann holds a position with a stop loss and waits with an order for the day. Toasts call them #P and #O. */
const setBook = async (app: RootStore, { balance = 100_000, ...protections }: Plan = { stopLoss: 1.05 }) => {
  await Promise.all([desk.pinPrice('EURUSD', 1.1, 1.1001), desk.pinPrice('GBPUSD', 1.3, 1.3001)]);
  const { positions, orders } = await desk.setBook({
    balance,
    positions: [{ symbol: 'EURUSD', side: 'buy', volume: 2, openPrice: 1.09, ...protections }],
    orders: [{ symbol: 'GBPUSD', side: 'buy', type: 'limit', volume: 0.5, price: 1.29, expires: 'day' }],
  });
  const [position, order] = [positions[0]!, orders[0]!];
  await when(() => app.portfolioStore.positions[0]?.positionId === position.positionId, { timeout: 3000 });
  return { position, order };
};

type Book = Awaited<ReturnType<typeof setBook>>;

const change = ({ orderCode, symbol, side, type, tif, volume }: ProtoOrvoOrder, prices: object) => ({
  accountId,
  order: { orderCode, symbol, side, type, tif, volume, ...prices },
});

const close = (client: HttpAPIClient, { position: { positionId } }: Book, volume: number | 'whole') =>
  client.closePosition({ accountId, positionId, symbol: 'EURUSD', side: BUY, volume });

type Sequence = {
  name: string;
  book?: Plan;
  run: (client: HttpAPIClient, book: Book) => Promise<unknown>;
  toasts: string[];
  entries?: string[];
};

const SEQUENCES: Sequence[] = [
  {
    name: 'a market order with protections',
    run: (client) => client.placeOrder({ ...euro, type: MARKET, volume: 1, stopLoss: 1.08, takeProfit: 1.2 }),
    toasts: [
      'Your Market order #… was accepted',
      'Market order #… filled | BUY 1.00 EURUSD @ 1.10010',
      'Your stop loss for order #… was placed | SELL EURUSD @ 1.08000',
      'Your take profit for order #… was placed | SELL EURUSD @ 1.20000',
    ],
  },
  {
    name: 'a pending order with a protection',
    run: (client) =>
      client.placeOrder({ ...euro, side: SELL, type: STOP, volume: 0.1, stopPrice: 1.07, stopLoss: 1.08 }),
    toasts: [
      'Stop order #… placed | SELL 0.10 EURUSD @ 1.07000',
      'Your stop loss for order #… was placed | BUY EURUSD @ 1.08000',
    ],
  },
  {
    name: 'its change',
    run: (client, { order }) => client.modifyOrder(change(order, { limitPrice: 1.28 })),
    toasts: ['Modified pending order #O | BUY 0.50 GBPUSD @ 1.28000'],
  },
  {
    name: 'its protection',
    run: (client, { order }) =>
      client.protectOrder({ ...change(order, { limitPrice: 1.28 }), takeProfit: 1.4 }),
    toasts: [
      'Modified pending order #O | BUY 0.50 GBPUSD @ 1.28000',
      'Your take profit for order #O was placed | SELL GBPUSD @ 1.40000',
    ],
  },
  {
    name: 'its cancellation',
    run: (client, { order }) => client.cancelOrder({ accountId, orderCode: order.orderCode }),
    toasts: ['You cancelled your GBPUSD order #O'],
  },
  { name: 'its expiry', run: () => desk.passNight(), toasts: ['Your order #O was expired'] },
  {
    name: 'its fill',
    run: () => desk.pinPrice('GBPUSD', 1.2888, 1.2889),
    toasts: ['Limit order #O filled | BUY 0.50 GBPUSD @ 1.28890'],
    entries: ['ORDER_EXECUTION'],
  },
  {
    name: 'a new protection of a position',
    run: (client, { position: { positionId } }) =>
      client.placeOrder({ ...euro, positionId, side: SELL, type: LIMIT, volume: 0, limitPrice: 1.2 }),
    toasts: ['Your take profit for order #P was placed | SELL EURUSD @ 1.20000'],
  },
  {
    name: 'a moved one',
    run: (client, { position }) => client.modifyOrder(change(position.stopLoss!, { stopPrice: 1.06 })),
    toasts: ['Your stop loss for order #P was modified | SELL EURUSD @ 1.06000'],
  },
  {
    name: 'a removed one',
    run: (client, { position }) => client.cancelOrder({ accountId, orderCode: position.stopLoss!.orderCode }),
    toasts: ['Your stop loss for order #P was canceled | SELL EURUSD @ 1.05000'],
  },
  {
    name: 'a close in two parts',
    run: async (client, book) => {
      await close(client, book, 1.5);
      await close(client, book, 'whole');
    },
    toasts: [
      'You partially closed your EURUSD Position #P | P&L: +$1,500.00',
      'You closed your EURUSD Position #P | P&L: +$500.00',
    ],
  },
  {
    name: 'a stop loss that is hit',
    run: () => desk.pinPrice('EURUSD', 1.05),
    toasts: ['Position #P closed due to stop loss | P&L: -$8,000.00'],
    entries: ['STOP_LOSS'],
  },
  {
    name: 'a take profit that is hit',
    book: { takeProfit: 1.11 },
    run: () => desk.pinPrice('EURUSD', 1.11),
    toasts: ['Position #P closed due to take profit | P&L: +$4,000.00'],
    entries: ['TAKE_PROFIT'],
  },
  {
    name: 'a margin call and a stop out',
    book: { balance: 10_000 },
    run: async () => {
      await desk.pinPrice('EURUSD', 1.065, 1.0651);
      await desk.pinPrice('EURUSD', 1.045, 1.0451);
    },
    toasts: [
      'Your margin level is 70.49% | At 50% a stop out will be carried out',
      'Position #P closed due to Stop Out | P&L: -$9,000.00',
    ],
    entries: ['STOP_OUT', 'MARGIN_CALL'],
  },
  {
    name: 'an order beyond the margin',
    run: (client) => client.placeOrder({ ...euro, type: MARKET, volume: 100 }),
    toasts: [
      'Error | Your request for EURUSD order #… was refused | Insufficient margin. Please fund your account or close existing positions to execute another order.',
    ],
  },
  {
    name: 'a pending order that is too large',
    run: (client) => client.placeOrder({ ...euro, type: LIMIT, volume: 101, limitPrice: 1 }),
    toasts: [
      'Error | Your request for EURUSD order #… was refused | The lot size is too large. Maximum is 100',
    ],
    entries: ['ORDER_REJECTION'],
  },
  {
    name: 'a protection on the wrong side',
    run: (client, { position }) => client.modifyOrder(change(position.stopLoss!, { stopPrice: 1.2 })),
    toasts: [
      'Error | Your request for the stop loss of order #P was refused | Your protection order price for … is invalid.',
    ],
    entries: ['ORDER_REJECTION'],
  },
  {
    name: 'a close in a closed market',
    run: async (client, book) => {
      await setFaults({ rejectNextOrder: { reason: 'OUT_OF_TRADING_SESSION' } });
      await close(client, book, 'whole');
    },
    toasts: ['Error | EURUSD Position #P failed to close | Trading session is closed'],
  },
];

const start = async () => {
  const app = await startStores();
  await signIn(app);
  await app.foregroundStore.symbolListStore.initializer.start();
  await when(() => !app.foregroundStore.symbolListStore.isEmpty && !app.portfolioStore.isLoading);
  const toasts: string[] = [];
  class Host extends ToastControllerStore {
    override show({ type, title, description }: Toast): void {
      toasts.push([type === 'Error' && type, title, description].filter(Boolean).join(' | '));
    }
  }
  app.toastStore.onMounted(new Host());
  const forget = () =>
    runInAction(() => {
      toasts.length = 0;
      notificationState.notifications = [];
    });
  forget();
  return { app, toasts, forget };
};

const readEntries = () => notificationState.notifications.map(({ event }) => getNotificationType(event));

/** Frames keep their order: once a book that is set now has come, so has all that was pushed before. */
const waitForPushes = (app: RootStore) => setBook(app);

it.each<[string, () => Promise<unknown>]>([
  ['on a sound line', async () => {}],
  ['when each push comes twice', () => setFaults({ doublePush: true })],
  ['when the lists come first', () => setFaults({ eventsLast: true })],
  [
    'after a reconnect',
    async () => {
      await Promise.all([when(() => !wsState.isConnected), setFaults({ dropSockets: true })]);
      await when(() => wsState.isConnected);
    },
  ],
])('tells of each thing that the desk does exactly once, %s', async (_, disturb) => {
  const { app, toasts, forget } = await start();
  await disturb();
  for (const { name, book: plan, run, toasts: wanted, entries = [] } of SEQUENCES) {
    const book = await setBook(app, plan);
    forget();
    await run(app.networkStore.connectorHttpClient, book);
    await waitForPushes(app);
    const names = { [book.position.positionId]: 'P', [book.order.orderId]: 'O' };
    const told = toasts.map((text) => text.replace(/(?<![.\d])\d{4,}/g, (id) => names[id] ?? '…'));
    expect.soft({ told, entries: readEntries() }, name).toEqual({ told: wanted, entries });
  }
});

it('files the event of an account that was left meanwhile, and shows only those of the new one', async () => {
  const { app, toasts } = await start();
  await setBook(app);
  await setFaults({ latePushMs: 500 });
  await desk.pinPrice('EURUSD', 1.05);
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  await vi.waitFor(() => expect(readEntries()).toEqual(['STOP_LOSS']), 3000);
  expect(app.notificationActions.getUserNotifications(notificationState.notifications)).toEqual([]);

  await when(() => !app.portfolioStore.isLoading);
  await app.networkStore.connectorHttpClient.placeOrder({
    ...euro,
    accountId: 'default:5004',
    type: LIMIT,
    volume: 0.01,
    limitPrice: 1,
  });
  await vi.waitFor(() => expect(toasts).toEqual([expect.stringMatching(/^Limit order #\d+ placed/)]), 3000);
});
