import { expect, it, vi } from 'vitest';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import { ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { ACCEPTED, COMPLETED, MARKET, SELL } from '../../sandbox/desk/trades';
import { desk, setFaults, withSandbox } from '../../test/startStores';
import { changeOrder, changePrice, REJECTION, readOutcomes, rest, startTrades } from '../../test/startTrades';

withSandbox();

type Socket = { events: { emit: (name: string, event: ProtoOrvoOrderEvent) => void } };

const refuseCloses = ({ interceptors }: HttpAPIClient) =>
  interceptors.request.use(({ payloadType }) => {
    if (payloadType === ProtoOrvoPayloadType.PAYLOAD_TYPE_CLOSE_POSITION_REQ) throw new Error('Refused');
  });

const countPositions = async () => (await desk.readBook()).positions.length;

it.each([
  ['all', 'whole'],
  ['a part', 0.5],
] as const)('a lost close of %s no longer hangs once all of the position is closed', async (_, volume) => {
  const { close, isInDoubt } = await startTrades();
  await setFaults({ loseNextRequest: 'hang' });
  const first = close(volume);
  await rest(300);
  expect(await close('whole')).toBe('accepted');
  expect([await countPositions(), await Promise.race([first, rest(3000)]), isInDoubt()]).toEqual([
    0,
    'accepted',
    false,
  ]);
});

it('a second close of all is the first one for a connector that still works on that', async () => {
  const { close, isInDoubt, told } = await startTrades();
  await setFaults({ dealNextAfterMs: 3000 });
  const first = close('whole');
  await rest(500);
  expect(await Promise.all([close('whole'), first])).toEqual(['accepted', 'accepted']);
  await vi.waitFor(async () => expect(await readOutcomes()).toEqual(['executed', 'repeated']), 9000);
  await vi.waitFor(() => expect(told.at(-1)).toMatch(/^You closed your EURUSD Position/), 9000);
  await rest(500);
  expect([told.filter((text) => text.includes('losed')).length, isInDoubt()]).toEqual([1, false]);
});

it('a second close of all that is refused while the news of the first one is late is no failure', async () => {
  const { close, told } = await startTrades();
  await setFaults({ latePushMs: 3000 });
  expect([await close('whole'), await close('whole')]).toEqual(['accepted', 'accepted']);
  expect(await readOutcomes()).toEqual(['executed', 'refused']);
  await rest(3000);
  expect(told).toEqual([expect.stringMatching(/^You closed your EURUSD Position/)]);
});

it('the end of a close that was made again is heard, though only the first press was told of its order', async () => {
  const { app, close, isInDoubt, position } = await startTrades();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 5, times: 99 } });
  await setFaults({ silence: true, loseNextRequest: 'hang' });
  const { events } = app.networkStore.connectorWebSocketClient as unknown as Socket;
  const tell = (orderStatus: typeof ACCEPTED | typeof COMPLETED) => {
    const event = ProtoOrvoOrderEvent.fromPartial({
      account: app.activeTradingAccountStore.requestAccountId,
      orderId: 900_001,
      orderStatus,
      type: MARKET,
      side: SELL,
      symbol: 'EURUSD',
      units: -2,
      effect: 'CLOSING',
      linkedOrderId: Number(position.positionId),
    });
    events.emit('orderEvent', event);
  };
  const first = close('whole');
  await rest(300);
  tell(ACCEPTED);
  expect(await Promise.all([close('whole'), first])).toEqual(['accepted', 'accepted']);
  tell(COMPLETED);
  // By then it would be in doubt.
  await rest(12_000);
  expect(isInDoubt()).toBe(false);
});

it('a second close of all that is refused since the first went through is no failure', async () => {
  const { client, close, told } = await startTrades();
  await setFaults({ silence: true, loseNextReply: 'hang' });
  const first = close('whole');
  await rest(500);
  refuseCloses(client);
  expect(await Promise.all([close('whole'), first])).toEqual(['accepted', 'accepted']);
  await vi.waitFor(
    () => expect(told).toEqual([expect.stringMatching(/^You closed your EURUSD Position/)]),
    5000,
  );
});

