import { expect, it, vi } from 'vitest';
import { wsState } from '#/network/connector/wsState';
import { LIMIT, SELL } from '../../sandbox/desk/trades';
import { until } from '../../test/startPortfolio';
import { clearFaults, desk, movePhoneClock, setFaults, withSandbox } from '../../test/startStores';
import { loseLine, MINUTE, ORDER, readOutcomes, rest, startTrades } from '../../test/startTrades';

withSandbox();

it('an order that arrives late is in doubt until its event comes, and is not doubled by a second press', async () => {
  const { isInDoubt, sender } = await startTrades();
  await setFaults({ deliverNextAfterMs: 3000 });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  expect(isInDoubt()).toBe(true);
  await until(() => !isInDoubt());

  await setFaults({ deliverNextAfterMs: 3000 });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  await expect.poll(readOutcomes, { timeout: 4000 }).toEqual(['executed', 'executed', 'repeated']);
  // What is known by now is no repeat.
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect((await desk.readBook()).positions).toHaveLength(4);
});

it('an order that the connector has lost sight of can be sent again', async () => {
  const { isInDoubt, sender } = await startTrades();
  await setFaults({ nextCallError: 4 });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect(isInDoubt()).toBe(false);
  expect((await desk.readBook()).positions).toHaveLength(2);
});

it('an accepted order of which neither the line nor the history tells is in doubt until one of them does', async () => {
  const { app, isInDoubt, sender, told } = await startTrades();
  await loseLine();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  expect(await sender.place(ORDER)).toEqual({ kind: 'accepted' });
  await vi.waitFor(() => expect(isInDoubt()).toBe(true), 9000);
  // After the next look in vain, the one after it is ten seconds off.
  await rest(6500);
  await clearFaults();
  app.networkStore.reopenWebsocket();
  await vi.waitFor(() => expect(isInDoubt()).toBe(false), 4000);
  expect(told.at(-1)).toBe('Market order #… filled | BUY 0.30 EURUSD @ 1.10020');
});

it('what is changed or taken back before anybody has heard of it is not in doubt', async () => {
  const { app, change, client, position, sender, told } = await startTrades();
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
  await rest(12_500);
  expect(told).toEqual([
    expect.stringMatching(/cancel/i),
    expect.stringMatching(/take profit .* canceled/),
    'Modified pending order #… | BUY 0.70 AUDUSD @ 0.50000',
  ]);
});

it('news of one order does not end the doubt about another', async () => {
  const { isInDoubt, sender, told } = await startTrades();
  await setFaults({ loseNextRequest: '502' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  await setFaults({ deliverNextAfterMs: 3000 });
  expect(await sender.place({ ...ORDER, volume: 0.7 })).toMatchObject({ kind: 'unknown' });
  await vi.waitFor(() => expect(told.at(-1)).toMatch(/filled . BUY 0.70/), 5000);
  expect(isInDoubt()).toBe(true);
  expect(told.filter((text) => text.startsWith('We could not confirm'))).toHaveLength(2);
});

it('an order like one that was in doubt ten minutes ago is carried out', async () => {
  const { sender } = await startTrades();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await loseLine({ loseNextReply: '502' });
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'unknown' });
  movePhoneClock(10 * MINUTE);
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect(await readOutcomes()).toEqual(['executed', 'executed']);
});

it('a doubt ends by itself, so that the next order is not taken for a repeat', async () => {
  const { isInDoubt, sender } = await startTrades();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await loseLine({ loseNextReply: '502' });
  const onLateSuccess = vi.fn();
  expect(await sender.place({ ...ORDER, onLateSuccess })).toMatchObject({ kind: 'unknown' });
  await setFaults({ refuseSockets: false });
  await until(() => wsState.isConnected);
  await rest(1500);
  expect(isInDoubt()).toBe(true);
  await clearFaults();
  await vi.waitFor(() => expect(isInDoubt()).toBe(false), 12_000);
  expect(onLateSuccess).toHaveBeenCalledOnce();
  expect(await sender.place(ORDER)).toMatchObject({ kind: 'accepted' });
  expect((await desk.readBook()).positions).toHaveLength(3);
});
