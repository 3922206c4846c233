/*
 * Brings together the user's own lists, the broker's public lists and the two ranked ones, and
 * serves them to screens as computed values. Requests hold the lists as they were received; the
 * getters on top of them narrow these to the instruments that the account can see, so a change of
 * account or instruments needs no new reading for that. Changes to own lists go through
 * `OwnWatchlists` and work on the complete list, including what is not visible. The arrangement by
 * the user is kept apart in `WatchlistOrderStore`. `initializer` has to run for the lists to be
 * read on showing, retried and refreshed.
 */
import { computed, makeObservable, observableRef, reaction } from 'mobx';
import { getIsSymbolSB, mapSymbolToSB } from '#/features/accounts/logic/spreadBetSymbols';
import type { SymbolTreeStore } from '#/features/instruments/stores/SymbolTreeStore';
import { isMaintenanceError } from '#/network/bff/isMaintenanceError';
import { onReturn } from '#/network/connector/onReturn';
import { appState } from '#/platform/lifecycle/appState';
import type { ProtoOrvoWatchlist } from '#/protocol/generated/watchlists';
import { CommandStore } from '#/state/CommandStore';
import { computedByKey } from '#/state/computedByKey';
import { fetchWhenShown } from '#/state/fetchWhenShown';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { refreshAfterBreak } from '#/state/refreshAfterBreak';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { warnOfFailure } from '#/state/warnOfFailure';
import {
  FOR_YOU_ID,
  mapToWatchlistEntity,
  publicWatchlistsOrder,
  TRENDING_ID,
  type Watchlist,
  type WatchlistEntity,
  type WatchlistType,
} from '../logic/Watchlist';
import { arrange, pickAvailable } from '../logic/watchlistSymbols';
import type { AIWatchlistStore } from './AIWatchlistStore';
import { type NewWatchlist, OwnWatchlists, type OwnWatchlistsDependencies } from './OwnWatchlists';
import { TrendingFiltersStore } from './TrendingFiltersStore';
import { WatchlistOrderStore } from './WatchlistOrderStore';

type Dependencies = OwnWatchlistsDependencies & {
  readonly symbolTreeStore: Pick<SymbolTreeStore, 'availableSymbols' | 'isCryptoEnabled' | 'isEmpty'>;
  readonly activeTradingAccountStore: {
    readonly activeAccount: object | undefined;
    readonly isSpreadBetAccount: boolean;
  };
  readonly aiWatchlistStore: Pick<AIWatchlistStore, 'fetchForYouWatchlist' | 'fetchTrendingWatchlist'>;
};

type Parameters = { orderStorage: ConstructorParameters<typeof WatchlistOrderStore>[0]['storage'] };

type SymbolChange = { watchlist: Pick<Watchlist, 'id'>; symbolName: string };

/**
 * Writes the failure to the log and no more. The command still rejects, so the caller has to
 * handle it as well.
 */
const warnWrite = (message: string) => ({ onError: warnOfFailure(`[WatchlistStore] Failed to ${message}:`) });

/**
 * A name that is not in `publicWatchlistsOrder` gets -1 and so sorts before those that are.
 */
const getRank = ({ name }: Pick<Watchlist, 'name'>): number => publicWatchlistsOrder.indexOf(name);

/**
 * Ranked lists do not come as watchlists but as instruments alone, so the rest is filled in here.
 * Without symbols the list is empty, which lets it show while it loads.
 */
const describeRankedList = (id: string, name: string, symbols: string[] = []): WatchlistType => ({
  id,
  name,
  symbols,
  description: '',
  favorite: false,
  common: false,
  isReadOnly: true,
});

/**
 * False only while nothing has been asked for. A list that loads or has failed counts as offered,
 * so that its place on the screen remains and can show that state.
 */
const isOffered = ({
  value,
  isLoading,
  error,
}: Pick<RequestStore<unknown>, 'value' | 'isLoading' | 'error'>) =>
  value !== undefined || isLoading || error !== undefined;

/**
 * All lists that the user can see: the own ones, those of the broker, and the two that the broker ranks. They are
 * read when a screen first shows them.
 */
export class WatchlistStore {
  readonly trendingFiltersStore = new TrendingFiltersStore();
  readonly watchlistOrderStore: WatchlistOrderStore;

  private readonly stores: Dependencies;
  private readonly own: OwnWatchlists;

