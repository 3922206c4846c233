/*
 * Drives a MarketDataStore through a faked subscription provider: prices go in through
 * onSymbolData, and autoruns play the screens, since an instrument is subscribed just while a
 * reaction reads its price. Fake timers let the tests step over waits, staleness and the return of
 * a lost price. The later tests add a ConnectorClock and keep the device's clock apart from the
 * connector's. wsState, the network status and connectorLead are shared between the tests, so what
 * one test sets there still stands in the next unless it is put back.
 */
import { autorun, observable, runInAction } from 'mobx';
import { afterEach, expect, it, onTestFinished, vi } from 'vitest';
import { connectorLead } from '#/network/connector/connectorTime';
import { wsState } from '#/network/connector/wsState';
import { networkActions } from '#/network/status/networkState';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { numericalFormatter } from '../logic/numericalFormatter';
import { ConnectorClock } from './ConnectorClock';
import { MarketDataStore } from './MarketDataStore';

/**
 * One symbol record answers for whatever name is asked, and without a record there is no last
 * close either. The flag's payload of 500 becomes the delay, in milliseconds, of
 * delayedFormattedBid.
 */
const create = (symbol?: ProtoOrvoSymbol, connectorClock?: ConnectorClock) => {
  const symbolDataProvider = {
    add: vi.fn(),
    addAhead: vi.fn((names: readonly string[]) => () => void release(names)),
    delete: vi.fn(),
    resubscribe: vi.fn(),
    setSubscription: vi.fn(),
    watchedSymbols: ['EURUSD'],
  };
  // Declared after the provider that uses it, which works because the disposer from addAhead reads
  // it when it is called, not when it is made.
  const release = vi.fn();
  const store = new MarketDataStore({
    symbolDataProvider,
    symbolListStore: {
      get: () => symbol,
      getLastClose: () => symbol?.closePrice,
      isMarketClosed: () => false,
    },
    featureFlagsStore: { get: () => ({ payload: 500 }) },
    numericFormatterStore: { formatNumber: numericalFormatter },
    connectorClock,
  });
  return { store, symbolDataProvider, release };
};

const time = '2026-01-05T12:00:00.000Z';

it('shows a batch as one change, in which the later price of an instrument stands', () => {
  const { store } = create();
  const seen: unknown[] = [];
  // Runs once at the start and again for each change it can see, so the length of seen counts the
  // drawings: four ticks in one action add a single entry.
  const stop = autorun(() => {
    const [euro, yen] = [store.get('EURUSD'), store.get('USDJPY')];
    seen.push([euro.formattedBid, euro.formattedAsk, yen.formattedBid, store.hasMarketData('GBPUSD')]);
  });
  // A tick replaces the one before it as a whole. The last EURUSD tick has a bid of 1.15 and no
  // ask, so the ask of 1.2 from the same batch does not survive.
  store.onSymbolData({
    event: [
      { symbol: 'EURUSD', time, bid: 1.1, ask: 1.2 },
      { symbol: 'GBPUSD', time, bid: 1.3 },
      { symbol: 'USDJPY', time, bid: 150 },
      { symbol: 'EURUSD', time, bid: 1.15 },
    ],
  });
  stop();
  expect(seen).toEqual([
    [undefined, undefined, undefined, false],
    ['1.15', undefined, '150.00', true],
  ]);
});

it.each(['formattedBid', 'delayedFormattedBid', 'isDataFresh'] as const)(
  'subscribes an instrument for as long as somebody observes its %s',
  (field) => {
    const { store, symbolDataProvider } = create();
    store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid: 1.1 }] });
    // A read outside a reaction observes nothing, so it must not subscribe.
    store.get('EURUSD')[field];
    expect(symbolDataProvider.add).not.toHaveBeenCalled();

    // Both observers share one subscription, and the price that comes in between runs them again
    // without a second add.
    const observers = [1, 2].map(() => autorun(() => store.get('EURUSD')[field]));
    store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid: 1.2 }] });
    observers[0]?.();
    expect([symbolDataProvider.add.mock.calls, symbolDataProvider.delete.mock.calls]).toEqual([
      [['EURUSD']],
      [],
    ]);
    // The instrument is let go when its last observer leaves, at once as far as the store goes:
    // the pause before unsubscribing is the provider's affair.
    observers[1]?.();
    expect(symbolDataProvider.delete.mock.calls).toEqual([['EURUSD']]);
  },
);

