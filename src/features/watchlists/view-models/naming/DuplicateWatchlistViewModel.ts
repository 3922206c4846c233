import { computed, makeObservable } from 'mobx';
import {
  FOR_YOU_ID,
  isAiWatchlistId,
  TRENDING_ID,
  type Watchlist,
  type WatchlistType,
} from '../../logic/Watchlist';
import { arrange } from '../../logic/watchlistSymbols';
import type { WatchlistStore } from '../../stores/WatchlistStore';
import { replaceWatchlistToast } from './showWatchlistToast';
import { type WatchlistNameDependencies, WatchlistNameViewModel } from './WatchlistNameViewModel';
import { proposeCopyName } from './watchlistNames';

export type DuplicateWatchlistDependencies = WatchlistNameDependencies & {
  readonly watchlistStore: Pick<
    WatchlistStore,
    | 'completeRecords'
    | 'createWatchlist'
    | 'forYouWatchlist'
    | 'getWatchlist'
    | 'publicRecords'
    | 'trendingWatchlist'
    | 'watchlistOrderStore'
  >;
};

type Parameters = { watchlistId: number | string };

/** A list of the user's own, made from any other. */
export class DuplicateWatchlistViewModel extends WatchlistNameViewModel<DuplicateWatchlistDependencies> {
  private readonly watchlistId: string;

  constructor(stores: DuplicateWatchlistDependencies, { watchlistId }: Parameters) {
    super(stores);
    this.watchlistId = String(watchlistId);
    makeObservable(this, { watchlist: computed });
    const { duplicate } = this.texts.editWatchlistScreen;
    if (this.watchlist) {
      this.valueNameStore.setValue(
        proposeCopyName(this.sourceName, this.existingWatchlistNames, duplicate.text),
      );
    }
  }

  /** The original. An own one comes with what only another account can see, so that the copy is complete. */
  get watchlist(): Watchlist | WatchlistType | undefined {
    const { completeRecords, publicRecords, trendingWatchlist, forYouWatchlist } = this.stores.watchlistStore;
    return [...completeRecords, ...publicRecords, trendingWatchlist, forYouWatchlist].find(
      (watchlist) => String(watchlist?.id) === this.watchlistId,
    );
  }

  readonly duplicateWatchlist = async (): Promise<Watchlist | null> => {
    const { success, error } = this.texts.editWatchlistScreen.duplicate;
    const { watchlist } = this;
    // A ranked list is offered before its instruments have come, and the copy would stay empty.
    if (!watchlist || (isAiWatchlistId(watchlist.id) && watchlist.symbols.length === 0)) {
      if (!this.isButtonDisabled) replaceWatchlistToast(this.stores, error, { isError: true });
      return null;
    }
    const { description } = watchlist;
    const symbols = arrange(watchlist.symbols, this.arrangedSymbols);
    return this.submit(
      (name) => this.stores.watchlistStore.createWatchlist.fetch({ name, description, symbols }),
      { success: ({ name }) => success(name), error },
    );
  };

  /** The connector gets the order of an own list only when its editor is left, and the copy is made there. */
  private get arrangedSymbols(): string[] {
    const { getWatchlist, watchlistOrderStore } = this.stores.watchlistStore;
    const { symbols = [] } = getWatchlist(Number(this.watchlistId)) ?? {};
    return watchlistOrderStore.getOrderedSymbolsForWatchlist(this.watchlistId, symbols);
  }

  /** The ranked lists have a name in each language. */
  private get sourceName(): string {
    if (this.watchlistId === FOR_YOU_ID) return this.texts.forYouWatchlist.title;
    if (this.watchlistId === TRENDING_ID) return this.texts.trendingWatchlist.title;
    return this.watchlist?.name ?? '';
  }
}
