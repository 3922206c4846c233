import { expect, it, vi } from 'vitest';
import { NewOrderSender } from '#/features/trading/stores/NewOrderSender';
import { wsState } from '#/network/connector/wsState';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { until } from '../../test/startPortfolio';
import { desk, movePhoneClock, setFaults, startStores, withSandbox } from '../../test/startStores';
import {
  changePrice,
  loseLine,
  MINUTE,
  ORDER,
  REJECTION,
  readOutcomes,
  regainLine,
  rest,
  type Started,
  startTrades,
} from '../../test/startTrades';

withSandbox();

const moveStopLoss = ({ change, client, position }: Started) =>
  change((accountId) => {
    const { orderCode, symbol, side, type, tif, volume, positionEffect } = position.stopLoss!;
    const { positionId } = position;
    return client.modifyOrder({
      accountId,
      order: { orderCode, symbol, side, type, tif, volume, positionEffect, positionId, stopPrice: 1.08 },
    });
  });
/** From a ticket of its own. */
const placeAnew = async (stores: Started['stores']) =>
  (await new NewOrderSender(stores, { name: 'New ticket' }).place(ORDER)).kind;
const cancel = ({ change, client, order }: Started) =>
  change((accountId) => client.cancelOrder({ accountId, orderCode: order.orderCode }));

// The history has no rejected change, so nobody can tell of it.
it.each<[string, (started: Started) => Promise<unknown>, object]>([
  ['a change', changePrice, {}],
  ['a change whose reply was lost as well', changePrice, { loseNextReply: '502' }],
  ['a new stop loss', moveStopLoss, {}],
  ['a cancellation', cancel, {}],
])('%s that was rejected unheard is carried out by the next press', async (_, press, faults) => {
  const started = await startTrades();
  const { isInDoubt } = started;
  await loseLine({ ...REJECTION, ...faults });
  await press(started);
  await regainLine();
  await vi.waitFor(() => expect(isInDoubt()).toBe(true), 15_000);
  await press(started);
  expect(await readOutcomes()).toEqual(['rejected', 'executed']);
  await until(() => !isInDoubt());
});

it.each<[string, (started: Started) => Promise<unknown>, number[]]>([
  ['an order', ({ stores }) => placeAnew(stores), [2, 0.3]],
  ['the close of a part', ({ close }) => close(0.5), [1.5]],
])(
  '%s that is still on its way is not doubled by further presses, though one of them is refused',
  async (_, press, volumes) => {
    const started = await startTrades();
    await setFaults({ dealNextAfterMs: 5000 });
    const first = press(started);
    await rest(1000);
    await setFaults({ nextCallError: 1 });
    expect(await press(started)).toBe('failed');
    expect(await Promise.all([press(started), first])).toEqual(['accepted', 'accepted']);
    await vi.waitFor(async () => expect(await readOutcomes()).toHaveLength(3), 9000);
    expect(await readOutcomes()).toEqual(['refused', 'executed', 'repeated']);
    expect((await desk.readBook()).positions.map(({ volume }) => volume)).toEqual(volumes);
    expect(started.isInDoubt()).toBe(false);
  },
);

it.each([
  ['been answered', { lateReplyMs: 0, latePushMs: 2000 }],
  ['been told of', { lateReplyMs: 1500 }],
])('the first press for an order is not called refused when the second has %s', async (_, faults) => {
  const { stores } = await startTrades();
  await setFaults({ lateReplyMs: 700, nextCallError: 1 });
  const first = placeAnew(stores);
  await rest(100);
  await setFaults(faults);
  expect(await Promise.all([placeAnew(stores), first])).toEqual(['accepted', 'accepted']);
});

it('the first press for an order does not wait on when the second has been answered', async () => {
  const { stores } = await startTrades();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await setFaults({ silence: true, loseNextRequest: 'hang' });
  const first = placeAnew(stores);
  await rest(300);
  expect(await placeAnew(stores)).toBe('accepted');
  expect(await Promise.race([first, rest(5000)])).toBe('accepted');
});

it.each([
  ['its event', {}],
  ['the history', { silence: true }],
])(
  'whoever has read of an order by %s gets another, though an earlier press still hangs',
  async (_, faults) => {
    const { stores, told } = await startTrades();
    await setFaults({ ...faults, loseNextRequest: 'hang' });
    const first = placeAnew(stores);
    await rest(300);
    await setFaults({ loseNextRequest: false, deliverNextAfterMs: 2500 });
    expect(await placeAnew(stores)).toBe('unknown');
    await vi.waitFor(() => expect(told.at(-1)).toMatch(/filled/), 12_000);
    await setFaults({ silence: false });
    expect(await placeAnew(stores)).toBe('accepted');
    expect((await desk.readBook()).positions).toHaveLength(3);
    expect(await Promise.race([first, rest(5000)])).toBe('accepted');
  },
);

it('a refused press does not make the next one a second order', async () => {
  const { stores } = await startTrades();
  await setFaults({ deliverNextAfterMs: 4000 });
  expect(await placeAnew(stores)).toBe('unknown');
  await setFaults({ nextCallError: 1 });
  expect(await placeAnew(stores)).toBe('failed');
  expect(await placeAnew(stores)).toBe('accepted');
  await rest(4000);
  expect((await desk.readBook()).positions).toHaveLength(2);
});

it('a second cancellation that is refused because the first was carried out is no failure', async () => {
  const started = await startTrades();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await loseLine({ loseNextReply: '502' });
  expect(await cancel(started)).toBe('unknown');
  await setFaults({ calls: false });
  expect(await cancel(started)).toBe('accepted');
  expect(started.told.at(-1)).toMatch(/cancel/i);
});

it('the refusal of a close is told, though an earlier change of its stop loss was in doubt', async () => {
  const started = await startTrades();
  const { close, isInDoubt, told } = started;
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await loseLine({ loseNextReply: '502' });
  expect(await moveStopLoss(started)).toBe('unknown');
  await setFaults({ calls: false, nextCallError: 1 });
  expect(await close('whole')).toBe('failed');
  await vi.waitFor(() => expect(isInDoubt()).toBe(false), 12_000);
  expect(told.at(-1)).toMatch(/stop loss .* modified/);
});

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
});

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
);

it('an order that never arrived is not taken for an equal one, which the connector has', async () => {
  const { sender } = await startTrades();
  await loseLine();
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await setFaults({ loseNextRequest: '502' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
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
])('an order is not doubled by whoever starts the app anew %s', async (_, faults) => {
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
});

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
});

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
});
