/*
 * Runs WatchlistStore against a small connector kept in memory and checks that own lists survive
 * refusals, lost replies, slow readings and changes from another device. `open` builds the
 * connector, its client and the store, and reads the own lists once, so a test starts with known
 * lists. Tests then alter `server` to play another device or a broken connection, or replace one
 * client call to control when its answer comes. Most compare two sides: `server.lists`, which is
 * what the connector holds, and `privateRecords` or `getSymbols`, which is what the user sees.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { TradingSDKError } from '#/network/connector/TradingSDKError';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import type { ProtoOrvoModifyWatchlistReq, ProtoOrvoWatchlist } from '#/protocol/generated/watchlists';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { WatchlistStore } from './WatchlistStore';

const { ERROR_CODES_INTERNAL } = ProtoOrvoErrorCodes;
/**
 * Carries an `httpStatus`, so the connector did answer. `lostReply` has the same error code and no
 * status. The tests expect a change to be taken back after this error, but to be looked up at the
 * connector after the other, where it may have been made.
 */
const refusal = new TradingSDKError({
  errorCode: ERROR_CODES_INTERNAL,
  description: 'No',
  address: '',
  httpStatus: 200,
});
const lostReply = new TradingSDKError({ errorCode: ERROR_CODES_INTERNAL, description: 'Lost', address: '' });

/**
 * Fields in `rest` win over the defaults, so a test can turn a list into one of the broker's with
 * `common: true` or give it another name.
 */
const createList = (id: number, symbols: string[], rest: Partial<ProtoOrvoWatchlist> = {}) => ({
  id,
  name: `List ${id}`,
  description: '',
  common: false,
  favorite: false,
  symbols,
  ...rest,
});

/** The connector holds `lists`; the account sees all instruments but HIDDEN. */
const open = async (lists: ProtoOrvoWatchlist[], account: object = {}) => {
  // Tests change this object while the store is in use. `isReplyLost` makes writes fail after they
  // have taken effect, and `isGone` makes the reading of own lists fail.
  const server = { lists, isReplyLost: false, isGone: false };
  // Stores first and throws afterwards. The order matters: a lost reply has to leave the change in
  // place, or it could not be told from a change that never arrived.
  const store = (list: ProtoOrvoWatchlist[]) => {
    server.lists = list;
    if (server.isReplyLost) throw lostReply;
  };
  // The request replaces the fields that it carries, `symbols` as a whole. A request made from an
  // old copy of the list would therefore wipe out what another device has added, which several
  // tests below rely on. An unknown id changes nothing and is still answered.
  const updateWatchlist = vi.fn(async (request: ProtoOrvoModifyWatchlistReq) => {
    store(server.lists.map((list) => (list.id === request.id ? { ...list, ...request } : list)));
    return request;
  });
  const client = {
    getWatchlists: async () => {
      if (server.isGone) throw lostReply;
      return { list: server.lists };
    },
    // Gives the same lists as the private call and leaves it to the store to pick those marked
    // `common`. `isGone` has no effect here.
    getPublicWatchlists: async () => ({ list: server.lists }),
    updateWatchlist,
    addWatchlist: vi.fn(async ({ name, symbols }: { name: string; symbols: string[] }) => {
      // A created list gets the id 99 each time, so a test that finds two lists where one was
      // asked for sees that id twice.
      const created = createList(99, symbols, { name });
      store([...server.lists, created]);
      return created;
    }),
    deleteWatchlist: vi.fn(async ({ watchlistId }: { watchlistId: number }) => {
      // A second deletion of the same list is refused, as the connector no longer has it.
      if (!server.lists.some(({ id }) => id === watchlistId)) throw refusal;
      store(server.lists.filter(({ id }) => id !== watchlistId));
      return { success: true };
    }),
  };
  // Holds just what the tests touch, hence the cast. HIDDEN and E are not among the available
  // instruments: they can be in a list at the connector, but `getSymbols` does not show them.
  const stores = {
    isRetired: false,
    activeTradingAccountStore: {
      requestAccountId: '1',
      activeAccount: {},
      isSpreadBetAccount: false,
      ...account,
    },
    networkStore: { connectorHttpClient: client },
    connectorUrlManagerStore: { connectorDetails: { url: 'https://connector.test' } },
    symbolTreeStore: {
      availableSymbols: new Set(['A', 'B', 'C', 'D', 'EURUSD_SB', 'GBPUSD', 'Crude_SB']),
      isCryptoEnabled: false,
      isEmpty: false,
    },
    aiWatchlistStore: {},
  } as unknown as ConstructorParameters<typeof WatchlistStore>[0];
  // The storage gives nothing back and drops what it is given, so each test begins without an
  // arranged order and a later one lives in memory.
  const watchlistStore = new WatchlistStore(stores, {
    orderStorage: { tag: '', getSync: () => undefined, setSync: () => {} },
  });
  // Without this reading `privateRecords` would be empty and `getWatchlist` would return null.
  await watchlistStore.getPrivateWatchlistsRequest.fetch();
  const getSymbols = () => watchlistStore.getWatchlist(7)?.symbols;
  return { store: watchlistStore, server, client, updateWatchlist, getSymbols };
};