it('takes no price for live that is from before the line was lost, nor one that nobody can have read yet', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  // Changes wsState in an action, so that the store's reactions have run by the time this returns.
  // Each step below starts from what the step before it left behind, so their order matters.
  const connect = (isConnected: boolean) => runInAction(() => Object.assign(wsState, { isConnected }));
  connect(true);
  const { store, symbolDataProvider } = create();
  onTestFinished(store.initializer.clear);
  store.initializer.start();
  const push = () => store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid: 1.1 }] });
  const isLive = (afterMs = 0) => {
    vi.advanceTimersByTime(afterMs);
    return store.isPriceLive('EURUSD');
  };
  push();
  // GBPUSD gets a price but is not among the provider's watchedSymbols, so its loss is never a
  // reason to ask again. It has to stay lost when EURUSD alone comes back.
  store.onSymbolData({ event: [{ symbol: 'GBPUSD', time, bid: 1.3 }] });
  expect(isLive(60_000)).toBe(true);

  // The loss is noted as the line goes down. Its return clears nothing: a price is live again only
  // once a new tick for it has come.
  connect(false);
  connect(true);
  // The first question goes out with the loss, and the waits after it grow from 3 to 6 to 10
  // seconds and stay there. That makes questions at 0, 3, 9, 19, 29, 39, 49 and 59 seconds, eight
  // within the minute.
  expect(isLive(60_000)).toBe(false);
  // Not every three seconds, for the connector may have none to tell.
  expect(symbolDataProvider.resubscribe).toHaveBeenCalledTimes(8);
  // One that does not move only comes to who asks.
  symbolDataProvider.resubscribe.mockImplementationOnce(push);
  // The next question falls due 9 seconds into this wait and is answered by push. The price turns
  // live 500 ms later, which also ends the asking.
  expect(isLive(34_000)).toBe(true);
  symbolDataProvider.resubscribe.mockClear();
  expect([isLive(60_000), symbolDataProvider.resubscribe.mock.calls]).toEqual([true, []]);

  connect(false);
  connect(true);
  push();
  // At 400 ms the new price is younger than REACTION_MS, so a press could still be meant for the
  // old one. At 600 ms the 500 have passed.
  expect([isLive(400), isLive(200)]).toEqual([false, true]);
  expect(store.isPriceLive('GBPUSD')).toBe(false);

  // The line may not know yet.
  networkActions.setNetworkStatus(false);
  // The connection never closed here: the network going away is a loss of its own, and its return
  // does not bring the price back.
  networkActions.setNetworkStatus(true);
  expect(isLive()).toBe(false);
  push();
  expect(isLive(600)).toBe(true);

  // A browser stops a page that nobody sees, and its line may be dead by the time that it goes on.
  changeAppState('active');
  // What counts is how long ago the last batch was heard. The first return comes 600 ms after it
  // and the second 4600 ms, both within the 5000 of STALE_TIME_MS. The third comes after 8600 ms
  // and loses the price.
  expect(isLive(4000)).toBe(true);
  changeAppState('active');
  expect(isLive(4000)).toBe(true);
  changeAppState('active');
  expect(isLive()).toBe(false);
  push();
  expect(isLive(600)).toBe(true);

  // A phone closes the line in the background, and may hear of that only later.
  changeAppState('background');
  expect(isLive()).toBe(false);
  // This tick starts its 500 ms, but the line is lost again before they are over. The pending
  // timer then finds that losses has moved on and must not revive a price from the earlier line.
  push();
  connect(false);
  connect(true);
  expect(isLive(600)).toBe(false);

  // The line is the next account's by then.
  store.initializer.clear();
  // EURUSD is still lost at this point, so a question was pending. Clearing the initializer has to
  // cancel it as well as the reactions.
  symbolDataProvider.resubscribe.mockClear();
  vi.advanceTimersByTime(60_000);
  expect(symbolDataProvider.resubscribe).not.toHaveBeenCalled();
});