  /**
   * The field initialisers below run before this body, so they may use `this.stores` and
   * `this.own` only inside callbacks that are called later.
   */
  constructor(stores: Dependencies, { orderStorage }: Parameters) {
    // Kept as one object and read anew at each use, since the account and the instruments in it
    // change during the life of this store.
    this.stores = stores;
    this.own = new OwnWatchlists(stores);
    this.watchlistOrderStore = new WatchlistOrderStore({ storage: orderStorage });
    makeObservable(this, {
      arePrivateWatchlistsKnown: computed,
      arePublicWatchlistsKnown: computed,
      privateRecords: computed,
      publicRecords: computed,
      privateWatchlists: computed,
      publicWatchlists: computed,
      forYouWatchlist: computed,
      trendingWatchlist: computed,
      isTrendingWatchlistUnderMaintenance: computed,
      symbolsByPrivateWatchlists: computed,
    });
  }

  // What is read

  /** Whether the own lists load, have failed or are there. The lists themselves are `privateRecords`. */
  get getPrivateWatchlistsRequest(): RequestStore<ProtoOrvoWatchlist[]> {
    return this.own.request;
  }

  /** The same for the broker's lists, which are `publicRecords`. */
  readonly getPublicWatchlistsRequest = new RequestStore<ProtoOrvoWatchlist[]>(
    async () => {
      const { list } = await this.stores.networkStore.connectorHttpClient.getPublicWatchlists();
      // `filter` makes a new array, so the sorting does not touch the response. Lists of equal
      // rank keep the order in which they came.
      return list.filter(({ common }) => common).sort((a, b) => getRank(a) - getRank(b));
    },
    {
      onError: warnOfFailure('[WatchlistStore] Failed to fetch public watchlists:'),
      makeAutoObservable: { value: observableRef },
    },
  );

  /**
   * Without an active account there is nobody to choose for, and the request succeeds with
   * undefined.
   */
  readonly getForYouWatchlistRequest = new RequestStore(async () =>
    this.stores.activeTradingAccountStore.activeAccount
      ? this.stores.aiWatchlistStore.fetchForYouWatchlist()
      : undefined,
  );

  /** The instruments, and the filters by which they were chosen. */
  readonly getTrendingWatchlistRequest = new RequestStore(
    async () => {
      // Taken before the request goes out and stored with its result, as the user may choose other
      // filters while it runs. `onTrendingFailure` needs the ones that belong to the instruments
      // shown.
      const filters = this.trendingFiltersStore.current;
      return { ...(await this.stores.aiWatchlistStore.fetchTrendingWatchlist(filters)), filters };
    },
    { onError: (error) => this.onTrendingFailure(error) },
  );

  // What is changed

  readonly createWatchlist = new CommandStore(async (watchlist: NewWatchlist) => {
    const created = await this.own.create(watchlist);
    // Comes after the creation because it needs the id. It does not reject, so a list that exists
    // is never reported as failed because its place could not be stored.
    await this.watchlistOrderStore.prependToFollowedWatchlistsOrder(String(created.id));
    return created;
  }, warnWrite('create watchlist'));

  readonly renameWatchlist = new CommandStore(
    ({ watchlist, name }: { watchlist: Pick<Watchlist, 'id'>; name: string }) =>
      this.own.change(watchlist.id, (list) => ({ ...list, name })),
    warnWrite('rename watchlist'),
  );

  /** Brings the instruments into a new order. None is added or lost. */
  readonly saveSymbolsInWatchlist = new CommandStore(
    async ({ watchlist, symbols }: { watchlist: Pick<Watchlist, 'id'>; symbols: string[] }) => {
      // `symbols` has what the screen showed. `arrange` works from the complete list, so
      // instruments out of sight keep their places: A, HIDDEN, B, C with C, A, B becomes C,
      // HIDDEN, A, B.
      await this.own.change(watchlist.id, (list) => ({ ...list, symbols: arrange(list.symbols, symbols) }));
      // Reached only when the connector has accepted the order. After a failure the one on the
      // device stays and is still shown. It also stays if the user has arranged the list anew
      // since, as it then differs from `symbols`.
      await this.watchlistOrderStore.forgetSymbolsOrder(String(watchlist.id), symbols);
    },
    warnWrite('save symbols in watchlist'),
  );

  readonly deleteWatchlist = new CommandStore(
    (watchlistId: number) => this.own.delete(watchlistId),
    warnWrite('delete watchlist'),
  );

