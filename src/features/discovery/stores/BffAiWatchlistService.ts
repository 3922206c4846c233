import { pickAvailable } from '#/features/watchlists/logic/watchlistSymbols';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { WatchlistKind, WatchlistQuery } from '#/network/bff/bffRequests';
import type { AiWatchlistFilter } from '../logic/whatsMovingFilters';

type Dependencies = {
  readonly networkStore: { readonly bffHttpClient: Pick<BffHttpClient, 'getWatchlist'> };
};

const KINDS = {
  topRiser: 'top_gainers',
  topFaller: 'top_losers',
  movers: 'most_volatile',
} as const satisfies Record<AiWatchlistFilter, WatchlistKind>;

/** Has the BFF rank instruments by how their prices move. */
export class BffAiWatchlistService {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  /** The names of the instruments, the first one first. Of those that were not asked about, nothing can be shown. */
  readonly fetchByFilter = async (filter: AiWatchlistFilter, query: WatchlistQuery): Promise<string[]> => {
    const { bffHttpClient } = this.dependencies.networkStore;
    const { results } = await bffHttpClient.getWatchlist(KINDS[filter], query);
    return pickAvailable(
      results.map(({ takerSymbolName }) => takerSymbolName),
      new Set(query.symbolNames),
    );
  };
}
