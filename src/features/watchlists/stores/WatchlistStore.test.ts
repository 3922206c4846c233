import { expect, it, vi } from 'vitest';
import { TradingSDKError } from '#/network/connector/TradingSDKError';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import type { ProtoOrvoModifyWatchlistReq, ProtoOrvoWatchlist } from '#/protocol/generated/watchlists';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { WatchlistStore } from './WatchlistStore';

const { ERROR_CODES_INTERNAL } = ProtoOrvoErrorCodes;
const refusal = new TradingSDKError({
  errorCode: ERROR_CODES_INTERNAL,
  description: 'No',
  address: '',
  httpStatus: 200,
});
const lostReply = new TradingSDKError({ errorCode: ERROR_CODES_INTERNAL, description: 'Lost', address: '' });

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
  const server = { lists, isReplyLost: false };
  const store = (list: ProtoOrvoWatchlist[]) => {
    server.lists = list;
    if (server.isReplyLost) throw lostReply;
  };
  const updateWatchlist = vi.fn(async (request: ProtoOrvoModifyWatchlistReq) => {
    store(server.lists.map((list) => (list.id === request.id ? { ...list, ...request } : list)));
    return request;
  });
  const client = {
    getWatchlists: async () => ({ list: server.lists }),
    getPublicWatchlists: async () => ({ list: server.lists }),
    updateWatchlist,
    addWatchlist: vi.fn(async ({ name, symbols }: { name: string; symbols: string[] }) => {
      const created = createList(99, symbols, { name });
      store([...server.lists, created]);
      return created;
    }),
    deleteWatchlist: vi.fn(async ({ watchlistId }: { watchlistId: number }) => {
      store(server.lists.filter(({ id }) => id !== watchlistId));
      return { success: true };
    }),
  };
  const stores = {
    isRetired: false,
    activeTradingAccountStore: {
      requestAccountId: '1',
      activeAccount: {},
      isSpreadBetAccount: false,
      ...account,
    },
    networkStore: { connectorHttpClient: client },
    symbolTreeStore: {
      availableSymbols: new Set(['A', 'B', 'C', 'D', 'EURUSD_SB', 'GBPUSD', 'Crude_SB']),
      isCryptoEnabled: false,
      isEmpty: false,
    },
    aiWatchlistStore: {},
  } as unknown as ConstructorParameters<typeof WatchlistStore>[0];
  const watchlistStore = new WatchlistStore(stores, {
    orderStorage: { tag: '', getSync: () => undefined, setSync: () => {} },
  });
  await watchlistStore.getPrivateWatchlistsRequest.fetch();
  const getSymbols = () => watchlistStore.getWatchlist(7)?.symbols;
  return { store: watchlistStore, server, client, updateWatchlist, getSymbols };
};

const list = { id: 7 };
type Store = WatchlistStore;

it.each<[string, (store: Store) => Promise<unknown>, string[]]>([
  ['an added', (store) => store.addSymbol({ watchlistId: 7, symbol: 'D' }), ['A', 'HIDDEN', 'B', 'C', 'D']],
  ['a removed', (store) => store.deleteSymbol({ watchlistId: 7, symbolName: 'A' }), ['HIDDEN', 'B', 'C']],
  [
    'a rearranged',
    (store) => store.saveSymbolsInWatchlist.fetch({ watchlist: list, symbols: ['C', 'A', 'B'] }),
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

it('takes back only the change that was refused, while others are on their way', async () => {
  const { store, server, updateWatchlist, getSymbols } = await open([createList(7, ['A'])]);
  const answer = createDeferred<never>();
  updateWatchlist.mockImplementationOnce(() => answer.promise);
  const refused = store.addSymbol({ watchlistId: 7, symbol: 'B' });
  const accepted = store.addSymbol({ watchlistId: 7, symbol: 'C' });
  expect(getSymbols()).toEqual(['A', 'B', 'C']);
  answer.reject(refusal);
  await expect(refused).rejects.toBe(refusal);
  await accepted;
  expect(getSymbols()).toEqual(['A', 'C']);
  expect(server.lists[0]?.symbols).toEqual(['A', 'C']);
});

it.each<[string, (store: Store) => Promise<unknown>, (lists: ProtoOrvoWatchlist[]) => unknown, unknown]>([
  ['a new list', (s) => s.createWatchlist.fetch({ name: 'New', symbols: [] }), (l) => l.length, 2],
  ['a deletion', (store) => store.deleteWatchlist.fetch(7), (lists) => lists.length, 0],
  ['a new name', (s) => s.renameWatchlist.fetch({ watchlist: list, name: 'New' }), (l) => l[0]?.name, 'New'],
])('reports %s whose reply was lost as made, and makes it once', async (_, write, read, expected) => {
  const { store, server } = await open([createList(7, ['A'])]);
  server.isReplyLost = true;
  await write(store);
  expect(read(server.lists)).toBe(expected);
  expect(read(store.privateRecords)).toBe(expected);
});

it('sends nothing for another account', async () => {
  const { store, client, updateWatchlist, server } = await open([createList(7, ['A'])]);
  const before = server.lists;
  Object.assign(Reflect.get(store, 'stores'), { isRetired: true });
  await expect(store.addSymbol({ watchlistId: 7, symbol: 'B' })).rejects.toThrow();
  await expect(store.createWatchlist.fetch({ name: 'New', symbols: [] })).rejects.toThrow();
  expect(updateWatchlist).not.toHaveBeenCalled();
  expect(client.addWatchlist).not.toHaveBeenCalled();
  expect(server.lists).toBe(before);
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
