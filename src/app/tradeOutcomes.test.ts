import { runInAction, when } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import { getNotificationType } from '#/features/notifications/logic/getNotificationType';
import { notificationState } from '#/features/notifications/stores/notificationState';
import { NewOrderSender } from '#/features/trading/stores/NewOrderSender';
import { settleTradeCalls } from '#/features/trading/stores/settleTradeCalls';
import { wsState } from '#/network/connector/wsState';
import { networkActions } from '#/network/status/networkState';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { BUY, GTD, LIMIT, SELL } from '../../sandbox/desk/trades';
import { until } from '../../test/startPortfolio';
import { clearFaults, desk, movePhoneClock, setFaults, withSandbox } from '../../test/startStores';
import { MINUTE, ORDER, startTrades as start } from '../../test/startTrades';

withSandbox();

type Started = Awaited<ReturnType<typeof start>>;

const REFUSAL = 'Your request for EURUSD order #… was refused | No liquidity at requested price (104).';
const REJECTION = { rejectNextOrder: { rejectReason: 'Error code: 104' } };
const changeOrder = (
  { order: { orderCode, symbol, side, type, tif, volume } }: Started,
  limitPrice: number,
) => ({
  order: { orderCode, symbol, side, type, tif, volume, limitPrice },
});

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
    (started) =>
      started.change((accountId) => started.client.modifyOrder({ accountId, ...changeOrder(started, 1.28) })),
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
  [
    'a rejected change',
    (started) =>
      started.change((accountId) => started.client.modifyOrder({ accountId, ...changeOrder(started, 1.28) })),
    REJECTION,
    [/^We could not confirm your request/],
  ],
  [
    'a removed stop loss',
    ({ change, client, position }) =>
      change((accountId) => client.cancelOrder({ accountId, orderCode: position.stopLoss!.orderCode })),
    {},
    ['Your stop loss for order #… was canceled | SELL EURUSD @ 1.05000'],
  ],
];

it.each(PRESSES)(
  '%s is told of although its event was missed',
  async (_, press, faults, wanted) => {
    const started = await start();
    await setFaults({ ...faults, dropSockets: true, refuseSockets: true });
    await until(() => !wsState.isConnected);
    await press(started);
    const matches = wanted.map((text) => (typeof text === 'string' ? text : expect.stringMatching(text)));
    await vi.waitFor(() => expect(started.told).toEqual(matches), 9000);
    await clearFaults();
    await until(() => wsState.isConnected);
    expect(started.told).toEqual(matches);
  },
  20_000,
);

