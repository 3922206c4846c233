/*
 * Runs the rating stores and their view model together, from order and margin events down to the
 * request for a rating, under fake timers. Each start builds new stores for an account, while the
 * storage in device lives on between starts, which is how a restart or a return to the account is
 * played through. Tests send events, let time pass and check whether a rating was requested.
 * Stopping clears every initializer, so nothing of one session goes on in the next.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';
import { openLink } from '#/platform/web-pages/openLink';
import { ProtoOrvoOrderStatus } from '#/protocol/generated/enums';
import type { PersistStorage } from '#/state/MmkvStorage';
import { ClosesProfitableTradeStore } from '../stores/ClosesProfitableTradeStore';
import { MarginCallForcedLiquidationBlockStore } from '../stores/MarginCallForcedLiquidationBlockStore';
import { RatingStore } from '../stores/RatingStore';
import { RatingTriggeredBlockStore } from '../stores/RatingTriggeredBlockStore';
import { SessionStartBlockStore } from '../stores/SessionStartBlockStore';
import { SmartAppRatingViewModel } from './SmartAppRatingViewModel';

// Replaces the module with mocks, so no link is really opened and the call can be checked.
vi.mock('#/platform/web-pages/openLink');

const DAY_MS = 24 * 3_600_000;

/**
 * Storage in memory with just a read and a write, hence the cast. Each call gives an empty one of
 * its own.
 */
const keep = (): PersistStorage<number> => {
  let value: number | undefined;
  return {
    getSync: () => value,
    setSync: (next: number | undefined) => {
      value = next;
    },
  } as PersistStorage<number>;
};

/**
 * Kept outside startAccount so that a second start finds the blocks of the first. The two blocks
 * must not share storage, or one would overwrite the time of the other.
 */
const device = { blocked: keep(), triggered: keep() };

/** The clock of the blocks ticks once a second, so days are left out and not lived through. */
const letDaysPass = async (days: number) => {
  // Moving the clock fires no timers. The five seconds after it leave up to one for the clock of
  // the blocks to notice the new date, and four for the wait before a question.
  vi.setSystemTime(Date.now() + days * DAY_MS);
  await vi.advanceTimersByTimeAsync(5000);
};

