import { expect, it, onTestFinished, vi } from 'vitest';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import { settleTradeCalls } from '#/features/trading/stores/settleTradeCalls';
import { wsState } from '#/network/connector/wsState';
import { networkActions } from '#/network/status/networkState';
import { BUY } from '../../sandbox/desk/trades';
import { until } from '../../test/startPortfolio';
import { clearFaults, desk, setFaults, signIn, withSandbox } from '../../test/startStores';
import {
  changePrice,
  loseLine,
  ORDER,
  REJECTION,
  readOutcomes,
  rest,
  startTrades,
} from '../../test/startTrades';

withSandbox();

it.each([
  ['its event', { lateReplyMs: 300, latePushMs: 600 }],
  ['the history of its own connector', { lateReplyMs: 300, dropSockets: true, refuseSockets: true }],
])('the account that was left is named with what became of its order, by %s', async (_, faults) => {
  const { app, client, sender, told } = await startTrades();
  await setFaults({ ...REJECTION, ...faults });
  const placement = sender.place(ORDER);
  await rest(100);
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
  const { app, host, sender } = await startTrades();
  await setFaults({ loseNextRequest: '502' });
  const placement = sender.place(ORDER);
  await rest(100);
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  await placement;
  expect(host.toasts.map(({ title, buttonText }) => [title, buttonText])).toContainEqual([
    'Trading account 5001: We could not confirm your request',
    undefined,
  ]);
});

it('a hung reply is not waited for once the event has told of the order', async () => {
  const { isInDoubt, sender, told } = await startTrades();
  await setFaults({ loseNextReply: 'hang' });
  const startedAt = performance.now();
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  expect(performance.now() - startedAt).toBeLessThan(3000);
  expect([told, isInDoubt()]).toEqual([
    ['Your Market order #… was accepted', 'Market order #… filled | BUY 0.30 EURUSD @ 1.10020'],
    false,
  ]);
});

it('a position can be closed while only the probe of the network is down', async () => {
  const { close } = await startTrades();
  onTestFinished(() => networkActions.setNetworkStatus(true));
  networkActions.setNetworkStatus(false);
  await until(() => wsState.hasSpoken);
  expect(await close('whole')).toBe('accepted');
  expect((await desk.readBook()).positions).toEqual([]);
});

it('whoever presses when the network has just gone learns that nothing was sent, though the line still seems open', async () => {
  const { close, told } = await startTrades();
  onTestFinished(() => networkActions.setNetworkStatus(true));
  await setFaults({ silence: true });
  networkActions.setNetworkStatus(false);
  expect([wsState.isConnected, await close('whole')]).toEqual([true, 'failed']);
  expect(told).toEqual([expect.stringContaining('nothing was sent')]);
  expect((await desk.readBook()).ledger).toEqual([]);
});

it('a log-out ends the search for what became of a trade', async () => {
  const { app, client, sender, told } = await startTrades();
  const readings = vi.spyOn(client, 'getOrderHistory');
  await loseLine();
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await app.authStore.logout({ reason: LogoutReason.USER_INITIATED });
  await until(() => !app.activeTradingAccountStore.requestAccountId);
  await rest(3000);
  expect([readings.mock.calls.length <= 1, told]).toEqual([true, []]);
});

it('what the history tells after a log-out is not for whoever is there by then', async () => {
  const { app, client, sender, told } = await startTrades();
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
  await rest(500);
  expect(told).toEqual([]);
});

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
});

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
});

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

it.each([
  ['was lost', { loseNextReply: '502', lateReplyMs: 1500 }],
  ['says no', { nextCallError: 1, lateReplyMs: 1000 }],
])('the next to log in does not read of an order whose reply %s meanwhile', async (_, faults) => {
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
});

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
);

it('the close of a part is told as one after a switch, too', async () => {
  const { app, close, told } = await startTrades();
  await setFaults({ lateReplyMs: 300, latePushMs: 600 });
  close(0.5);
  await rest(100);
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
  await vi.waitFor(() => expect(told[0]).toMatch(/^Trading account …: You partially closed/), 9000);
});