// The initializer is not started, for isPriceLive reads the connection state itself. No tick has
// come, so nothing is lost, and the answer hangs on the line alone.
it('says that a price that has yet to come is missing for want of a line, but not while it is merely loading', () => {
  const { store } = create();
  const change = (state: Partial<typeof wsState>) => runInAction(() => void Object.assign(wsState, state));
  onTestFinished(() => change({ hasConnectionError: false }));
  expect(store.isPriceLive('EURUSD')).toBe(true);
  change({ hasConnectionError: true });
  expect(store.isPriceLive('EURUSD')).toBe(false);
  change({ hasConnectionError: false });
  expect(store.isPriceLive('EURUSD')).toBe(true);
});

it('subscribes ahead what is about to be shown, until somebody sees a price', async () => {
  const { store, symbolDataProvider, release } = create();
  const names = observable.array<string>();
  // Fires at once with an empty list, so addAhead is first called with no names.
  store.subscribeAhead(() => [...names]);
  runInAction(() => names.push('EURUSD'));
  expect(symbolDataProvider.addAhead).toHaveBeenLastCalledWith(['EURUSD']);

  store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid: 1.1 }] });
  await Promise.resolve();
  // The single release so far is that of the empty list, given back after the new names were
  // added, so that names in both lists would never be dropped in between. Data alone does not end
  // the wait: hasPrices needs an observer.
  expect([store.hasPrices, release.mock.calls]).toEqual([false, [[[]]]]);

  // The price was there before its observer, so hasPrices is set a moment later rather than during
  // the autorun. Hence the wait for the release.
  onTestFinished(autorun(() => store.get('EURUSD').formattedBid));
  await vi.waitFor(() => expect(release).toHaveBeenLastCalledWith(['EURUSD']));
  expect(store.hasPrices).toBe(true);
});

it.each([
  ['a good price', {}, 1.1, ['1.10000', '10.0', '+10.00%']],
  ['no price', {}, undefined, []],
  ['a price of zero', {}, 0, []],
  ['a price that is no number', {}, Number.NaN, []],
  ['an endless price', {}, Number.POSITIVE_INFINITY, []],
  ['an endless close', { closePrice: Number.POSITIVE_INFINITY }, 1.1, ['1.10000', '10.0']],
  ['no digits', { digits: 0 }, 1.1, ['1', '10.0', '+10.00%']],
  ['negative digits', { digits: -3 }, 1.1, ['1.10', '10.0', '+10.00%']],
  ['absurd digits', { digits: 2e9 }, 1.1, ['1.10', '10.0', '+10.00%']],
])('shows what it can of %s', (_, record, bid, [price, spread, percent]) => {
  // The close is 1 unless a row replaces it, so a bid of 1.1 is a change of +10.00%. A bid that is
  // missing, zero or not finite leaves all three values undefined, while an endless close costs
  // the percentage alone. Digits that cannot be used fall back to two decimals.
  const { store } = create(createFakeSymbol({ closePrice: 1, ...record }));
  store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid, ask: 1.101 }] });
  const { formattedBid, formattedSpread, dailyChange } = store.get('EURUSD');
  expect([formattedBid, formattedSpread, dailyChange?.percent]).toEqual([price, spread, percent]);
});

// Applies to the tests above as well as to those below. A lead left over from one test would shift
// connectorNow in the next.
afterEach(() => {
  vi.useRealTimers();
  runInAction(() => connectorLead.set(0));
});

