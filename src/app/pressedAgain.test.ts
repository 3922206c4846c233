import { expect, it, onTestFinished, vi } from 'vitest';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import { NewOrderSender } from '#/features/trading/stores/NewOrderSender';
import { settleTradeCalls } from '#/features/trading/stores/settleTradeCalls';
import { wsState } from '#/network/connector/wsState';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { BUY } from '../../sandbox/desk/trades';
import { until } from '../../test/startPortfolio';
import {
  clearFaults,
  desk,
  movePhoneClock,
  setFaults,
  signIn,
  startStores,
  withSandbox,
} from '../../test/startStores';
import { MINUTE, ORDER, startTrades } from '../../test/startTrades';

withSandbox();

type Started = Awaited<ReturnType<typeof startTrades>>;

const REJECTION = { rejectNextOrder: { rejectReason: 'Error code: 104' } };
const LINE_DOWN = { dropSockets: true, refuseSockets: true };

const loseLine = async (faults: object = {}) => {
  await setFaults({ ...faults, ...LINE_DOWN });
  await until(() => !wsState.isConnected);
};
const regainLine = async () => {
  await clearFaults();
  await until(() => wsState.isConnected);
};
const rest = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const readOutcomes = async () => (await desk.readBook()).ledger.map(({ outcome }) => outcome);

const changePrice = ({ change, client, order }: Started) =>
  change((accountId) => {
    const { orderCode, symbol, side, type, tif, volume } = order;
    return client.modifyOrder({
      accountId,
      order: { orderCode, symbol, side, type, tif, volume, limitPrice: 1.28 },
    });
  });
const moveStopLoss = ({ change, client, position }: Started) =>
  change((accountId) => {
    const { orderCode, symbol, side, type, tif, volume, positionEffect } = position.stopLoss!;
    const { positionId } = position;
    return client.modifyOrder({
      accountId,
      order: { orderCode, symbol, side, type, tif, volume, positionEffect, positionId, stopPrice: 1.08 },
    });
  });
const cancel = ({ change, client, order }: Started) =>
  change((accountId) => client.cancelOrder({ accountId, orderCode: order.orderCode }));

// The history has no rejected change, so nobody can tell of it.
it.each<[string, (started: Started) => Promise<unknown>, object]>([
  ['a change', changePrice, {}],
  ['a change whose reply was lost as well', changePrice, { loseNextReply: '502' }],
  ['a new stop loss', moveStopLoss, {}],
  ['a cancellation', cancel, {}],
])(
  '%s that was rejected unheard is carried out by the next press',
  async (_, press, faults) => {
    const started = await startTrades();
    const { isInDoubt } = started;
    await loseLine({ ...REJECTION, ...faults });
    await press(started);
    await regainLine();
    await vi.waitFor(() => expect(isInDoubt()).toBe(true), 15_000);
    await press(started);
    expect(await readOutcomes()).toEqual(['rejected', 'executed']);
    await until(() => !isInDoubt());
  },
  30_000,
);

it('whoever wants a second order after one that nobody has told of gets it', async () => {
  const { isInDoubt, sender } = await startTrades();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await loseLine();
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await vi.waitFor(() => expect(isInDoubt()).toBe(true), 15_000);
  await setFaults({ refuseSockets: false });
  await until(() => wsState.isConnected);
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  expect(await readOutcomes()).toEqual(['executed', 'executed']);
}, 30_000);

it.each<[string, RegExp, (started: Started) => Promise<unknown>]>([
  ['an order', /filled/, ({ sender }) => sender.place(ORDER)],
  ['a partial close', /partially closed/, ({ close }) => close(0.5)],
])(
  '%s that never arrived is not taken for an equal one, of which the history has told before',
  async (_, word, press) => {
    const started = await startTrades();
    const { isInDoubt, told } = started;
    await loseLine();
    await press(started);
    await vi.waitFor(() => expect(told).toEqual([expect.stringMatching(word)]), 9000);
    await setFaults({ loseNextRequest: '502' });
    await press(started);
    expect([told.filter((text) => word.test(text)).length, isInDoubt()]).toEqual([1, true]);
  },
  30_000,
);