const list = { id: 7 };
type Store = WatchlistStore;

// Each row changes the list A, HIDDEN, B, C. In the rearranged one, D is not in the list and is
// skipped, which leaves C, A, B for the places 0, 2 and 3, while HIDDEN stays at 1: C, HIDDEN, A,
// B.
it.each<[string, (store: Store) => Promise<unknown>, string[]]>([
  ['an added', (store) => store.addSymbol({ watchlistId: 7, symbol: 'D' }), ['A', 'HIDDEN', 'B', 'C', 'D']],
  ['a twice added', (store) => store.addSymbol({ watchlistId: 7, symbol: 'A' }), ['A', 'HIDDEN', 'B', 'C']],
  ['a removed', (store) => store.deleteSymbol({ watchlistId: 7, symbolName: 'A' }), ['HIDDEN', 'B', 'C']],
  [
    'a rearranged',
    // One of them has been removed since.
    (store) => store.saveSymbolsInWatchlist.fetch({ watchlist: list, symbols: ['C', 'D', 'A', 'B'] }),
    ['C', 'HIDDEN', 'A', 'B'],
  ],
  [
    'a renamed',
    (store) => store.renameWatchlist.fetch({ watchlist: list, name: 'New' }),
    ['A', 'HIDDEN', 'B', 'C'],
  ],
])('keeps what the account cannot see, in its place, through %s one', async (_, change, expected) => {
  const { store, server, getSymbols } = await open([createList(7, ['A', 'HIDDEN', 'B', 'C'])]);
  expect(getSymbols()).toEqual(['A', 'B', 'C']);
  await change(store);
  expect(server.lists[0]?.symbols).toEqual(expected);
  expect(getSymbols()).toEqual(expected.filter((name) => name !== 'HIDDEN'));
});

it('reads ahead only what is neither known nor on its way', async () => {
  const { store, client } = await open([createList(7, ['A'])]);
  // The spies are set after `open`, so its own reading does not count. The own lists are known by
  // then, which gives 0 calls. The public ones are asked for by the first `loadAhead`, and the
  // second finds that request running, which gives 1.
  const [readOwn, readPublic] = [vi.spyOn(client, 'getWatchlists'), vi.spyOn(client, 'getPublicWatchlists')];
  store.loadAhead();
  store.loadAhead();
  await vi.waitFor(() => expect(store.arePublicWatchlistsKnown).toBe(true));
  expect([readOwn.mock.calls.length, readPublic.mock.calls.length]).toEqual([0, 1]);
});

// List 8 must stay with no instruments rather than vanish, because the user owns it and could not
// otherwise open or delete it.
it('has a list of which nothing can be seen, and it is empty', async () => {
  const { store } = await open([createList(7, ['HIDDEN', 'A']), createList(8, ['HIDDEN'])]);
  expect([7, 8].map((id) => store.getWatchlist(id)?.symbols)).toEqual([['A'], []]);
});

