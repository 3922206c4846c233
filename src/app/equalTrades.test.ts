import { expect, it, vi } from 'vitest';
import { NewOrderSender } from '#/features/trading/stores/NewOrderSender';
import { wsState } from '#/network/connector/wsState';
import { GTD } from '../../sandbox/desk/trades';
import { until } from '../../test/startPortfolio';
import { clearFaults, desk, setFaults, withSandbox } from '../../test/startStores';
import { changeOrder, ORDER, rest, startTrades } from '../../test/startTrades';

withSandbox();

it('an order that is repeated after a doubt is told of, also when the first one has been carried out', async () => {
  const { isInDoubt, sender, told } = await startTrades();
  await setFaults({ dropSockets: true, refuseSockets: true, deliverNextAfterMs: 3000 });
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await until(() => !wsState.isConnected);
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  await rest(4000);
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  await clearFaults();
  await vi.waitFor(() => expect(told.at(-1)).toMatch(/^Market order #… filled/), 12_000);
  expect(isInDoubt()).toBe(false);
  expect((await desk.readBook()).positions).toHaveLength(2);
  // Whoever knows of the first one means another.
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect((await desk.readBook()).positions).toHaveLength(3);
});

it('an order that was lost is not taken for an equal one', async () => {
  const { stores, sender } = await startTrades();
  await setFaults({ loseNextRequest: 'hang' });
  let outcome: unknown;
  // What the user had entered tells the two apart, but not their events.
  sender.place({ ...ORDER, entered: { stopLoss: 20 } }).then((result) => {
    outcome = result;
  });
  await rest(300);
  expect(await new NewOrderSender(stores, { name: 'Other' }).place(ORDER)).toEqual({ kind: 'accepted' });
  await rest(8000);
  expect(outcome).toBeUndefined();
});

it('an order is told of, and not an equal one that was lost before', async () => {
  const { isInDoubt, stores, sender, told } = await startTrades();
  await setFaults({ loseNextRequest: '502' });
  expect(await sender.place({ ...ORDER, entered: { stopLoss: 20 } })).toMatchObject({ kind: 'unknown' });
  await setFaults({ loseNextReply: '502' });
  const other = new NewOrderSender(stores, { name: 'Other' });
  expect(await other.place(ORDER)).toEqual({ kind: 'accepted' });
  expect(told.at(-1)).toMatch(/^Market order #… filled/);
  expect(isInDoubt()).toBe(true);
});

it('a partial close that was lost is not taken for the close of all', async () => {
  const { close, told } = await startTrades();
  await setFaults({ loseNextRequest: '502' });
  expect(await close(0.25)).toBe('unknown');
  await setFaults({ stallSockets: true });
  expect(await close('whole')).toBe('accepted');
  await vi.waitFor(() => expect(told.at(-1)).toMatch(/^You closed your EURUSD Position/), 9000);
});

const countFilled = (told: readonly string[]) => told.filter((text) => text.includes('filled')).length;

it('two equal presses and one order give one word', async () => {
  const { stores, sender, told } = await startTrades();
  await setFaults({ loseNextRequest: 'hang' });
  sender.place(ORDER);
  await rest(300);
  await setFaults({ loseNextRequest: false, loseNextReply: 'hang' });
  new NewOrderSender(stores, { name: 'Other' }).place(ORDER);
  await rest(8000);
  expect(countFilled(told)).toBe(1);
});

it.each([
  ['its event overtakes the history', 1250, ['accepted', 'filled']],
  ['the history overtakes its event', 2500, ['filled']],
])('an order is told of once when %s', async (_, latePushMs, wanted) => {
  const { sender, told } = await startTrades();
  await setFaults({ loseNextReply: '502', latePushMs });
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await rest(2000);
  expect(told.map((text) => /accepted|filled/.exec(text)?.[0])).toEqual(wanted);
});

it('an order is told of once when that of another device was taken for it first', async () => {
  const { app, client, sender, told } = await startTrades();
  await setFaults({ latePushMs: 300, lateReplyMs: 1000 });
  const follow = client.followTrades(async (_, send) => void (await send('other device')));
  client.placeOrder({ ...ORDER, accountId: app.activeTradingAccountStore.requestAccountId });
  follow();
  await rest(100);
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await rest(7000);
  expect(countFilled(told)).toBe(2);
});

it('an order that was refused is not called accepted when another device has placed an equal one', async () => {
  const { app, client, sender } = await startTrades();
  await setFaults({ latePushMs: 300, lateReplyMs: 600 });
  const follow = client.followTrades(async (_, send) => void (await send('other device')));
  client.placeOrder({ ...ORDER, accountId: app.activeTradingAccountStore.requestAccountId });
  follow();
  await rest(100);
  await setFaults({ nextCallError: 1 });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'failed' });
});

it('the history is not searched for an order that was refused', async () => {
  const { client, sender } = await startTrades();
  const readings = vi.spyOn(client, 'getOrderHistory');
  await setFaults({ nextCallError: 1 });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'failed' });
  await rest(7000);
  expect(readings).not.toHaveBeenCalled();
});

it('a change that was lost is not taken for the one before', async () => {
  const started = await startTrades();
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