// With no price yet the status is stale. The tick is stamped with the present, still counts as
// fresh at 5000 ms and has expired by 6000, without another tick to set off the change.
it('turns stale by itself when the prices stop, and leaves no timer behind', () => {
  vi.useFakeTimers({ now: Date.parse(time) });
  const { store } = create();
  const seen: string[] = [];
  const stop = autorun(() => seen.push(store.getMarketStatus('EURUSD')));
  store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid: 1.1 }] });
  vi.advanceTimersByTime(5000);
  expect(seen).toEqual(['market-stale', 'market-fresh']);
  vi.advanceTimersByTime(1000);
  expect(seen.at(-1)).toBe('market-stale');
  stop();
  expect(vi.getTimerCount()).toBe(0);
});

/** A connector whose clock is right, a device whose clock is off by so much, and a header that shows the status. */
const watchStatus = (deviceErrorMs: number) => {
  vi.useFakeTimers({ now: Date.parse(time) + deviceErrorMs });
  const startedAt = performance.now();
  // Built on performance.now, which moves with the fake timers but not with setSystemTime. A test
  // can therefore set the device's clock while the connector's goes on undisturbed.
  const getTrueTime = () => Date.parse(time) + performance.now() - startedAt;
  const fetchTime = vi.fn(async () => getTrueTime());
  const { store } = create(undefined, new ConnectorClock(fetchTime));
  let status = '';
  onTestFinished(
    autorun(() => {
      status = store.getMarketStatus('EURUSD');
    }),
  );
  /** Lets so many seconds pass, each with a price of that age or with none. */
  const pass = async (seconds: number, ageMs?: number) => {
    // The price comes first and the second passes after it, so the status returned is that of one
    // second after the last price. The async advance also lets a pending answer from fetchTime
    // arrive.
    for (let second = 0; second < seconds; second += 1) {
      const stamp = ageMs === undefined ? undefined : new Date(getTrueTime() - ageMs).toISOString();
      if (stamp) store.onSymbolData({ event: [{ symbol: 'EURUSD', time: stamp, bid: 1.1 }] });
      await vi.advanceTimersByTimeAsync(1000);
    }
    return status;
  };
  return { pass, fetchTime };
};

// The first price is not compared, as it may be of any age. The second one shows the gap, and a
// single answer corrects it within the first two seconds. Where the clock is right nothing is
// asked.
it.each([
  ['right', 0, 0],
  ['a minute fast', 60_000, 1],
  ['an hour slow', -3_600_000, 1],
])('follows the stream on a device whose clock is %s', async (_name, deviceErrorMs, questions) => {
  const { pass, fetchTime } = watchStatus(deviceErrorMs);
  const seen = [await pass(2, 0), await pass(30, 0), await pass(6), await pass(1, 0)];
  expect(seen).toEqual(['market-fresh', 'market-fresh', 'market-stale', 'market-fresh']);
  expect(fetchTime).toHaveBeenCalledTimes(questions);
});

it("does not doubt the clock for a closed market's last price, however often it comes", () => {
  vi.useFakeTimers({ now: Date.parse(time) + 3_600_000 });
  const fetchTime = vi.fn(async () => Date.now());
  const { store } = create(undefined, new ConnectorClock(fetchTime));
  // The first tick has none before it and the second repeats its time, so neither reaches compare,
  // though both look an hour old.
  for (const bid of [1.1, 1.1]) store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid }] });
  expect(fetchTime).not.toHaveBeenCalled();
});

it('takes the time of a price for UTC where it names no zone', () => {
  // Read as local time, noon in New York would be 17:00 UTC in January, five hours ahead of the
  // clock, and would set off a question.
  vi.stubEnv('TZ', 'America/New_York');
  onTestFinished(() => void vi.unstubAllEnvs());
  vi.useFakeTimers({ now: Date.parse(time) });
  const fetchTime = vi.fn(async () => Date.now());
  const { store } = create(undefined, new ConnectorClock(fetchTime));
  for (const told of ['2026-01-05T12:00:00.000', '2026-01-05 12:00:01']) {
    store.onSymbolData({ event: [{ symbol: 'EURUSD', time: told, bid: 1.1 }] });
    expect([store.getMarketStatus('EURUSD'), fetchTime.mock.calls]).toEqual(['market-fresh', []]);
  }
});