it('takes back only the change that was refused, while others are on their way', async () => {
  const { store, server, client, updateWatchlist, getSymbols } = await open([
    createList(8, ['A']),
    createList(7, ['A']),
  ]);
  // Holds back the answer to the first addition, so that C is added while the fate of B is still
  // open. Both show at once, and list 8 must not be touched by either.
  const answer = createDeferred<never>();
  updateWatchlist.mockImplementationOnce(() => answer.promise);
  const refused = store.addSymbol({ watchlistId: 7, symbol: 'B' });
  await vi.waitFor(() => expect(updateWatchlist).toHaveBeenCalled());
  const accepted = store.addSymbol({ watchlistId: 7, symbol: 'C' });
  expect(getSymbols()).toEqual(['A', 'B', 'C']);
  expect(store.getWatchlist(8)?.symbols).toEqual(['A']);
  // It was refused because another device has changed the list.
  server.lists = [createList(8, ['A']), createList(7, ['A', 'D'])];
  vi.spyOn(client, 'getWatchlists').mockImplementation(async () => {
    // Delays the reading by a timer turn. As a request replaces all symbols, D survives only if
    // the addition of C waits for this reading and is made of A, D. The result A, D, C also shows
    // that B, which was refused, was not sent again with C.
    await new Promise((resolve) => setTimeout(resolve));
    return { list: server.lists };
  });
  answer.reject(refusal);
  await expect(refused).rejects.toBe(refusal);
  await accepted;
  expect(getSymbols()).toEqual(['A', 'D', 'C']);
  expect(server.lists.map(({ symbols }) => symbols)).toEqual([['A'], ['A', 'D', 'C']]);
});

it.each<[string, (store: Store) => Promise<unknown>, (lists: ProtoOrvoWatchlist[]) => unknown, unknown]>([
  ['a new list', (s) => s.createWatchlist.fetch({ name: 'New', symbols: [] }), (l) => l.length, 2],
  ['a deletion', (store) => store.deleteWatchlist.fetch(7), (lists) => lists.length, 0],
  ['a new name', (s) => s.renameWatchlist.fetch({ watchlist: list, name: 'New' }), (l) => l[0]?.name, 'New'],
])('reports %s whose reply was lost as made, and makes it once', async (_, write, read, expected) => {
  const { store, server } = await open([createList(7, ['A'])]);
  // Set after `open`, so that from here on a write reaches the connector and its reply does not
  // come back. A creation sent twice would leave three lists instead of two.
  server.isReplyLost = true;
  await write(store);
  expect(read(server.lists)).toBe(expected);
  expect(read(store.privateRecords)).toBe(expected);
});

it('tells of each change that never arrived, and takes none of another device for it', async () => {
  const { store, server, client } = await open([createList(7, ['A'])]);
  // These calls fail before anything is stored, unlike with `isReplyLost`. The store reads the
  // lists to find out, and must not take list 8, which appeared meanwhile, for the one it wanted
  // to create.
  client.addWatchlist.mockRejectedValue(lostReply);
  client.updateWatchlist.mockRejectedValue(lostReply);
  client.deleteWatchlist.mockRejectedValue(lostReply);
  server.lists = [createList(8, ['B']), createList(7, ['A'])];
  for (const write of [
    () => store.createWatchlist.fetch({ name: 'New', symbols: [] }),
    () => store.renameWatchlist.fetch({ watchlist: list, name: 'New' }),
    () => store.addSymbol({ watchlistId: 7, symbol: 'B' }),
    () => store.deleteWatchlist.fetch(7),
  ]) {
    await expect(write()).rejects.toBe(lostReply);
  }
  // After four failures nothing of the attempted changes may remain on screen, and list 8 from the
  // other device has to be there.
  await vi.waitFor(() => expect(store.privateRecords).toEqual(server.lists));
});

it('loses no change to a reading that began before it', async () => {
  const { store, server, client, getSymbols } = await open([createList(7, ['A'])]);
  // This reading starts before B is added and answers afterwards with the list as it was. Were
  // that answer adopted, the next addition would be sent as A, C and would remove B at the
  // connector.
  const answer = createDeferred<{ list: ProtoOrvoWatchlist[] }>();
  vi.spyOn(client, 'getWatchlists').mockReturnValueOnce(answer.promise);
  const reading = store.getPrivateWatchlistsRequest.fetch();
  await store.addSymbol({ watchlistId: 7, symbol: 'B' });
  answer.resolve({ list: [createList(7, ['A'])] });
  // The test does not care whether the overtaken reading resolves or rejects, so a rejection is
  // swallowed here.
  await reading.catch(() => {});
  await store.addSymbol({ watchlistId: 7, symbol: 'C' });
  expect(server.lists[0]?.symbols).toEqual(['A', 'B', 'C']);
  expect(getSymbols()).toEqual(['A', 'B', 'C']);
});