it('whoever leaves the app after a press learns on return that the order was rejected', async () => {
  const { sender, told } = await start();
  onTestFinished(() => changeAppState('active'));
  await setFaults({ ...REJECTION, lateReplyMs: 300, latePushMs: 200 });
  const placement = sender.place(ORDER);
  changeAppState('background');
  // Phones close the socket there.
  await setFaults({ dropSockets: true, refuseSockets: true });
  await placement;
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect(told).toEqual([]);
  await clearFaults();
  changeAppState('active');
  const refusal = expect.stringMatching(/^Your request for EURUSD order #… was refused/);
  await vi.waitFor(() => expect(told).toEqual([refusal]), 9000);
}, 20_000);

it.each([
  ['its event', { lateReplyMs: 300, latePushMs: 600 }],
  ['the history of its own connector', { lateReplyMs: 300, dropSockets: true, refuseSockets: true }],
])('the account that was left is named with what became of its order, by %s', async (_, faults) => {
  const { app, client, sender, told } = await start();
  await setFaults({ ...REJECTION, ...faults });
  const placement = sender.place(ORDER);
  await new Promise((resolve) => setTimeout(resolve, 100));
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  const headers = { Authorization: `Bearer ${app.authStore.credentials!.accessToken}` };
  const address = 'http://127.0.0.1:1';
  client.setAddress(address);
  client.setInterceptor(async () => ({ address, headers }));
  await placement;
  await vi.waitFor(
    () => expect(told[0]).toMatch(/^Trading account …: Your request for EURUSD order #… was refused/),
    5000,
  );
});

it('a doubt about an order of the account that was left names it, and does not lead to the next portfolio', async () => {
  const { app, host, sender } = await start();
  await setFaults({ loseNextRequest: '502' });
  const placement = sender.place(ORDER);
  await new Promise((resolve) => setTimeout(resolve, 100));
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  await placement;
  expect(host.toasts.map(({ title, buttonText }) => [title, buttonText])).toContainEqual([
    'Trading account 5001: We could not confirm your request',
    undefined,
  ]);
});

it('a hung reply is not waited for once the event has told of the order', async () => {
  const { isInDoubt, sender, told } = await start();
  await setFaults({ loseNextReply: 'hang' });
  const startedAt = performance.now();
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  expect(performance.now() - startedAt).toBeLessThan(3000);
  expect([told, isInDoubt()]).toEqual([
    ['Your Market order #… was accepted', 'Market order #… filled | BUY 0.30 EURUSD @ 1.10020'],
    false,
  ]);
});

it('an order that arrives late is in doubt until its event comes, and is not doubled by a second press', async () => {
  const { isInDoubt, sender } = await start();
  await setFaults({ deliverNextAfterMs: 3000 });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  expect(isInDoubt()).toBe(true);
  await until(() => !isInDoubt());

  await setFaults({ deliverNextAfterMs: 3000 });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  await expect
    .poll(async () => (await desk.readBook()).ledger.map(({ outcome }) => outcome), { timeout: 4000 })
    .toEqual(['executed', 'executed', 'repeated']);
  // What is known by now is no repeat.
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect((await desk.readBook()).positions).toHaveLength(4);
}, 20_000);

it('an order that the connector has lost sight of can be sent again', async () => {
  const { isInDoubt, sender } = await start();
  await setFaults({ nextCallError: 4 });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect(isInDoubt()).toBe(false);
  expect((await desk.readBook()).positions).toHaveLength(2);
});

it('an accepted order of which neither the line nor the history tells is in doubt until one of them does', async () => {
  const { app, isInDoubt, sender, told } = await start();
  await setFaults({ dropSockets: true, refuseSockets: true });
  await until(() => !wsState.isConnected);
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await vi.waitFor(() => expect(isInDoubt()).toBe(true), 9000);
  // After the next look in vain, the one after it is ten seconds off.
  await new Promise((resolve) => setTimeout(resolve, 6500));
  await clearFaults();
  app.networkStore.reopenWebsocket();
  await vi.waitFor(() => expect(isInDoubt()).toBe(false), 4000);
  expect(told.at(-1)).toBe('Market order #… filled | BUY 0.30 EURUSD @ 1.10020');
}, 30_000);

it('what is changed or taken back before anybody has heard of it is not in doubt', async () => {
  const { app, change, client, position, sender, told } = await start();
  const { positionId } = position;
  const limit = { ...ORDER, type: LIMIT, limitPrice: 1.05 } as const;
  const noHistory = { calls: { ORDER_HISTORY: { error: 5 } } };
  await setFaults({ ...noHistory, silence: true });
  await sender.place(limit);
  await sender.place({ ...limit, symbol: 'AUDUSD', limitPrice: 0.5 });
  await change((accountId) =>
    client.placeOrder({ ...limit, accountId, positionId, side: SELL, volume: 0, limitPrice: 1.2 }),
  );
  await clearFaults();
  await setFaults(noHistory);
  const findOrder = (symbol: string) => app.portfolioStore.orders.find((order) => order.symbol === symbol);
  const findTakeProfit = () => app.portfolioStore.positions[0]!.takeProfit;
  await app.portfolioStore.refresh();
  await until(() => !!findOrder('EURUSD') && !!findOrder('AUDUSD') && !!findTakeProfit());
  for (const { orderCode } of [findOrder('EURUSD')!, findTakeProfit()!]) {
    expect(await change((accountId) => client.cancelOrder({ accountId, orderCode }))).toBe('accepted');
  }
  const { orderCode, side, symbol, tif, type } = findOrder('AUDUSD')!;
  const order = { orderCode, side, symbol, tif, type, limitPrice: 0.5, volume: 0.7 };
  expect(await change((accountId) => client.modifyOrder({ accountId, order }))).toBe('accepted');
  await clearFaults();
  // Until the search for the first events has ended.
  await new Promise((resolve) => setTimeout(resolve, 12_500));
  expect(told).toEqual([
    expect.stringMatching(/cancel/i),
    expect.stringMatching(/take profit .* canceled/),
    'Modified pending order #… | BUY 0.70 AUDUSD @ 0.50000',
  ]);
}, 40_000);

it('news of one order does not end the doubt about another', async () => {
  const { isInDoubt, sender, told } = await start();
  await setFaults({ loseNextRequest: '502' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  await setFaults({ deliverNextAfterMs: 3000 });
  expect(await sender.place({ ...ORDER, volume: 0.7 })).toMatchObject({ kind: 'unknown' });
  await vi.waitFor(() => expect(told.at(-1)).toMatch(/filled . BUY 0.70/), 5000);
  expect(isInDoubt()).toBe(true);
  expect(told.filter((text) => text.startsWith('We could not confirm'))).toHaveLength(2);
}, 15_000);

it('an order like one that was in doubt ten minutes ago is carried out', async () => {
  const { sender } = await start();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await setFaults({ loseNextReply: '502', dropSockets: true, refuseSockets: true });
  await until(() => !wsState.isConnected);
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  movePhoneClock(10 * MINUTE);
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect((await desk.readBook()).ledger.map(({ outcome }) => outcome)).toEqual(['executed', 'executed']);
}, 15_000);

it('an order that only the history tells of is in the list although the line stays away', async () => {
  const { app, sender } = await start();
  await setFaults({ dropSockets: true, refuseSockets: true });
  await when(() => app.portfolioStore.isStale, { timeout: 8000 });
  // The list is read once then, and that must not be after the order.
  await new Promise((resolve) => setTimeout(resolve, 500));
  await setFaults({ loseNextReply: '502' });
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await when(() => app.portfolioStore.positions.length === 2, { timeout: 8000 });
}, 25_000);

it('a doubt ends by itself, so that the next order is not taken for a repeat', async () => {
  const { isInDoubt, sender } = await start();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await setFaults({ loseNextReply: '502', dropSockets: true, refuseSockets: true });
  await until(() => !wsState.isConnected);
  const onLateSuccess = vi.fn();
  expect(await sender.place({ ...ORDER, onLateSuccess })).toMatchObject({ kind: 'unknown' });
  await setFaults({ refuseSockets: false });
  await until(() => wsState.isConnected);
  await new Promise((resolve) => setTimeout(resolve, 1500));
  expect(isInDoubt()).toBe(true);
  await clearFaults();
  await vi.waitFor(() => expect(isInDoubt()).toBe(false), 12_000);
  expect(onLateSuccess).toHaveBeenCalledOnce();
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect((await desk.readBook()).positions).toHaveLength(3);
}, 30_000);

it('what befell trades meanwhile is filed on return, once and without a toast', async () => {
  const { app, told } = await start();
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
    await setFaults({ dropSockets: true, refuseSockets: true });
    await until(() => !wsState.isConnected);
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
}, 20_000);

it('what befell trades is filed although the line was lost again while the history was read', async () => {
  const { client } = await start();
  runInAction(() => notificationState.notifications.splice(0));
  const readings = vi.spyOn(client, 'getOrderHistory');
  const loseLine = async () => {
    await setFaults({ dropSockets: true, refuseSockets: true });
    await until(() => !wsState.isConnected);
  };
  await loseLine();
  await desk.disturbCalls({ ORDER_HISTORY: { lateMs: 1000 } });
  await setFaults({ refuseSockets: false });
  await vi.waitFor(() => expect(readings).toHaveBeenCalled(), 5000);
  await loseLine();
  await readings.mock.results[0]?.value;
  await desk.pinPrice('EURUSD', 1.04);
  await setFaults({ refuseSockets: false });
  await until(() => notificationState.notifications.length > 0);
}, 20_000);

it('a few readings of the history tell of a whole batch', async () => {
  const { app, client, stores, told } = await start();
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
  await setFaults({ dropSockets: true, refuseSockets: true });
  await until(() => !wsState.isConnected);
  const calls = app.portfolioStore.positions.map(({ positionId }) => ({
    send: (accountId: string) =>
      client.closePosition({ accountId, positionId, symbol: 'EURUSD', side: BUY, volume: 'whole' as const }),
    isOutstanding: () => false,
  }));
  expect(await settleTradeCalls(stores, calls, { failure: { title: 'Failed' } })).toBe('accepted');
  await vi.waitFor(() => expect(told).toHaveLength(150), 9000);
  expect(new Set(told.map((text) => text.slice(0, 15)))).toEqual(new Set(['You closed your']));
  expect(readings.mock.calls.filter(([{ page }]) => page === 0).length).toBeLessThan(15);
}, 30_000);

it('an order that is repeated after a doubt is told of, also when the first one has been carried out', async () => {
  const { isInDoubt, sender, told } = await start();
  await setFaults({ dropSockets: true, refuseSockets: true, deliverNextAfterMs: 3000 });
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await until(() => !wsState.isConnected);
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  await new Promise((resolve) => setTimeout(resolve, 4000));
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  await clearFaults();
  await vi.waitFor(() => expect(told.at(-1)).toMatch(/^Market order #… filled/), 12_000);
  expect(isInDoubt()).toBe(false);
  expect((await desk.readBook()).positions).toHaveLength(2);
  // Whoever knows of the first one means another.
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect((await desk.readBook()).positions).toHaveLength(3);
}, 40_000);

it('an order that was lost is not taken for an equal one', async () => {
  const { stores, sender } = await start();
  await setFaults({ loseNextRequest: 'hang' });
  let outcome: unknown;
  sender.place(ORDER).then((result) => {
    outcome = result;
  });
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(await new NewOrderSender(stores, { name: 'Other' }).place(ORDER)).toEqual({ kind: 'accepted' });
  await new Promise((resolve) => setTimeout(resolve, 8000));
  expect(outcome).toBeUndefined();
}, 30_000);

it('an order is told of, and not an equal one that was lost before', async () => {
  const { isInDoubt, stores, sender, told } = await start();
  await setFaults({ loseNextRequest: '502' });
  // What the user had entered tells the two apart, but not their events.
  expect(await sender.place({ ...ORDER, entered: { stopLoss: 20 } })).toMatchObject({ kind: 'unknown' });
  await setFaults({ loseNextReply: '502' });
  const other = new NewOrderSender(stores, { name: 'Other' });
  expect(await other.place(ORDER)).toEqual({ kind: 'accepted' });
  expect(told.at(-1)).toMatch(/^Market order #… filled/);
  expect(isInDoubt()).toBe(true);
}, 30_000);

it('a partial close that was lost is not taken for the close of all', async () => {
  const { close, told } = await start();
  await setFaults({ loseNextRequest: '502' });
  expect(await close(0.25)).toBe('unknown');
  await setFaults({ stallSockets: true });
  expect(await close('whole')).toBe('accepted');
  await vi.waitFor(() => expect(told.at(-1)).toMatch(/^You closed your EURUSD Position/), 9000);
}, 30_000);
const countFilled = (told: readonly string[]) => told.filter((text) => text.includes('filled')).length;

it('two equal presses and one order give one word', async () => {
  const { stores, sender, told } = await start();
  await setFaults({ loseNextRequest: 'hang' });
  sender.place(ORDER);
  await new Promise((resolve) => setTimeout(resolve, 300));
  await setFaults({ loseNextRequest: false, loseNextReply: 'hang' });
  new NewOrderSender(stores, { name: 'Other' }).place(ORDER);
  await new Promise((resolve) => setTimeout(resolve, 8000));
  expect(countFilled(told)).toBe(1);
}, 30_000);

it.each([
  ['its event overtakes the history', 1250, ['accepted', 'filled']],
  ['the history overtakes its event', 2500, ['filled']],
])('an order is told of once when %s', async (_, latePushMs, wanted) => {
  const { sender, told } = await start();
  await setFaults({ loseNextReply: '502', latePushMs });
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await new Promise((resolve) => setTimeout(resolve, 2000));
  expect(told.map((text) => /accepted|filled/.exec(text)?.[0])).toEqual(wanted);
});

it('an order is told of once when that of another device was taken for it first', async () => {
  const { app, client, sender, told } = await start();
  await setFaults({ latePushMs: 300, lateReplyMs: 1000 });
  const follow = client.followTrades(async (_, send) => void (await send('other device')));
  client.placeOrder({ ...ORDER, accountId: app.activeTradingAccountStore.requestAccountId });
  follow();
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await new Promise((resolve) => setTimeout(resolve, 7000));
  expect(countFilled(told)).toBe(2);
}, 20_000);

it('an order that was refused is not called accepted when another device has placed an equal one', async () => {
  const { app, client, sender } = await start();
  await setFaults({ latePushMs: 300, lateReplyMs: 600 });
  const follow = client.followTrades(async (_, send) => void (await send('other device')));
  client.placeOrder({ ...ORDER, accountId: app.activeTradingAccountStore.requestAccountId });
  follow();
  await new Promise((resolve) => setTimeout(resolve, 100));
  await setFaults({ nextCallError: 1 });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'failed' });
});

it('the history is not searched for an order that was refused', async () => {
  const { client, sender } = await start();
  const readings = vi.spyOn(client, 'getOrderHistory');
  await setFaults({ nextCallError: 1 });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'failed' });
  await new Promise((resolve) => setTimeout(resolve, 7000));
  expect(readings).not.toHaveBeenCalled();
}, 30_000);

it('a change that was lost is not taken for the one before', async () => {
  const started = await start();
  const { change, client } = started;
  const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
  const modify = (fields: object) =>
    change((accountId) =>
      client.modifyOrder({ accountId, order: { ...changeOrder(started, 1.28).order, ...fields } }),
    );
  expect(await modify({})).toBe('accepted');
  await setFaults({ loseNextRequest: '502' });
  expect(await modify({ tif: GTD, expireDate: inDays(1) })).toBe('unknown');
  expect(await modify({ tif: GTD, expireDate: inDays(2) })).toBe('accepted');
  await setFaults({ loseNextReply: '502', dropSockets: true, refuseSockets: true });
  expect(await modify({ tif: GTD, expireDate: inDays(3) })).toBe('accepted');
  await setFaults({ loseNextRequest: '502' });
  expect(await modify({ tif: GTD, expireDate: inDays(4) })).toBe('unknown');
});

it('a position can be closed while only the probe of the network is down', async () => {
  const { close } = await start();
  onTestFinished(() => networkActions.setNetworkStatus(true));
  networkActions.setNetworkStatus(false);
  await until(() => wsState.hasSpoken);
  expect(await close('whole')).toBe('accepted');
  expect((await desk.readBook()).positions).toEqual([]);
});

it('whoever presses when the network has just gone learns that nothing was sent, though the line still seems open', async () => {
  const { close, told } = await start();
  onTestFinished(() => networkActions.setNetworkStatus(true));
  await setFaults({ silence: true });
  networkActions.setNetworkStatus(false);
  expect([wsState.isConnected, await close('whole')]).toEqual([true, 'failed']);
  expect(told).toEqual([expect.stringContaining('nothing was sent')]);
  expect((await desk.readBook()).ledger).toEqual([]);
});

it('a log-out ends the search for what became of a trade', async () => {
  const { app, client, sender, told } = await start();
  const readings = vi.spyOn(client, 'getOrderHistory');
  await setFaults({ dropSockets: true, refuseSockets: true });
  await until(() => !wsState.isConnected);
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await app.authStore.logout({ reason: LogoutReason.USER_INITIATED });
  await until(() => !app.activeTradingAccountStore.requestAccountId);
  await new Promise((resolve) => setTimeout(resolve, 3000));
  expect([readings.mock.calls.length <= 1, told]).toEqual([true, []]);
}, 20_000);

it('what the history tells after a log-out is not for whoever is there by then', async () => {
  const { app, client, sender, told } = await start();
  const [answered, held] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  const read = client.getOrderHistory.bind(client);
  vi.spyOn(client, 'getOrderHistory').mockImplementation(async (...question) => {
    const reply = await read(...question);
    if (reply.orders.length > 0) answered.resolve();
    await held.promise;
    return reply;
  });
  await setFaults({ loseNextReply: '502', dropSockets: true, refuseSockets: true });
  sender.place(ORDER);
  await answered.promise;
  await app.authStore.logout({ reason: LogoutReason.USER_INITIATED });
  held.resolve();
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(told).toEqual([]);
}, 20_000);
