/*
 * Drives one store against a fake connector on fake timers. The autorun keeps the history
 * observed, which starts the order listener; `tell` then plays an order event, and moving the
 * clock runs the pause, the read and the retries. The steps share their state, so each expectation
 * builds on the one before.
 */
import { autorun, observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoHistoryPosition, type ProtoOrvoOrderHistoryReq } from '#/protocol/generated/history';
import { TradeHistoryStore } from './TradeHistoryStore';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('reads a change again until it knows it, and complains once', async () => {
  const connector = { isDown: false, closeTime: 0 };
  const account = observable({ requestAccountId: '' });
  let tell = () => {};
  const show = vi.fn();
  const store = new TradeHistoryStore({
    activeTradingAccountStore: account,
    localeStore: new LocaleStore(),
    networkStore: {
      connectorHttpClient: {
        getOrderHistory: async ({ to }: ProtoOrvoOrderHistoryReq) => {
          if (connector.isDown) throw new Error('down');
          const { closeTime } = connector;
          // A window that has ended gets an empty answer. A `to` kept from before the jump of
          // three days would lie in the past, and `closeTime` would stay 1.
          if (to * 1000 < Date.now()) return { orders: [], positions: [] };
          return {
            orders: [],
            positions: [ProtoOrvoHistoryPosition.fromPartial({ positionId: '7', closeTime })],
          };
        },
      },
      connectorWebSocketClient: {
        onOrderEvent: (listener: () => void) => {
          tell = listener;
          return () => {};
        },
        onConnect: () => () => {},
      },
    } as never,
    toastStore: { show },
  });
  const leave = autorun(() => store.history);
  // A temporary account has become a full one.
  runInAction(() => {
    account.requestAccountId = 'default:5001';
  });
  await vi.waitFor(() => expect(store.history.position[0]?.closeTime).toBe(0));

  Object.assign(connector, { isDown: true, closeTime: 1 });
  tell();
  // Reads fail after 500, 5,500 and 10,500 ms, and the toast comes with the first alone. The next
  // retry is due at 15,500 ms, within the later 5,000.
  await vi.advanceTimersByTimeAsync(12_000);
  expect([store.history.position[0]?.closeTime, show.mock.calls.length]).toEqual([0, 1]);
  connector.isDown = false;
  await vi.advanceTimersByTimeAsync(5_000);
  expect([store.history.position[0]?.closeTime, show.mock.calls.length]).toEqual([1, 1]);

  // An app may stay open for days.
  vi.setSystemTime(Date.now() + 3 * 86_400_000);
  connector.closeTime = 2;
  tell();
  await vi.advanceTimersByTimeAsync(5_000);
  expect(store.history.position[0]?.closeTime).toBe(2);

  // Whoever has left hears nothing more of it.
  connector.isDown = true;
  leave();
  // Records are held, so this failure still reaches the callback, which has to return before it
  // shows or schedules anything.
  await store.refresh();
  await vi.advanceTimersByTimeAsync(12_000);
  expect(show).toHaveBeenCalledTimes(1);
});