it('loses no change to one that begins while it is on its way', async () => {
  const { store, server, updateWatchlist } = await open([createList(7, ['A'])]);
  // Keeps the real behaviour, which the delayed versions below still call.
  const send = updateWatchlist.getMockImplementation()!;
  const replies = [createDeferred(), createDeferred()];
  for (const { promise } of replies) {
    // The connector has the change at once, but its reply is held until the test lets it go. In
    // that gap the next additions begin.
    updateWatchlist.mockImplementationOnce(async (request) => {
      await send(request);
      await promise;
      return request;
    });
  }
  const add = (symbol: string) => store.addSymbol({ watchlistId: 7, symbol });
  const isSent = (count: number) => vi.waitFor(() => expect(updateWatchlist).toHaveBeenCalledTimes(count));
  const first = add('B');
  await isSent(1);
  // C and E are added while the reply to B is open, and D later while the second request is. Each
  // must build on the ones before it. E is not available to the account, so the check reads the
  // connector's list and not the visible one.
  const second = Promise.all([add('C'), add('E')]);
  replies[0]!.resolve();
  await first;
  await isSent(2);
  const third = add('D');
  replies[1]!.resolve();
  await Promise.all([second, third]);
  expect(server.lists[0]?.symbols).toEqual(['A', 'B', 'C', 'E', 'D']);
});

/**
 * Switches to fake timers and lets `ms` pass, running what falls due and the promises in between.
 * Real timers come back when the test ends, even if it fails.
 */
const passTime = (ms: number) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  return vi.advanceTimersByTimeAsync(ms);
};

it.each([
  ['', 60_000],
  [', though the clock was set back', -30_000],
])('takes back nothing that another device has changed meanwhile%s', async (_, ms) => {
  const { store, server, getSymbols } = await open([createList(7, ['A', 'B'])]);
  // Another device has removed A, added C and changed the name. An addition made of the known copy
  // A, B would bring A back and drop C.
  server.lists = [createList(7, ['B', 'C'], { name: 'New' })];
  // No time is to pass here. The call brings in the fake clock, which `setSystemTime` then moves
  // without running any timer. With a clock set back by 30 seconds the known copy seems to come
  // from the future, and must not count as fresh for that reason.
  await passTime(0);
  vi.setSystemTime(Date.now() + ms);
  await store.addSymbol({ watchlistId: 7, symbol: 'D' });
  expect(server.lists).toEqual([createList(7, ['B', 'C', 'D'], { name: 'New' })]);
  expect(getSymbols()).toEqual(['B', 'C', 'D']);

  // Now the list itself is gone. A new name has nothing to apply to and fails, while a deletion
  // resolves, since what was asked for is already so.
  server.lists = [];
  await passTime(60_000);
  await expect(store.renameWatchlist.fetch({ watchlist: list, name: 'Newer' })).rejects.toThrow();
  await store.deleteWatchlist.fetch(7);
});

it('makes one list of two presses when the connection was gone for long after the first', async () => {
  const { store, server, client } = await open([]);
  // The list is created, but neither the reply nor any reading gets through, so the store cannot
  // learn of it and has to report the failure.
  Object.assign(server, { isReplyLost: true, isGone: true });
  const first = store.createWatchlist.fetch({ name: 'New', symbols: ['A'] });
  // Marks the rejection as handled while the clock runs. It is checked a little later, and would
  // otherwise be reported as unhandled.
  first.catch(() => {});
  await passTime(10_000);
  await expect(first).rejects.toBe(lostReply);
  Object.assign(server, { isReplyLost: false, isGone: false });
  // The second press must find list 99 from the first one and return it. `addWatchlist` is
  // therefore called once in all.
  expect(await store.createWatchlist.fetch({ name: 'New', symbols: ['A'] })).toMatchObject({ id: 99 });
  expect(client.addWatchlist).toHaveBeenCalledTimes(1);
  expect(store.privateRecords.map(({ id }) => id)).toEqual([99]);
});

