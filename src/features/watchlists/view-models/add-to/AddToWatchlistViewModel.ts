/*
 * Offers the user's private watchlists in their saved order and puts one symbol into them or takes
 * it out. The store's arePrivateWatchlistsKnown flag separates loading and error from the known
 * state, in which the result may still be empty. A press is tracked, marks its list as busy in an
 * observable set, waits for toggleInWatchlist and then frees the list again. Several lists can
 * therefore change at the same time, but one list has only one change under way.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import {
  type ToggleInWatchlistDependencies,
  toggleInWatchlist,
} from '#/features/instruments/view-models/toggleInWatchlist';
import type { RouteParams } from '#/navigation/routeParams';
import type { Watchlist } from '../../logic/Watchlist';
import type { WatchlistStore } from '../../stores/WatchlistStore';

export type AddToWatchlistDependencies = ToggleInWatchlistDependencies & {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly watchlistStore: Pick<
    WatchlistStore,
    'arePrivateWatchlistsKnown' | 'getPrivateWatchlistsRequest' | 'privateRecords' | 'watchlistOrderStore'
  >;
};

export type AddToWatchlistParameters = Pick<RouteParams['AddToWatchlist'], 'symbol' | 'symbolType'> & {
  location?: string;
};

/** The user's own lists, each with one instrument in it or not. */
export class AddToWatchlistViewModel {
  private readonly loadingWatchlistIds = observable.set<number>();
  private readonly stores: AddToWatchlistDependencies;
  private readonly parameters: AddToWatchlistParameters;

  constructor(stores: AddToWatchlistDependencies, parameters: AddToWatchlistParameters) {
    this.stores = stores;
    this.parameters = parameters;
    // The set of busy ids is observable by itself, so it need not be named here.
    makeObservable(this, { orderedWatchlists: computed, setLoadingForWatchlist: actionBound });
  }

  /** In the user's order. */
  get orderedWatchlists(): Watchlist[] {
    const { privateRecords, watchlistOrderStore } = this.stores.watchlistStore;
    return watchlistOrderStore.getOrderedWatchlistsById(privateRecords, ({ id }) => String(id));
  }

  get isWatchlistsLoading(): boolean {
    return !this.stores.watchlistStore.arePrivateWatchlistsKnown && !this.hasError;
  }

  /**
   * A failed request counts only while no lists are known. Once they are, a failed refresh leaves
   * this false and the lists stay on show.
   */
  get hasError(): boolean {
    const { arePrivateWatchlistsKnown, getPrivateWatchlistsRequest } = this.stores.watchlistStore;
    return !arePrivateWatchlistsKnown && getPrivateWatchlistsRequest.stickyError !== undefined;
  }

  get showEmptyState(): boolean {
    return this.stores.watchlistStore.arePrivateWatchlistsKnown && this.orderedWatchlists.length === 0;
  }

  readonly onRetryPress = (): void => {
    this.stores.watchlistStore.getPrivateWatchlistsRequest.fetch();
  };

  /** Whether a change of the list is on its way. */
  readonly isWatchlistLoading = (id: number): boolean => this.loadingWatchlistIds.has(id);

  readonly containsSymbol = ({ symbols }: Pick<Watchlist, 'symbols'>): boolean =>
    symbols.includes(this.parameters.symbol);

  readonly onAddRemoveSymbolToWatchlistPress = async (watchlist: Watchlist): Promise<void> => {
    const { id } = watchlist;
    // A second press on a busy list ends here, before it is tracked. Other lists are not held up.
    if (this.isWatchlistLoading(id)) return;
    const { location = 'Add To Watchlist', symbol, symbolType } = this.parameters;
    // Read before the toggle, so that the event names the change the user asked for.
    const isRemoval = this.containsSymbol(watchlist);
    this.stores.analyticsStore.track(isRemoval ? 'Watchlist Item Removed' : 'Watchlist Item Added', {
      screen_id: 'Add To Watchlist',
      link_text: isRemoval ? 'Remove from watchlist' : 'Add to watchlist',
      symbol_name: symbol,
      symbol_types: symbolType,
      location,
    });
    // Nothing is awaited between the check at the top and this line, so two quick presses cannot
    // both get through.
    this.setLoadingForWatchlist(id, true);
    await toggleInWatchlist(this.stores, { watchlistId: id, symbolName: symbol });
    this.setLoadingForWatchlist(id, false);
  };

  setLoadingForWatchlist(id: number, isLoading: boolean): void {
    if (isLoading) this.loadingWatchlistIds.add(id);
    else this.loadingWatchlistIds.delete(id);
  }
}
