/*
 * Runs the symbol list and symbol tree stores against a mocked HTTP client and a storage with a
 * fixed content, mostly under fake time. `create` wires both stores to the error gate, while
 * `startAt` and `comeBack` play a device that sleeps and returns. Many times lie close to a full
 * hour, because the list store compares hours to decide when to ask again and whether its closes
 * still count. Connection state and connector lead are shared between the tests, so whoever
 * changes them puts them back at the end.
 */
import { autorun, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { connectorLead } from '#/network/connector/connectorTime';
import { wsState } from '#/network/connector/wsState';
import type { NetworkStore } from '#/network/NetworkStore';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import type { ProtoOrvoSymbol, ProtoOrvoSymbolTree } from '#/protocol/generated/instruments';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { UNLIMITED_LOTS } from '../logic/readTerms';
import { MarketDataErrorGateViewModel } from '../view-models/MarketDataErrorGateViewModel';
import { awaitSymbolTreeReady } from './awaitSymbolTreeReady';
import { type KeptSymbols, SymbolListStore } from './SymbolListStore';
import { SymbolTreeStore } from './SymbolTreeStore';

/**
 * Each key becomes a sub-category of one single category, in the order of the keys. The cast
 * stands in for the fields that are left out.
 */
const toTree = (groups: Record<string, string[]>) =>
  ({
    categories: [{ subCategories: Object.entries(groups).map(([name, symbols]) => ({ name, symbols })) }],
  }) as ProtoOrvoSymbolTree;

type Kept = { activeAccount?: object; keptTree?: object; keptList?: KeptSymbols };

/**
 * Both requests reject until a test gives them an answer, so what a store shows before that was
 * kept.
 */
const create = ({ activeAccount, keptTree, keptList }: Kept = {}) => {
  const client = {
    getSymbolsList: vi.fn().mockRejectedValue(new Error('No list')),
    getSymbolsTree: vi.fn().mockRejectedValue(new Error('No tree')),
  };
  const stores = {
    activeTradingAccountStore: { requestAccountId: '', activeAccount },
    networkStore: { connectorHttpClient: client } as unknown as NetworkStore,
  };
  // Hands out the same value at each read and drops what is written.
  const holding = <Value>(value?: Value) => ({ tag: 'test', getSync: () => value, setSync: () => {} });
  const list = new SymbolListStore(stores, { symbolsStorage: holding(keptList) });
  const tree = new SymbolTreeStore(stores, { storage: holding(keptTree as ProtoOrvoSymbolTree) });
  const gate = new MarketDataErrorGateViewModel({ symbolListStore: list, symbolTreeStore: tree });
  return { client, list, tree, gate };
};

// A plain object inherits `constructor` and `__proto__`, so a lookup without the own-property
// check would find something under these names.
it.each(['NOPE', '', 'constructor', '__proto__'])('knows nothing of "%s"', async (name) => {
  const { client, list } = create();
  client.getSymbolsList.mockResolvedValue({ symbols: [createFakeSymbol()] });
  await list.initializer.start();
  // Closed takes sessions that are known and not open now. An unknown name has no sessions, hence
  // the `false` for it below.
  expect(list.isMarketClosed('EURUSD')).toBe(true);
  expect([list.get(name), list.isMarketClosed(name), list.getNextTradingSession(name)]).toEqual([
    undefined,
    false,
    undefined,
  ]);
});

it('reads the last closes again after each full hour, for a trading day may have ended', async () => {
  vi.useFakeTimers({ now: Date.parse('2026-03-11T21:30:00Z') });
  onTestFinished(() => void vi.useRealTimers());
  const { client, list } = create();
  client.getSymbolsList.mockResolvedValue({ symbols: [createFakeSymbol({ closePrice: 1.1 })] });
  await list.initializer.start();
  client.getSymbolsList.mockResolvedValue({ symbols: [createFakeSymbol({ closePrice: 1.2 })] });
  // It is 21:59 now, still the hour of the first list. The two minutes after that pass 22:00,
  // where the look of each minute finds a new hour and asks again.
  await vi.advanceTimersByTimeAsync(29 * 60_000);
  expect(list.get('EURUSD')?.closePrice).toBe(1.1);
  await vi.advanceTimersByTimeAsync(2 * 60_000);
  expect(list.get('EURUSD')?.closePrice).toBe(1.2);
  list.initializer.clear();
  // Five more full hours pass after the clear. The count stays at 2: one call at the start and one
  // after 22:00.
  await vi.advanceTimersByTimeAsync(5 * 3_600_000);
  expect(client.getSymbolsList).toHaveBeenCalledTimes(2);
});

/**
 * The rate is the same in each tier, so that only the end volumes can make a difference.
 */
const toTiers = (...endVolumes: number[]) => ({
  rateType: 'TIERED',
  tiers: endVolumes.map((endVolume) => ({ endVolume, value: 0.01 })),
});

// Each row has a title, what the connector tells and what the store should make of it, both laid
// over the fake symbol. An empty last object means that the plain fake symbol must come out.
// `Math.fround(0.01)`, for example, is 0.009999999776482582 and has to end as 0.01, and `2.3 *
// 100_000` is 229999.99999999997 and has to end as 230000.
it.each<[string, Partial<ProtoOrvoSymbol>, Partial<ProtoOrvoSymbol>]>([
  [
    'steps and sizes in single precision',
    {
      priceIncrement: Math.fround(0.00001),
      pipSize: Math.fround(0.0001),
      minOrderSize: Math.fround(0.01),
      minOrderSizeIncrement: Math.fround(0.01),
      maxOrderSize: Math.fround(0.7),
    },
    { maxOrderSize: 0.7 },
  ],
  ['a step with the noise of a sum', { minOrderSizeIncrement: 0.010000000000000002 }, {}],
  ['terms that are not set', { priceIncrement: 0, pipSize: 0, minOrderSize: 0 }, {}],
  ['prices in whole points', { digits: 0, priceIncrement: 0, pipSize: 0 }, { priceIncrement: 1, pipSize: 1 }],
  ['no largest size', { maxOrderSize: 0 }, { maxOrderSize: UNLIMITED_LOTS }],
  ['a largest size of -1', { maxOrderSize: -1 }, { maxOrderSize: UNLIMITED_LOTS }],
  ['an endless largest size', { maxOrderSize: Number.POSITIVE_INFINITY }, { maxOrderSize: UNLIMITED_LOTS }],
  [
    'a last margin tier that ends at 0',
    { marginRate: toTiers(2.3 * 100_000, 0) },
    { marginRate: toTiers(230_000, -1) },
  ],
])('understands %s, also when the list is kept', async (_, told, meant) => {
  const { client, list } = create();
  client.getSymbolsList.mockResolvedValue({ symbols: [createFakeSymbol(told)] });
  await list.request.fetch();
  // The way through JSON stands for the storage. It turns Infinity into null, so an endless size
  // passes only if it was made finite before. With `??` the row that tells 0 digits also expects
  // 0, and the rows without digits expect 5.
  expect(JSON.parse(JSON.stringify(list.get('EURUSD')))).toEqual(
    createFakeSymbol({ ...meant, digits: told.digits ?? 5 }),
  );
});

const setConnected = (isConnected: boolean) => runInAction(() => Object.assign(wsState, { isConnected }));

/**
 * Each way back first goes away, since setting a state that already holds would be no change to
 * react to.
 */
const comeBack = {
  'the app': () => {
    changeAppState('background');
    changeAppState('active');
  },
  'the line': () => {
    setConnected(false);
    setConnected(true);
  },
};

/** As a device that slept: its timers have not run meanwhile. */
const sleepUntil = (time: string) => void vi.setSystemTime(time);

/**
 * Starts a list with 1.1 as its last close, then leaves further requests open until `arrive`
 * answers them with 1.2. A test can so look at the time in between.
 */
const startAt = async (time: string) => {
  vi.useFakeTimers({ now: Date.parse(time) });
  const { client, list } = create();
  const answer = (closePrice: number) => ({ symbols: [createFakeSymbol({ closePrice })] });
  client.getSymbolsList.mockResolvedValue(answer(1.1));
  // Connected before the start, so that the start itself does not look like a line that has come
  // back.
  setConnected(true);
  await list.initializer.start();
  onTestFinished(() => {
    list.initializer.clear();
    setConnected(false);
    vi.useRealTimers();
  });
  const next = createDeferred<ReturnType<typeof answer>>();
  client.getSymbolsList.mockReturnValue(next.promise);
  const arrive = async () => {
    next.resolve(answer(1.2));
    // No time passes, but the promises behind the answer get to run.
    await vi.advanceTimersByTimeAsync(0);
  };
  return { client, list, arrive };
};

it.each(Object.entries(comeBack))(
  'asks for the last closes as soon as %s is back after a full hour, and shows none of the day before till then',
  async (_, back) => {
    const { client, list, arrive } = await startAt('2026-03-11T20:50:00Z');
    const shown: unknown[] = [];
    onTestFinished(autorun(() => shown.push(list.getLastClose('EURUSD'))));
    // The list is from the hour that ended at 21:00. Three minutes over is more than the two that
    // `LATE_MS` allows, so its closes are withdrawn.
    sleepUntil('2026-03-11T21:03:00Z');
    back();
    back();
    // The second return finds that this hour has been asked for already, so there are two calls
    // and not three. The instrument itself stays, old close included; only `getLastClose` holds it
    // back.
    expect([client.getSymbolsList.mock.calls.length, list.get('EURUSD')?.closePrice]).toEqual([2, 1.1]);
    await arrive();
    expect(shown).toEqual([1.1, undefined, 1.2]);
  },
);

it.each(Object.entries(comeBack))('asks nothing when %s comes and goes within the hour', async (_, back) => {
  const { client, list } = await startAt('2026-03-11T21:01:00Z');
  // 58 minutes have passed, but 21:01 and 21:59 share an hour: the full hour counts, not the age
  // of the list.
  sleepUntil('2026-03-11T21:59:00Z');
  for (let times = 0; times < 20; times += 1) back();
  expect([client.getSymbolsList.mock.calls.length, list.getLastClose('EURUSD')]).toEqual([1, 1.1]);
});

it('keeps the changes on show while people stay over a full hour', async () => {
  const { client, list, arrive } = await startAt('2026-03-11T21:59:30Z');
  // The first look comes at 22:00:30. It asks because the hour is new, but 30 seconds over is
  // within `LATE_MS`, so 1.1 stays until the answer is there.
  await vi.advanceTimersByTimeAsync(60_000);
  expect([client.getSymbolsList.mock.calls.length, list.getLastClose('EURUSD')]).toEqual([2, 1.1]);
  await arrive();
  expect(list.getLastClose('EURUSD')).toBe(1.2);
});

it('keeps the changes on show when the phone turns out to be hours behind', async () => {
  const { client, list } = await startAt('2026-03-11T10:10:00Z');
  onTestFinished(() => runInAction(() => connectorLead.set(0)));
  // The lead applies to the noted time as well as to the present one. Both move from hour 10 to
  // hour 13, so the list still belongs to the running hour.
  runInAction(() => connectorLead.set(3 * 3_600_000));
  await vi.advanceTimersByTimeAsync(60_000);
  expect([client.getSymbolsList.mock.calls.length, list.getLastClose('EURUSD')]).toEqual([1, 1.1]);
});

it('takes no answer of the evening for one of the morning', async () => {
  const { client, list } = await startAt('2026-03-11T21:30:00Z');
  const late = createDeferred<object>();
  // Only the next call gets this promise. The one after it gets the open promise from `startAt`,
  // which stays unanswered here.
  client.getSymbolsList.mockReturnValueOnce(late.promise);
  list.request.fetch();
  sleepUntil('2026-03-12T07:10:00Z');
  comeBack['the app']();
  // The return has replaced this request, so its 1.15 is dropped. Of the three calls, the start
  // made the first, the evening the second and the return the third.
  late.resolve({ symbols: [createFakeSymbol({ closePrice: 1.15 })] });
  await vi.advanceTimersByTimeAsync(0);
  expect([client.getSymbolsList.mock.calls.length, list.getLastClose('EURUSD')]).toEqual([3, undefined]);
});

it('does not wait for its next attempt once the line is back', async () => {
  const { client } = await startAt('2026-03-11T21:30:00Z');
  client.getSymbolsList.mockRejectedValue(new Error('Offline'));
  sleepUntil('2026-03-12T07:10:00Z');
  comeBack['the app']();
  await vi.advanceTimersByTimeAsync(120_000);
  // How many attempts fit into the two minutes does not matter here. The count is taken right
  // before the line returns, and one more call must follow without time passing.
  const { length } = client.getSymbolsList.mock.calls;
  comeBack['the line']();
  expect(client.getSymbolsList).toHaveBeenCalledTimes(length + 1);
});

it.each([
  { opened: 'in the same hour', time: '21:40', close: 1.1 },
  { opened: 'after the next full hour', time: '22:01', close: undefined },
])('counts changes from a kept list only within its hour: opened $opened', async ({ time, close }) => {
  vi.useFakeTimers({ now: Date.parse(`2026-03-11T${time}:00Z`) });
  const readAt = Date.parse('2026-03-11T21:30:00Z');
  // The client rejects, so the closes can only come from the kept list. Read at 21:30, it is of
  // the same hour at 21:40 but not at 22:01, where the instrument is still known and its close is
  // not counted from.
  const { list } = create({
    keptList: { readAt, symbols: { EURUSD: createFakeSymbol({ closePrice: 1.1 }) } },
  });
  onTestFinished(() => {
    list.initializer.clear();
    vi.useRealTimers();
  });
  await list.initializer.start();
  expect([list.get('EURUSD')?.closePrice, list.getLastClose('EURUSD')]).toEqual([1.1, close]);
});

it('opens and closes a market by itself at the edges of its session', async () => {
  vi.useFakeTimers({ now: Date.parse('2026-03-11T08:59:58Z') });
  onTestFinished(() => void vi.useRealTimers());
  const { client, list } = create();
  const tradingSessions = [
    { event: 'SESSION_OPEN', time: 'Wednesday, 09:00:00Z' },
    { event: 'SESSION_CLOSE', time: 'Wednesday, 09:05:00Z' },
  ];
  client.getSymbolsList.mockResolvedValue({ symbols: [createFakeSymbol({ tradingSessions })] });
  // Only the request runs, not the initializer, so the minute timer of the store does not exist in
  // this test.
  await list.request.fetch();
  const seen: string[] = [];
  const stop = autorun(() =>
    seen.push(`${new Date().toISOString().slice(11, 16)} ${list.isMarketClosed('EURUSD')}`),
  );
  // From 08:59:58 this leads to 09:05:03, just past the close. The clock goes on in between, but
  // the autorun notes only the changes of the result.
  vi.advanceTimersByTime(305_000);
  stop();
  expect(seen).toEqual(['08:59 true', '09:00 false', '09:05 true']);
  // Once nobody observes the result, the clock behind it must have stopped too.
  expect(vi.getTimerCount()).toBe(0);
});

it.each([
  ['a guest', undefined, ['XAUUSD']],
  ['an account', {}, ['XAUUSD', 'BTCUSD']],
])('offers crypto or not to %s', async (_, activeAccount, names) => {
  // The fetch fails in this test, so the tree comes from the storage. An empty object is enough as
  // an account, since only its presence is tested.
  const keptTree = toTree({ Gold: ['XAUUSD'], 'SB Cryptocurrencies': ['BTCUSD'] });
  const { tree } = create({ activeAccount, keptTree });
  await tree.initializer.start();
  expect([[...tree.availableSymbols], tree.isCryptoEnabled]).toEqual([names, !!activeAccount]);
});

it('keeps its set of names until an instrument comes or goes', async () => {
  const { client, tree } = create();
  const refresh = async (...names: string[]) => {
    client.getSymbolsTree.mockResolvedValue({ tree: toTree({ Gold: names }) });
    await tree.request.fetch();
    return tree.availableSymbols;
  };
  const first = await refresh('A', 'B');
  // `toBe` compares identity: another order and a repeated B must give back the very same set.
  expect(await refresh('B', 'A', 'B')).toBe(first);
  expect([...(await refresh('A', 'C'))]).toEqual(['A', 'C']);
});

it.each([
  ['nothing', undefined, 'error-loading-categories'],
  ['something that is no tree', {}, 'error-loading-categories'],
  ['a tree', toTree({ Gold: ['XAUUSD'] }), 'error-loading-symbols'],
])('judges a failed start with %s kept', async (_, keptTree, error) => {
  const { list, tree, gate } = create({ keptTree });
  // Both starts complete although both requests fail. The gate then names the categories if the
  // tree is empty, and the symbols if a kept tree has filled it.
  await Promise.all([list.initializer.start(), tree.initializer.start()]);
  expect(gate.error).toBe(error);
});

it('asks once more for an empty tree, and tells whoever waits when that fails', async () => {
  const { client, tree } = create();
  // Only the first answer is an empty tree. The extra fetch meets the rejection from `create`, and
  // that error reaches the caller.
  client.getSymbolsTree.mockResolvedValueOnce({ tree: { categories: [] } });
  await expect(awaitSymbolTreeReady(tree)).rejects.toThrow('No tree');

  client.getSymbolsTree.mockResolvedValue({ tree: toTree({ Gold: ['XAUUSD'] }) });
  // The store has started but is still empty, so this makes the third call. The wait after it
  // finds a filled tree and makes none.
  await awaitSymbolTreeReady(tree);
  await awaitSymbolTreeReady(tree);
  expect([tree.isEmpty, client.getSymbolsTree.mock.calls.length]).toEqual([false, 3]);
});

it('a tree that is cleared while somebody waits for it asks no second time', async () => {
  const { tree, client } = create();
  const ready = awaitSymbolTreeReady(tree);
  // The start has sent its request but is not through yet. Without the check for a clear, the
  // empty tree would cause a second fetch.
  tree.initializer.clear();
  await expect(ready).rejects.toThrow('cancelled');
  expect(client.getSymbolsTree).toHaveBeenCalledOnce();
});

it.each([
  ['while its first requests run', 0, 1],
  ['between two attempts', 1000, 2],
])('asks again after a failure, but not when it is cleared %s', async (_, ms, calls) => {
  vi.useFakeTimers();
  onTestFinished(() => {
    vi.useRealTimers();
  });
  const { client, list, tree } = create();
  for (const { initializer } of [list, tree]) initializer.start();
  // Left out for 0, because even an advance of 0 ms would let the first requests fail before the
  // clear.
  if (ms) await vi.advanceTimersByTimeAsync(ms);
  for (const { initializer } of [list, tree]) initializer.clear();
  // A minute is ample time for a retry that was left behind, since the first one comes within a
  // second.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(client.getSymbolsList).toHaveBeenCalledTimes(calls);
  expect(client.getSymbolsTree).toHaveBeenCalledTimes(calls);
});
