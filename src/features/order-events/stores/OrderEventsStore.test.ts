/*
 * Checks how OrderEventsStore passes pushed events on to the toasts and to the list of
 * notifications. The client emits events directly, without a connection, and the mocks record what
 * arrives. The tests cover a toast that fails, the tidying of time and size, and the dropping of
 * doubles.
 */
import { expect, it, vi } from 'vitest';
import { createHttpAPIClient } from '#/network/connector/HttpAPIClient';
import { WebsocketClient } from '#/network/connector/WebsocketClient';
import { ProtoOrvoMarginCallEvent, ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import { OrderEventsStore } from './OrderEventsStore';

class Client extends WebsocketClient {
  pushOrder(fields: Partial<ProtoOrvoOrderEvent>): void {
    this.events.emit('orderEvent', ProtoOrvoOrderEvent.fromPartial({ account: 'main', ...fields }));
  }

  pushMarginCall(id: string, actualRiskLevel = 90): void {
    this.events.emit(
      'marginCallEvent',
      ProtoOrvoMarginCallEvent.create({ account: 'main', id, actualRiskLevel }),
    );
  }
}

/**
 * Both routers share one dispatch, so a call is counted whichever of them was chosen. The account
 * 'main' matches the one that the client puts into its events.
 */
const start = async () => {
  const client = new Client('', { appVersionCode: '1' });
  const [dispatch, addNotificationToList] = [vi.fn(), vi.fn()];
  const store = new OrderEventsStore(
    {
      activeTradingAccountStore: { requestAccountId: 'main' },
      authStore: { userId: null },
      networkStore: {
        connectorWebSocketClient: client,
        connectorHttpClient: createHttpAPIClient('http://nowhere.test'),
      },
      notificationActions: { addNotificationToList },
    } as unknown as ConstructorParameters<typeof OrderEventsStore>[0],
    {
      router: { dispatch },
      leftAccountRouter: { dispatch },
      lostTrades: { tag: '', getSync: () => undefined, setSync: () => {} },
    },
  );
  // The store subscribes to the client only here, so events must be pushed after it.
  await store.initializer.start();
  return { client, dispatch, addNotificationToList };
};

it('files an event whose toast has failed', async () => {
  const { client, dispatch, addNotificationToList } = await start();
  // The store catches this error, and must still reach the list after it.
  dispatch.mockImplementation(() => {
    throw new Error('No texts');
  });
  client.pushMarginCall('1');
  expect(addNotificationToList).toHaveBeenCalledOnce();
});

it('reads the time of an event in UTC where it names no zone, and its size without noise', async () => {
  const { client, dispatch, addNotificationToList } = await start();
  // Math.fround(-0.7) is about -0.69999999, the noise of a 32-bit number that has to be gone on
  // arrival.
  client.pushOrder({ timestamp: '2026-03-12 01:30:00', units: Math.fround(-0.7) });
  for (const take of [dispatch, addNotificationToList])
    expect(take.mock.calls[0]![0]).toMatchObject({ timestamp: '2026-03-12T01:30:00Z', units: -0.7 });
});

it('knows a double by all its fields, among the last thousand', async () => {
  const { client, dispatch } = await start();
  client.pushMarginCall('first', 80);
  client.pushMarginCall('first');
  // With the two before, these make 1001 different events, so the oldest, with level 80, is
  // dropped from memory.
  for (let index = 0; index < 999; index++) client.pushMarginCall(String(index));
  // The one with level 90 is still remembered and adds no call, so the count stays at 1001. Level
  // 80 then counts as new again.
  client.pushMarginCall('first');
  expect(dispatch).toHaveBeenCalledTimes(1001);
  client.pushMarginCall('first', 80);
  expect(dispatch).toHaveBeenCalledTimes(1002);
});