const startAccount = async ({
  isOn = true,
  isThereAStore = true,
  request = vi.fn(async () => true),
} = {}) => {
  const orderListeners = new Set<(event: never) => void>();
  const marginListeners = new Set<(event: never) => void>();
  // Returns the function that removes the listener, as the stores expect from a subscription.
  // After a stop, events reach nobody.
  const listen = (listeners: Set<(event: never) => void>) => (listener: (event: never) => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  // Observable, so that a test can turn the flag on later and have the view model notice.
  const flag = observable({ payload: isOn });
  const track = vi.fn();
  const stores = {
    activeTradingAccountStore: { requestAccountId: 'default:1' },
    networkStore: {
      connectorWebSocketClient: {
        onOrderEvent: listen(orderListeners),
        onMargincall: listen(marginListeners),
      },
    },
    analyticsStore: { track },
    appDataProvider: {
      getMarketLinks: () => ({ googlePlay: 'https://store.test/app?id=1', appStore: undefined }),
    },
    featureFlagsStore: { get: () => flag },
    navigationStore: { currentScreenName: 'HomeScreen' },
  } as never;
  const sessionStart = new SessionStartBlockStore();
  const marginCall = new MarginCallForcedLiquidationBlockStore(stores, { storage: device.blocked });
  const ratingTriggeredBlockStore = new RatingTriggeredBlockStore({ storage: device.triggered });
  const closesProfitableTradeStore = new ClosesProfitableTradeStore(stores);
  // The order counts, as the first store with an opinion decides. With the profitable trade in
  // front, its wish to ask would override the blocks.
  const ratingStore = new RatingStore([
    sessionStart,
    marginCall,
    ratingTriggeredBlockStore,
    closesProfitableTradeStore,
  ]);
  const viewModel = new SmartAppRatingViewModel(
    Object.assign(stores, { ratingStore, ratingTriggeredBlockStore, closesProfitableTradeStore }),
    { review: { isThereAStore, request } },
  );
  const members = [
    sessionStart,
    marginCall,
    ratingTriggeredBlockStore,
    closesProfitableTradeStore,
    viewModel,
  ];
  for (const { initializer } of members) initializer.start();
  // One millisecond lets the timer of the session start fire and the stored blocks be read. Only
  // then does the margin call store listen for events.
  await vi.advanceTimersByTimeAsync(1);
  const tell = (listeners: typeof orderListeners, event: Partial<ConnectorEvent>) => {
    // The account comes before the spread, so an event can name another one.
    for (const listener of listeners) listener({ account: 'default:1', ...event } as never);
  };
  return {
    request,
    track,
    ratingStore,
    flag,
    stop: () => {
      for (const { initializer } of members) initializer.clear();
    },
    // By default a completed close with a profit of 12.5, the case that leads to a question. Tests
    // override only the field they are about.
    close: (event: Partial<ConnectorEvent> = {}) =>
      tell(orderListeners, {
        effect: 'CLOSING',
        orderStatus: ProtoOrvoOrderStatus.ORDER_STATUS_COMPLETED,
        profit: 12.5,
        linkedOrderId: 77,
        ...event,
      }),
    callMargin: (event: Partial<ConnectorEvent> = {}) =>
      tell(marginListeners, { actualRiskLevel: 87.5, ...event }),
  };
};

beforeEach(() => {
  // A fixed start keeps the results independent of the day on which the tests run.
  vi.useFakeTimers({ now: Date.parse('2026-03-11T12:00:00Z') });
  // New storage for each test, or a block set by one would silence the next.
  device.blocked = keep();
  device.triggered = keep();
});
afterEach(() => vi.useRealTimers());

it('asks once, four seconds after a position was closed at a profit, and then not for 30 days', async () => {
  const { close, request, track, stop } = await startAccount();
  close();
  // Stops one millisecond short, so that the two checks together pin the delay to exactly four
  // seconds.
  await vi.advanceTimersByTimeAsync(3999);
  expect(request).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(request).toHaveBeenCalledOnce();
  expect(track).toHaveBeenCalledWith(
    'Rating Prompt Requested',
    expect.objectContaining({ location: 'Home' }),
  );
  // A second profitable trade within the block, which must not lead to another question.
  close({ linkedOrderId: 78 });
  await letDaysPass(1);
  stop();

  const later = await startAccount();
  // This trade is remembered while the block holds. It is not lost, only held back.
  later.close();
  await vi.advanceTimersByTimeAsync(5000);
  expect(later.request).not.toHaveBeenCalled();
  expect(later.ratingStore.state.reason).toBe('rating_already_triggered');
  // With the one day before, more than 30 days have now gone by since the first question, so the
  // block ends and the waiting trade gets its turn.
  await letDaysPass(29);
  expect(later.request).toHaveBeenCalledOnce();
  // One trade is reason for one question.
  await letDaysPass(31);
  expect(later.request).toHaveBeenCalledOnce();
  later.stop();
});

it('asks again in the same year when the last question was by a clock that was years ahead', async () => {
  // The first round stores a block 1000 days ahead, and the second goes back to the present. The
  // distance between the two is far more than 30 days in either direction, so the block no longer
  // holds. Without the absolute value the difference would be negative, and the block would last
  // for years.
  for (const days of [1000, -1000]) {
    await letDaysPass(days);
    const { close, request, stop } = await startAccount();
    close();
    await vi.advanceTimersByTimeAsync(5000);
    expect(request).toHaveBeenCalledOnce();
    stop();
  }
});

// Each case spoils one field of a close that would otherwise lead to a question.
it.each<[string, Partial<ConnectorEvent>]>([
  ['no profit', { profit: 0 }],
  ['a loss', { profit: -3 }],
  ['a close that is only accepted', { orderStatus: ProtoOrvoOrderStatus.ORDER_STATUS_ACCEPTED }],
  ['a position that was opened', { effect: undefined }],
])('does not ask after %s', async (_, event) => {
  const { close, request, stop } = await startAccount();
  close(event);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(request).not.toHaveBeenCalled();
  stop();
});

it('does not ask within a week of a margin call or a stop-out on the account', async () => {
  const first = await startAccount();
  // The loss keeps the stop-out itself from counting as a good moment to ask.
  const stopOut = { reason: 'By Stop Out', profit: -50 };
  // Four events that must not block: a margin call of another account, one with a risk level of 0,
  // a stop-out of another account, and one that is only accepted.
  first.callMargin({ account: 'default:2' });
  first.callMargin({ actualRiskLevel: 0 });
  first.close({ account: 'default:2', ...stopOut });
  first.close({ orderStatus: ProtoOrvoOrderStatus.ORDER_STATUS_ACCEPTED, ...stopOut });
  expect(first.ratingStore.state.reason).toBeUndefined();
  first.close();
  // Halfway through the four seconds, so the margin call has to stop a question that is already on
  // its way.
  await vi.advanceTimersByTimeAsync(2000);
  first.callMargin();
  await vi.advanceTimersByTimeAsync(5000);
  expect(first.request).not.toHaveBeenCalled();
  first.stop();

  const { close, request, stop } = await startAccount();
  close();
  await letDaysPass(6);
  expect(request).not.toHaveBeenCalled();
  // Starts the week anew, six days after the margin call. The profitable trade from before stays
  // remembered, as a loss does not replace it.
  close(stopOut);
  // About twelve days after the margin call but only six after the stop-out, so the block still
  // holds.
  await letDaysPass(6);
  expect(request).not.toHaveBeenCalled();
  // Completes the seven days since the stop-out, and the trade that waited is asked about.
  await letDaysPass(1);
  expect(request).toHaveBeenCalledOnce();
  stop();
});

it.each([
  ['when the account is left before its time', true],
  ['in a browser, where there is no store', false],
])('does not ask %s', async (_, isThereAStore) => {
  const { close, request, stop } = await startAccount({ isThereAStore });
  close();
  // With a store, the account is left at two seconds, before the four are over. Without one, the
  // whole wait passes first, to show that nothing comes of it.
  await vi.advanceTimersByTimeAsync(isThereAStore ? 2000 : 10_000);
  stop();
  // Time goes on after the stop, which would bring out a timer that was left running.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(request).not.toHaveBeenCalled();
});

it('waits for its flag, and opens the store where it offers no sheet', async () => {
  const { close, flag, request, stop } = await startAccount({
    isOn: false,
    request: vi.fn(async () => false),
  });
  // The trade comes while the flag is off. It has to be remembered, as no other one follows after
  // the flag is turned on.
  close();
  await vi.advanceTimersByTimeAsync(5000);
  expect(request).not.toHaveBeenCalled();
  runInAction(() => {
    flag.payload = true;
  });
  await vi.advanceTimersByTimeAsync(4000);
  // The request gave false, so the store page is opened instead. The link already has a query, so
  // the parameter is added with an ampersand.
  expect(openLink).toHaveBeenCalledWith('https://store.test/app?id=1&showAllReviews=true');
  stop();
});