it('does not take prices that come late for a wrong clock', async () => {
  const { pass, fetchTime } = watchStatus(0);
  // Prices that are 8 seconds old look the same as a clock that is 8 seconds fast. The connector's
  // answer agrees with the device, so they stay stale, and twenty of them cost two questions.
  expect(await pass(20, 8000)).toBe('market-stale');
  expect(fetchTime).toHaveBeenCalledTimes(2);
});

it.each<[string, () => Promise<number>]>([
  ['holds no time', async () => 0],
  ['was long on its way', () => new Promise((resolve) => setTimeout(resolve, 14_000, Date.now()))],
])('sets no clock by an answer that %s', async (_name, answer) => {
  const { pass, fetchTime } = watchStatus(0);
  fetchTime.mockImplementationOnce(answer);
  await pass(2, 3000);
  expect(fetchTime).toHaveBeenCalledOnce();
  // The slow answer carries the time at which it was asked for, 14 seconds before it arrives.
  // Sixteen seconds are enough to see it come in, and the status must not waver at that moment.
  for (let second = 0; second < 16; second += 1) expect(await pass(1, 0)).toBe('market-fresh');
});

it("asks for the connector's time again after a failure, and after the device's clock was set", async () => {
  const { pass, fetchTime } = watchStatus(60_000);
  fetchTime.mockRejectedValueOnce(new Error('No answer'));
  // Uncorrected, a price of this very second looks a minute old and so stale. The failed question
  // must not be the last: a later one succeeds within the next twenty seconds.
  expect([await pass(5, 0), await pass(20, 0)]).toEqual(['market-stale', 'market-fresh']);
  // Takes the device from a minute fast to 59 minutes slow, so the lead learnt before no longer
  // fits.
  vi.setSystemTime(Date.now() - 3_600_000);
  expect([await pass(6), await pass(2, 0)]).toEqual(['market-stale', 'market-fresh']);
});

it('asks once on each line whose prices have not confirmed the time, and again after a failure', async () => {
  vi.useFakeTimers({ now: Date.parse(time) });
  const fetchTime = vi.fn(async () => Date.now());
  const clock = new ConnectorClock(fetchTime);
  clock.initializer.start();
  onTestFinished(clock.initializer.clear);
  const open = async (price?: string) => {
    runInAction(() => Object.assign(wsState, { isConnected: false }));
    runInAction(() => Object.assign(wsState, { isConnected: true }));
    if (price) clock.compare(price);
    // Forgets the calls so far but keeps a rejection that is queued. What is counted is the minute
    // after the line opened, and compare has had its say before that.
    fetchTime.mockClear();
    await vi.advanceTimersByTimeAsync(60_000);
    return fetchTime.mock.calls.length;
  };
  // The elements are awaited in turn, so the price of the second line is stamped after the first
  // line's minute and agrees with the clock.
  expect([await open(), await open(new Date().toISOString())]).toEqual([1, 0]);
  fetchTime.mockRejectedValueOnce(new Error('No answer'));
  expect(await open()).toBe(2);
});

it("keeps a list's prices moving when the device's clock is set back", () => {
  vi.useFakeTimers({ now: Date.parse(time) });
  const { store } = create();
  const stop = autorun(() => store.get('EURUSD').delayedFormattedBid);
  store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid: 1.1 }] });
  // The second price is due half a second after it came. Reckoned by the device's clock, the wait
  // since the last shown price would seem to be an hour longer.
  vi.setSystemTime(Date.now() - 3_600_000);
  store.onSymbolData({ event: [{ symbol: 'EURUSD', time, bid: 1.2 }] });
  vi.advanceTimersByTime(500);
  expect(store.get('EURUSD').delayedFormattedBid).toBe('1.20');
  stop();
});