it('keeps an order on the device only until the connector has it, which others may change', async () => {
  const { store, server, updateWatchlist } = await open([createList(7, ['A', 'B', 'C'])]);
  const { getOrderedSymbolsForWatchlist, setSymbolsOrder } = store.watchlistOrderStore;
  const getOrder = () => getOrderedSymbolsForWatchlist('7', store.getWatchlist(7)!.symbols);
  const arrangeHere = (symbols: string[]) => setSymbolsOrder('7', symbols, store.getWatchlist(7)!.symbols);
  // Does what a screen does: the order is put on the device first, then sent. The first step is
  // not awaited, as the order in memory is what counts here.
  const arrange = (symbols: string[]) => {
    arrangeHere(symbols);
    return store.saveSymbolsInWatchlist.fetch({ watchlist: list, symbols });
  };
  updateWatchlist.mockRejectedValueOnce(refusal);
  await expect(arrange(['C', 'B', 'A'])).rejects.toBe(refusal);
  // The connector still has A, B, C, the order that was arranged, so the one on the device holds
  // after the refusal.
  expect(getOrder()).toEqual(['C', 'B', 'A']);

  const older = arrange(['B', 'A', 'C']);
  // A newer order arrives on the device while B, A, C is being sent. When that is accepted, it is
  // compared with what is stored, differs from B, C, A, and the newer order stays.
  await arrangeHere(['B', 'C', 'A']);
  await older;
  expect(getOrder()).toEqual(['B', 'C', 'A']);

  // This time the sent order equals the stored one and is forgotten. From then on the connector
  // decides, so A, C, B from another device shows as it is.
  await arrange(['B', 'C', 'A']);
  server.lists = [createList(7, ['A', 'C', 'B'])];
  await store.getPrivateWatchlistsRequest.fetch();
  expect(getOrder()).toEqual(['A', 'C', 'B']);
});

it("sends after a switch of account what waits, for the lists are the user's, but never to another connector", async () => {
  const { store, client, updateWatchlist, server } = await open([createList(7, ['A'])]);
  const waiting = store.addSymbol({ watchlistId: 7, symbol: 'C' });
  const stores = Reflect.get(store, 'stores');
  // The account is switched after the addition was asked for. The change has to reach the
  // connector all the same.
  Object.assign(stores, { isRetired: true });
  await waiting;
  const before = server.lists;
  expect(before[0]?.symbols).toEqual(['A', 'C']);

  updateWatchlist.mockClear();
  // Asked for while the url is still the old one. The url changes before anything is sent, so the
  // change must fail rather than reach a connector that has other lists.
  const late = store.addSymbol({ watchlistId: 7, symbol: 'B' });
  Object.assign(stores, { connectorUrlManagerStore: { connectorDetails: { url: 'https://other.test' } } });
  await expect(late).rejects.toThrow();
  await expect(store.createWatchlist.fetch({ name: 'New', symbols: [] })).rejects.toThrow();
  await expect(store.deleteWatchlist.fetch(7)).rejects.toThrow();
  expect(updateWatchlist).not.toHaveBeenCalled();
  expect(client.addWatchlist).not.toHaveBeenCalled();
  // Compares by identity: any write would have put a new array in its place, even one with equal
  // contents.
  expect(server.lists).toBe(before);
});

it('shows a new list first, and once although a reading was faster than the reply', async () => {
  const { store, client } = await open([createList(7, ['A'])]);
  const { getOrderedWatchlistsById, setFollowedWatchlistsOrder } = store.watchlistOrderStore;
  await setFollowedWatchlistsOrder(['7']);
  const create = client.addWatchlist.getMockImplementation()!;
  // The reading brings in list 99 before the creation has its reply. The store must then recognise
  // the list instead of adding it a second time. Its id goes before 7 in the order, so New comes
  // first.
  client.addWatchlist.mockImplementationOnce(async (request) => {
    const created = await create(request);
    await store.getPrivateWatchlistsRequest.fetch();
    return created;
  });
  await store.createWatchlist.fetch({ name: 'New', symbols: [] });
  const lists = getOrderedWatchlistsById(store.privateRecords, ({ id }) => String(id));
  expect(lists.map(({ name }) => name)).toEqual(['New', 'List 7']);
});