  readonly deleteSymbolFromWatchlist = new CommandStore(
    ({ watchlist, symbolName }: SymbolChange) => this.deleteSymbol({ watchlistId: watchlist.id, symbolName }),
    warnWrite('delete symbol, rolled back UI'),
  );

  /**
   * Whatever is started here is handed to `onClear`, so that clearing the initializer ends it.
   * Something started without it would live on and read for a store no longer in use.
   */
  readonly initializer = new InitializerStore(
    async ({ onClear }) => {
      const { getForYouWatchlistRequest, getPublicWatchlistsRequest, getTrendingWatchlistRequest } = this;
      const ranked = [getForYouWatchlistRequest, getTrendingWatchlistRequest];
      onClear(fetchWhenShown(this.own.request, this.own.reload));
      onClear(fetchWhenShown(getPublicWatchlistsRequest, getPublicWatchlistsRequest.fetch));
      for (const request of ranked) onClear(fetchWhenShown(request, request.fetch));
      // Applies to the own and the public lists. The ranked ones are not retried here.
      onClear(retryWhileFailing(this.own.request, this.own.reload));
      onClear(retryWhileFailing(getPublicWatchlistsRequest, getPublicWatchlistsRequest.fetch));
      // Another device may have changed them meanwhile, and a change here is made of the whole list.
      onClear(
        appState.subscribe((status) => status === 'active' && this.own.request.value && this.own.reload()),
      );
      // Requests without a value are left alone: nobody has looked at those lists yet, and they
      // are read when first shown.
      const readAgain = refreshAfterBreak(() => {
        if (getPublicWatchlistsRequest.value) getPublicWatchlistsRequest.fetch();
        if (getTrendingWatchlistRequest.value) getTrendingWatchlistRequest.fetch();
      });
      onClear(onReturn(readAgain));
      // A temporary account may become a real one.
      onClear(
        reaction(
          () => this.stores.activeTradingAccountStore.requestAccountId,
          () => this.own.request.isSuccess !== null && this.own.reload(),
        ),
      );
      // Comes last, so the subscriptions are in place before the stored order is read. A failed
      // read of the order is logged there and does not fail this start.
      await this.watchlistOrderStore.initializer.start();
    },
    { name: 'WatchlistStore' },
  );

  /** For a screen that is still on its way. */
  loadAhead(): void {
    for (const request of [this.own.request, this.getPublicWatchlistsRequest]) {
      // Skips what is known or already on its way, so repeated calls cost nothing. The empty
      // `catch` keeps a failure from becoming an unhandled rejection, as nobody waits for the
      // result.
      if (request.value === undefined && !request.isRunning) request.fetch().catch(() => {});
    }
  }

  /** They also need the account's instruments: until then, nothing can be said to be missing. */
  get arePrivateWatchlistsKnown(): boolean {
    return this.own.request.value !== undefined && !this.stores.symbolTreeStore.isEmpty;
  }

  get arePublicWatchlistsKnown(): boolean {
    return this.getPublicWatchlistsRequest.value !== undefined && !this.stores.symbolTreeStore.isEmpty;
  }

  /** The own lists with all that is in them. */
  get completeRecords(): Watchlist[] {
    return this.own.complete;
  }

  /** The own lists with what the account can see of them, which may be nothing. The newest comes first. */
  get privateRecords(): Watchlist[] {
    // Before the instruments are there, every list would look empty, so none is given.
    if (!this.arePrivateWatchlistsKnown) return [];
    const { availableSymbols } = this.stores.symbolTreeStore;
    // Works on copies, so the complete lists stay whole for later changes. A list with nothing
    // visible is kept, unlike in `publicRecords`, because the user can still fill, rename or
    // delete it.
    return this.own.complete.map((list) => ({
      ...list,
      symbols: pickAvailable(list.symbols, availableSymbols),
    }));
  }

