/*
 * Creates a list from the entered name and a fixed set of first symbols, with the submit of the
 * base class around the request.
 */
import type { Watchlist } from '../../logic/Watchlist';
import type { WatchlistStore } from '../../stores/WatchlistStore';
import { type WatchlistNameDependencies, WatchlistNameViewModel } from './WatchlistNameViewModel';

export type CreateWatchlistDependencies = WatchlistNameDependencies & {
  readonly watchlistStore: Pick<WatchlistStore, 'completeRecords' | 'createWatchlist'>;
};

/** A new list, with the instruments that it begins with. */
export class CreateWatchlistViewModel extends WatchlistNameViewModel<CreateWatchlistDependencies> {
  private readonly symbols: string[];

  /**
   * Both the options and their symbols may be left out, and the list then begins empty.
   */
  constructor(stores: CreateWatchlistDependencies, { symbols = [] }: { symbols?: string[] } = {}) {
    super(stores);
    this.symbols = symbols;
  }

  readonly createWatchlist = (): Promise<Watchlist | null> => {
    const { success, error } = this.texts.createWatchlistScreen.toast;
    // The success text takes its name from the list that the request returns, not from the input
    // field.
    return this.submit(
      (name) => this.stores.watchlistStore.createWatchlist.fetch({ name, symbols: this.symbols }),
      { success: ({ name }) => success(name), error },
    );
  };
}