it('does not claim to know what there is before the instruments are there', async () => {
  const { store } = await open([createList(7, ['A'])]);
  const { symbolTreeStore } = Reflect.get(store, 'stores');
  expect([store.arePrivateWatchlistsKnown, store.privateRecords.length]).toEqual([true, 1]);
  // This object is not observable, but nothing observes the getters here, so MobX computes them
  // afresh at each access and the change is seen.
  Object.assign(symbolTreeStore, { availableSymbols: new Set(), isEmpty: true });
  expect([store.arePrivateWatchlistsKnown, store.privateRecords.length]).toEqual([false, 0]);
});

it('reads the lists again when they may be others', async () => {
  const { store, server } = await open([createList(7, ['A'])]);
  // Has to be observable, as the store follows `requestAccountId` with a reaction that a plain
  // object would not trigger.
  const account = observable({ requestAccountId: '', activeAccount: {}, isSpreadBetAccount: false });
  Object.assign(Reflect.get(store, 'stores'), { activeTradingAccountStore: account });
  await store.initializer.start();
  onTestFinished(store.initializer.clear);
  // The reaction reads again only once a reading has ended, so one has to be made before the
  // account changes.
  await store.getPrivateWatchlistsRequest.fetch();
  expect(store.privateRecords).toEqual([]);
  // A temporary account has become a real one.
  runInAction(() => Object.assign(account, { requestAccountId: '1' }));
  await vi.waitFor(() => expect(store.privateRecords).toEqual(server.lists));

  server.lists = [createList(8, ['B'])];
  changeAppState('background');
  changeAppState('active');
  await vi.waitFor(() => expect(store.privateRecords).toEqual(server.lists));
});

it("reads the broker's lists again for those who come back after a break, and not at each glance", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { store } = await open([]);
  onTestFinished(await store.initializer.start());
  const { getPublicWatchlistsRequest: lists, getTrendingWatchlistRequest: ranking } = store;
  // Keeps a call from reaching `aiWatchlistStore`, which has no methods here.
  const fetchRanking = vi.spyOn(ranking, 'fetch').mockResolvedValue(undefined as never);
  // The broker's lists are read again only if they have been read before. The spy is set after
  // this call, so it counts just the later ones.
  await lists.fetch();
  const fetchLists = vi.spyOn(lists, 'fetch');
  const glance = () => ['background', 'active'].forEach(changeAppState);
  glance();
  expect(fetchLists).not.toHaveBeenCalled();
  // Eight hours pass on the clock between two glances. The first return after them reads again,
  // and the second, right behind it, does not.
  vi.setSystemTime(Date.now() + 8 * 3_600_000);
  glance();
  glance();
  expect(fetchLists).toHaveBeenCalledOnce();
  // Nobody has asked for it yet.
  expect(fetchRanking).not.toHaveBeenCalled();
});

it("shows the broker's lists by rank, without crypto and in the form that the account trades", async () => {
  const common = { common: true };
  const { store } = await open(
    [
      createList(1, ['GBPUSD'], { ...common, name: 'ETFs' }),
      createList(2, ['GBPUSD'], { ...common, name: 'Perp CFDs' }),
      createList(3, ['EURUSD', 'SpotCrude', 'EURUSD_SB', 'GBPUSD'], { ...common, name: 'FX' }),
      createList(4, ['GBPUSD'], { ...common, name: 'Crypto' }),
      createList(5, ['HIDDEN'], { ...common, name: 'Shares' }),
    ],
    { isSpreadBetAccount: true },
  );
  // Leaves spread bet forms only. EURUSD becomes EURUSD_SB and merges with the one already in the
  // list, and SpotCrude becomes Crude_SB. HIDDEN has no available form, so Shares ends up empty
  // and is left out, and Crypto goes by its name.
  Object.assign(Reflect.get(store, 'stores').symbolTreeStore, {
    availableSymbols: new Set(['EURUSD_SB', 'Crude_SB', 'GBPUSD_SB']),
  });
  await store.getPublicWatchlistsRequest.fetch();
  expect(store.publicRecords.map(({ name, symbols }) => [name, symbols])).toEqual([
    ['Perp CFDs', ['GBPUSD_SB']],
    ['FX', ['EURUSD_SB', 'Crude_SB', 'GBPUSD_SB']],
    ['ETFs', ['GBPUSD_SB']],
  ]);
});