it('an order that never arrived is not taken for an equal one, which the connector has', async () => {
  const { sender } = await startTrades();
  await loseLine();
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await setFaults({ loseNextRequest: '502' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
}, 30_000);

it('a trade is in doubt on its own, though it was sent before the user read of another one', async () => {
  const started = await startTrades();
  const { isInDoubt, sender } = started;
  await loseLine({ deliverNextAfterMs: 3000 });
  sender.place(ORDER);
  await rest(100);
  await setFaults(REJECTION);
  changePrice(started);
  for (const isDoubted of [true, false, true]) {
    await vi.waitFor(() => expect(isInDoubt()).toBe(isDoubted), 15_000);
  }
}, 30_000);

it('a doubt about one trade of a batch ends with the news of it, though the batch still runs', async () => {
  const { client, isInDoubt, order, position, stores } = await startTrades();
  await setFaults({ deliverNextAfterMs: 3000 });
  const close = (accountId: string) =>
    client.closePosition({
      accountId,
      positionId: position.positionId,
      symbol: 'EURUSD',
      side: BUY,
      volume: 'whole',
    });
  // A browser sends only six at once, and the others wait.
  const cancelLater = async (accountId: string) => {
    await rest(4500);
    return client.cancelOrder({ accountId, orderCode: order.orderCode });
  };
  const calls = [close, cancelLater].map((send) => ({ send, isOutstanding: () => false }));
  const batch = settleTradeCalls(stores, calls, { failure: { title: 'Failed' } });
  await vi.waitFor(() => expect(isInDoubt()).toBe(true), 4000);
  expect(await batch).toBe('unknown');
  await rest(200);
  expect(isInDoubt()).toBe(false);
}, 20_000);

it('a doubt about the account that was left stands after the switch, with its name', async () => {
  const { app, host, sender } = await startTrades();
  await setFaults({ loseNextRequest: '502' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  await rest(1000);
  expect(host.toasts.map(({ title }) => title)).toEqual([
    'Trading account 5001: We could not confirm your request',
  ]);
});

it('a later change of the same order settles the doubt about an earlier one', async () => {
  const started = await startTrades();
  const { isInDoubt } = started;
  await setFaults({ loseNextRequest: '502' });
  expect(await changePrice(started)).toBe('unknown');
  expect(isInDoubt()).toBe(true);
  expect(await cancel(started)).toBe('accepted');
  await until(() => !isInDoubt());
});

it.each([
  ['while it was on its way', { loseNextReply: 'hang' }],
  ['after its reply was lost', { loseNextReply: '502' }],
])(
  'an order is not doubled by whoever starts the app anew %s',
  async (_, faults) => {
    const { sender } = await startTrades();
    await loseLine(faults);
    await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
    sender.place(ORDER);
    await vi.waitFor(async () => expect(await readOutcomes()).toEqual(['executed']));
    await rest(1000);
    const next = await startStores();
    await until(() => !!next.activeTradingAccountStore.requestAccountId);
    expect(await new NewOrderSender(next.foregroundStore, { name: 'Next' }).place(ORDER)).toEqual({
      kind: 'accepted',
    });
    expect(await readOutcomes()).toEqual(['executed', 'repeated']);
  },
  30_000,
);

it('an order that was in doubt long ago is none when the app starts anew', async () => {
  const { sender } = await startTrades();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await loseLine({ loseNextReply: '502' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  movePhoneClock(11 * MINUTE);
  const next = await startStores();
  await until(() => !!next.activeTradingAccountStore.requestAccountId);
  await rest(500);
  const host = new ToastControllerStore();
  next.toastStore.onMounted(host);
  expect(host.toasts).toEqual([]);
  expect(await new NewOrderSender(next.foregroundStore, { name: 'Next' }).place(ORDER)).toEqual({
    kind: 'accepted',
  });
  expect(await readOutcomes()).toEqual(['executed', 'executed']);
}, 30_000);

it('an order whose reply was lost is not doubled by a third press, though the second was never sent', async () => {
  const { client, isInDoubt, sender } = await startTrades();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await loseLine({ loseNextReply: '502' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  const allow = client.interceptors.request.use(() => {
    throw new Error('The session cannot be renewed');
  });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'failed' });
  expect(isInDoubt()).toBe(true);
  allow();
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect((await desk.readBook()).positions).toHaveLength(2);
}, 20_000);

it.each([
  ['was lost', { loseNextReply: '502', lateReplyMs: 1500 }],
  ['says no', { nextCallError: 1, lateReplyMs: 1000 }],
])(
  'the next to log in does not read of an order whose reply %s meanwhile',
  async (_, faults) => {
    const { app, host, sender } = await startTrades();
    const records = app.userLevelMmkv;
    onTestFinished(() => records.delete('lost-trades'));
    await loseLine(faults);
    const placement = sender.place(ORDER);
    await rest(300);
    await app.authStore.logout({ reason: LogoutReason.USER_INITIATED });
    await until(() => !app.activeTradingAccountStore.requestAccountId);
    await clearFaults();
    await signIn(app, 'bert');
    await placement;
    await rest(1000);
    expect(host.toasts).toEqual([]);
  },
  20_000,
);

it.each(['none', 'foreign'] as const)(
  'a connector whose replies name %s orders is understood',
  async (replyIds) => {
    const started = await startTrades();
    const { close, isInDoubt, sender, told } = started;
    await setFaults({ replyIds });
    for (const press of [() => sender.place(ORDER), () => sender.place(ORDER), () => close(0.5)])
      await press();
    await changePrice(started);
    // By then it would be in doubt.
    await rest(12_000);
    expect([told.length, isInDoubt(), await readOutcomes()]).toEqual([
      6,
      false,
      ['executed', 'executed', 'executed', 'executed'],
    ]);
  },
  30_000,
);