it('a second close of all that is refused says nothing of the first one, which is on its way', async () => {
  const { close, told } = await startTrades();
  await setFaults({ dealNextAfterMs: 4000 });
  const first = close('whole');
  await rest(1000);
  await setFaults({ nextCallError: 1 });
  expect(await Promise.all([close('whole'), first])).toEqual(['accepted', 'accepted']);
  expect(await readOutcomes()).toEqual(['refused', 'executed']);
  expect(told).toEqual([expect.stringMatching(/^You closed your EURUSD Position/)]);
});

it('the refusal of a second close of all is told soon where the first one hangs', async () => {
  const { app, client, position } = await startTrades();
  const accountId = app.activeTradingAccountStore.requestAccountId;
  const { positionId, symbol, side } = position;
  const close = () => client.closePosition({ accountId, positionId, symbol, side, volume: 'whole' });
  await setFaults({ loseNextRequest: 'hang' });
  close().catch(() => {});
  await rest(500);
  refuseCloses(client);
  await expect(Promise.race([close(), rest(9000)])).rejects.toThrow('Refused');
});

it('a close that was rejected unheard is carried out by the next press', async () => {
  const { close } = await startTrades();
  await setFaults({ ...REJECTION, latePushMs: 9000 });
  for (const _ of [1, 2]) await close('whole');
  expect(await readOutcomes()).toEqual(['rejected', 'executed']);
});

it('the event of a part that was late does not speak for the close of all after it', async () => {
  const { close, told } = await startTrades();
  await setFaults({ lateReplyMs: 2500, latePushMs: 2500 });
  close(0.5);
  await rest(500);
  await setFaults({ loseNextRequest: 'hang' });
  const last = close('whole');
  await vi.waitFor(() => expect(told.at(-1)).toMatch(/^You partially closed/), 5000);
  expect(await Promise.race([last, rest(1500)])).toBeUndefined();
});

it('a close of all that is rejected says nothing of a part that is still without an answer', async () => {
  const { close, told } = await startTrades();
  await setFaults({ loseNextRequest: 'hang' });
  const part = close(0.5);
  await rest(300);
  await setFaults(REJECTION);
  await close('whole');
  expect(told).toEqual([expect.stringMatching(/^EURUSD Position #… failed to close/)]);
  expect(await Promise.race([part, rest(1500)])).toBeUndefined();
});

it('the event of a change that was late does not speak for the next change of the same order', async () => {
  const started = await startTrades();
  const { change, client } = started;
  await setFaults({ lateReplyMs: 1500, latePushMs: 1500 });
  const first = changePrice(started);
  await rest(300);
  await setFaults({ loseNextRequest: 'hang' });
  const next = change((accountId) => client.modifyOrder({ accountId, ...changeOrder(started, 1.27) }));
  expect(await first).toBe('accepted');
  expect(await Promise.race([next, rest(1500)])).toBeUndefined();
});

it('the rejection of a part that was late does not speak for the close of all after it', async () => {
  const { close, told, isInDoubt } = await startTrades();
  await setFaults({ ...REJECTION, lateReplyMs: 1500, latePushMs: 1500 });
  const part = close(0.5);
  await rest(500);
  expect(await Promise.all([close('whole'), part])).toEqual(['accepted', 'accepted']);
  // By then it would be in doubt.
  await rest(12_000);
  expect([told.length, isInDoubt()]).toEqual([2, false]);
});

it('the close of the rest is told as that, though an equal half was closed unheard before', async () => {
  const { app, close, told, isInDoubt } = await startTrades();
  const { events } = app.networkStore.connectorWebSocketClient as unknown as Socket;
  const emit = events.emit.bind(events);
  const losing = vi.spyOn(events, 'emit').mockImplementation((name, event) => {
    if (name !== 'orderEvent') emit(name, event);
  });
  await close(1);
  losing.mockRestore();
  await close('whole');
  // By then it would be in doubt.
  await rest(12_000);
  expect(told).toEqual([
    expect.stringMatching(/^You closed your EURUSD Position/),
    expect.stringMatching(/^You partially closed your EURUSD Position/),
  ]);
  expect(isInDoubt()).toBe(false);
});