  get publicRecords(): Watchlist[] {
    const { availableSymbols, isCryptoEnabled } = this.stores.symbolTreeStore;
    const { isSpreadBetAccount } = this.stores.activeTradingAccountStore;
    // The broker's lists may name either form of an instrument. For a spread bet account EURUSD
    // becomes EURUSD_SB, and a name already in that form is left as it is.
    const toOwnForm = (name: string) =>
      isSpreadBetAccount && !getIsSymbolSB(name) ? mapSymbolToSB(name) : name;
    // The names are converted before they are matched, since the available instruments of such an
    // account have the converted form. Empty lists are dropped last, when it is known what is left
    // in them; until the instruments are there, that is all of them.
    return (this.getPublicWatchlistsRequest.value ?? [])
      .filter(({ name }) => isCryptoEnabled || !name.includes('Crypto'))
      .map((list) => ({ ...list, symbols: pickAvailable(list.symbols.map(toOwnForm), availableSymbols) }))
      .filter(({ symbols }) => symbols.length > 0);
  }

  get privateWatchlists(): WatchlistEntity[] {
    return this.privateRecords.map(mapToWatchlistEntity);
  }

  get publicWatchlists(): WatchlistEntity[] {
    return this.publicRecords.map(mapToWatchlistEntity);
  }

  get forYouWatchlist(): WatchlistType | undefined {
    const request = this.getForYouWatchlistRequest;
    // The value of the last request may outlive the account it was made for, so the account is
    // checked here too.
    const isForUser = this.stores.activeTradingAccountStore.activeAccount !== undefined;
    return isForUser && isOffered(request)
      ? describeRankedList(FOR_YOU_ID, 'For you', request.value?.symbols)
      : undefined;
  }

  get trendingWatchlist(): WatchlistType | undefined {
    const request = this.getTrendingWatchlistRequest;
    return isOffered(request)
      ? describeRankedList(TRENDING_ID, 'Trending', request.value?.symbols)
      : undefined;
  }

  /** Not while it still has something to show. */
  get isTrendingWatchlistUnderMaintenance(): boolean {
    return (
      isMaintenanceError(this.getTrendingWatchlistRequest.error) && !this.trendingWatchlist?.symbols.length
    );
  }

  /** For each instrument in an own list, the ids of the lists that hold it. */
  get symbolsByPrivateWatchlists(): ReadonlyMap<string, number[]> {
    // With A, B in list 7 and A in list 8, this gives A: 7, 8 and B: 7. It is made from the
    // visible symbols, so an instrument that the account cannot see has no entry.
    const ids = new Map<string, number[]>();
    for (const { id, symbols } of this.privateRecords) {
      for (const name of symbols) ids.set(name, [...(ids.get(name) ?? []), id]);
    }
    return ids;
  }

  /**
   * Null means that no own list has this id, but also that the lists are not known yet;
   * `arePrivateWatchlistsKnown` tells the two apart. The symbols are the visible ones.
   */
  readonly getWatchlist = computedByKey(
    (id: number): Watchlist | null => this.privateRecords.find((watchlist) => watchlist.id === id) ?? null,
  );

  /** The own lists that hold the instrument; with an id, only that one. */
  readonly isInWatchlist = (symbol: string, watchlistId?: number): number[] => {
    // The result is an array in either case, so test its length: with an id it holds that id or
    // nothing.
    const ids = this.symbolsByPrivateWatchlists.get(symbol) ?? [];
    return watchlistId === undefined ? ids : ids.filter((id) => id === watchlistId);
  };

  /** Shows at once, and is taken back when the connector refuses. */
  readonly addSymbol = ({ watchlistId, symbol }: { watchlistId: number; symbol: string }): Promise<void> =>
    this.own.change(watchlistId, (list) =>
      list.symbols.includes(symbol) ? list : { ...list, symbols: [...list.symbols, symbol] },
    );

  /**
   * Takes effect on screen at once, like `addSymbol`. It filters the complete list by name, so
   * instruments out of sight stay, and a name that is not in the list changes nothing in it.
   */
  readonly deleteSymbol = ({
    watchlistId,
    symbolName,
  }: {
    watchlistId: number;
    symbolName: string;
  }): Promise<void> =>
    this.own.change(watchlistId, (list) => ({
      ...list,
      symbols: list.symbols.filter((name) => name !== symbolName),
    }));

  /** The instruments that stay must not stand under filters by which they were not chosen. */
  private onTrendingFailure(error: unknown): void {
    // `value` is from the last request that succeeded, so its filters match the instruments still
    // shown. Before the first success there is nothing to match, and a cancelled request is no
    // failure: in both cases the user's choice stands.
    const { value } = this.getTrendingWatchlistRequest;
    if (value && !(error instanceof RequestCancelledError)) this.trendingFiltersStore.restore(value.filters);
  }
}
