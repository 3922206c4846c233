import type { WatchlistStore } from '#/features/watchlists/stores/WatchlistStore';
import {
  type ChartsPreviewDependencies,
  ChartsPreviewViewModel,
  type PreviewSymbolsCache,
} from './ChartsPreviewViewModel';
import { SymbolsSectionViewModel } from './SymbolsSectionViewModel';

export type ForYouDependencies = ChartsPreviewDependencies & {
  readonly activeTradingAccountStore: { readonly activeAccount: object | undefined };
  readonly watchlistStore: Pick<WatchlistStore, 'getForYouWatchlistRequest'>;
};

/** The instruments that the broker ranks for the user. Guests have none. */
export class ForYouViewModel extends SymbolsSectionViewModel {
  readonly chartsPreviewViewModel: ChartsPreviewViewModel;

  constructor(stores: ForYouDependencies, { persistStore }: { persistStore: PreviewSymbolsCache }) {
    super();
    this.chartsPreviewViewModel = new ChartsPreviewViewModel({
      chartsPreviewStore: stores.chartsPreviewStore,
      cache: persistStore,
      getKey: () => (stores.activeTradingAccountStore.activeAccount ? 'for_you' : undefined),
      symbolsFetch: async () => {
        const { fetch, value } = stores.watchlistStore.getForYouWatchlistRequest;
        // The list is ranked once for both tabs, and stays for as long as the account is in use.
        return (value ?? (await fetch()))?.symbols ?? [];
      },
    });
  }
}
