import { runInAction, when } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { getNotificationType } from '#/features/notifications/logic/getNotificationType';
import { notificationState } from '#/features/notifications/stores/notificationState';
import { settleTradeCalls } from '#/features/trading/stores/settleTradeCalls';
import { wsState } from '#/network/connector/wsState';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { BUY, LIMIT, SELL } from '../../sandbox/desk/trades';
import { until } from '../../test/startPortfolio';
import { clearFaults, desk, setFaults, withSandbox } from '../../test/startStores';
import {
  changeOrder,
  changePrice,
  loseLine,
  MINUTE,
  ORDER,
  REJECTION,
  regainLine,
  rest,
  type Started,
  startTrades,
} from '../../test/startTrades';

withSandbox();

const REFUSAL = 'Your request for EURUSD order #… was refused | No liquidity at requested price (104).';

const PRESSES: [string, (started: Started) => Promise<unknown>, object, (string | RegExp)[]][] = [
  [
    'a filled order',
    ({ sender }) => sender.place(ORDER),
    {},
    ['Market order #… filled | BUY 0.30 EURUSD @ 1.10020'],
  ],
  [
    'an order whose history cannot be read at first',
    ({ sender }) => sender.place(ORDER),
    { calls: { ORDER_HISTORY: { error: 5, times: 2 } } },
    ['Market order #… filled | BUY 0.30 EURUSD @ 1.10020'],
  ],
  [
    'an order whose reply hangs',
    ({ sender }) => sender.place(ORDER),
    { loseNextReply: 'hang' },
    ['Market order #… filled | BUY 0.30 EURUSD @ 1.10020'],
  ],
  ['a rejected order', ({ sender }) => sender.place(ORDER), REJECTION, [REFUSAL]],
  [
    'a pending order',
    ({ sender }) => sender.place({ ...ORDER, type: LIMIT, limitPrice: 1.05 }),
    {},
    ['Limit order #… placed | BUY 0.30 EURUSD @ 1.05000'],
  ],
  [
    'a partial close',
    ({ close }) => close(0.5),
    {},
    [/^You partially closed your EURUSD Position #… \| P&L: \+\$500\.00$/],
  ],
  [
    'a close',
    ({ close }) => close('whole'),
    {},
    [/^You closed your EURUSD Position #… \| P&L: \+\$2,000\.00$/],
  ],
  ['a rejected close', ({ close }) => close('whole'), REJECTION, [/^EURUSD Position #… failed to close/]],
  [
    'a change',
    (started) => changePrice(started),
    {},
    ['Modified pending order #… | BUY 0.50 GBPUSD @ 1.28000'],
  ],
  [
    'a protected order',
    (started) =>
      started.change((accountId) =>
        started.client.protectOrder({ accountId, ...changeOrder(started, 1.29), stopLoss: 1.2 }),
      ),
    {},
    ['Modified pending order #… | BUY 0.50 GBPUSD @ 1.29000'],
  ],
  [
    'a rejected take profit whose reply was lost',
    ({ change, client, position: { positionId } }) =>
      change((accountId) =>
        client.placeOrder({
          ...ORDER,
          accountId,
          positionId,
          side: SELL,
          type: LIMIT,
          volume: 0,
          limitPrice: 1.2,
        }),
      ),
    { ...REJECTION, loseNextReply: '502' },
    [/^Your request for the take profit of order #… was refused \| .*104/],
  ],
  // The history has no rejected change, and one that it does not list may have gone through.
  [
    'a rejected protection of an order',
    (started) =>
      started.change((accountId) =>
        started.client.protectOrder({ accountId, ...changeOrder(started, 1.29), stopLoss: 1.2 }),
      ),
    REJECTION,
    [/^We could not confirm your request/],
  ],
  ['a rejected change', (started) => changePrice(started), REJECTION, [/^We could not confirm your request/]],
  [
    'a removed stop loss',
    ({ change, client, position }) =>
      change((accountId) => client.cancelOrder({ accountId, orderCode: position.stopLoss!.orderCode })),
    {},
    ['Your stop loss for order #… was canceled | SELL EURUSD @ 1.05000'],
  ],
];

it.each(PRESSES)('%s is told of although its event was missed', async (_, press, faults, wanted) => {
  const started = await startTrades();
  await loseLine(faults);
  await press(started);
  const matches = wanted.map((text) => (typeof text === 'string' ? text : expect.stringMatching(text)));
  await vi.waitFor(() => expect(started.told).toEqual(matches), 9000);
  await regainLine();
  expect(started.told).toEqual(matches);
});

it('whoever leaves the app after a press learns on return that the order was rejected', async () => {
  const { sender, told } = await startTrades();
  onTestFinished(() => changeAppState('active'));
  await setFaults({ ...REJECTION, lateReplyMs: 300, latePushMs: 200 });
  const placement = sender.place(ORDER);
  changeAppState('background');
  // Phones close the socket there.
  await setFaults({ dropSockets: true, refuseSockets: true });
  await placement;
  await rest(1000);
  expect(told).toEqual([]);
  await clearFaults();
  changeAppState('active');
  const refusal = expect.stringMatching(/^Your request for EURUSD order #… was refused/);
  await vi.waitFor(() => expect(told).toEqual([refusal]), 9000);
});

it('an order that only the history tells of is in the list although the line stays away', async () => {
  const { app, sender } = await startTrades();
  await setFaults({ dropSockets: true, refuseSockets: true });
  await when(() => app.portfolioStore.isStale, { timeout: 8000 });
  // The list is read once then, and that must not be after the order.
  await rest(500);
  await setFaults({ loseNextReply: '502' });
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await when(() => app.portfolioStore.positions.length === 2, { timeout: 8000 });
});

it('what befell trades meanwhile is filed on return, once and without a toast', async () => {
  const { app, told } = await startTrades();
  const readEntries = () =>
    notificationState.notifications
      .map(({ event }) => `${getNotificationType(event)} ${event.symbol}`)
      .sort();
  const accountId = app.activeTradingAccountStore.requestAccountId;
  runInAction(() => {
    notificationState.notifications.splice(0);
    // An earlier return, on which the history could not be read.
    notificationState.missedSince = { [accountId]: Date.now() - 10 * MINUTE };
  });
  const wanted = ['ORDER_EXECUTION GBPUSD', 'STOP_LOSS EURUSD', 'TAKE_PROFIT AUDUSD'];
  const missed = async (happens: () => Promise<unknown>) => {
    await loseLine();
    await happens();
    await setFaults({ refuseSockets: false });
    await until(() => wsState.isConnected);
  };
  await missed(async () => {
    await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 1 } });
    await desk.pinPrice('EURUSD', 1.04);
    await desk.pinPrice('GBPUSD', 1.28);
  });
  await vi.waitFor(() => expect(readEntries()).toEqual(wanted), 5000);
  await missed(async () => {});
  await until(() => notificationState.missedSince?.[accountId] === undefined);
  expect([readEntries(), told]).toEqual([wanted, []]);
});

it('what befell trades is filed although the line was lost again while the history was read', async () => {
  const { client } = await startTrades();
  runInAction(() => notificationState.notifications.splice(0));
  const readings = vi.spyOn(client, 'getOrderHistory');
  await loseLine();
  await desk.disturbCalls({ ORDER_HISTORY: { lateMs: 1000 } });
  await setFaults({ refuseSockets: false });
  await vi.waitFor(() => expect(readings).toHaveBeenCalled(), 5000);
  await loseLine();
  await readings.mock.results[0]?.value;
  await desk.pinPrice('EURUSD', 1.04);
  await setFaults({ refuseSockets: false });
  await until(() => notificationState.notifications.length > 0);
});

it('a few readings of the history tell of a whole batch', async () => {
  const { app, client, stores, told } = await startTrades();
  await desk.setBook({
    balance: 10_000_000,
    positions: Array.from({ length: 150 }, () => ({
      symbol: 'EURUSD',
      side: 'buy' as const,
      volume: 0.1,
      openPrice: 1.09,
    })),
  });
  await until(() => app.portfolioStore.positions.length === 150);
  const readings = vi.spyOn(client, 'getOrderHistory');
  await loseLine();
  const calls = app.portfolioStore.positions.map(({ positionId }) => ({
    send: (accountId: string) =>
      client.closePosition({ accountId, positionId, symbol: 'EURUSD', side: BUY, volume: 'whole' as const }),
    isOutstanding: () => false,
  }));
  expect(await settleTradeCalls(stores, calls, { failure: { title: 'Failed' } })).toBe('accepted');
  await vi.waitFor(() => expect(told).toHaveLength(150), 9000);
  expect(new Set(told.map((text) => text.slice(0, 15)))).toEqual(new Set(['You closed your']));
  expect(readings.mock.calls.filter(([{ page }]) => page === 0).length).toBeLessThan(15);
});
