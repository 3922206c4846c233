/*
 * Fetches two ranked lists, the trending one and the one for the user, out of the instruments that
 * the account can use. Both paths first collect the available symbols, loading the symbol tree if
 * need be, and then ask their own service for at most or about `COUNT` of them. Nothing is cached
 * or caught here, so a failure of the tree or of a service reaches the caller.
 */
import type { BffRelevantSymbolsService } from '#/features/instruments/stores/BffRelevantSymbolsService';
import type { SymbolTreeStore } from '#/features/instruments/stores/SymbolTreeStore';
import type { RankingIds, RelevantSymbols } from '#/network/bff/bffReplies';
import type { BffTrendingService } from './BffTrendingService';
import type { TrendingFilters } from './TrendingFiltersStore';

const COUNT = 20;

type Parameters = {
  trendingService: Pick<BffTrendingService, 'fetchTrending'>;
  relevantService: Pick<BffRelevantSymbolsService, 'fetchRelevantSymbols'>;
  symbolTreeStore: Pick<SymbolTreeStore, 'availableSymbols' | 'isEmpty' | 'request'>;
};

export type TrendingWatchlist = { symbols: string[]; mlInstanceId: RankingIds };

/** The lists that the broker ranks out of the instruments of the account. */
export class AIWatchlistStore {
  private readonly parameters: Parameters;

  constructor(parameters: Parameters) {
    this.parameters = parameters;
  }

  async fetchTrendingWatchlist(filters: TrendingFilters): Promise<TrendingWatchlist> {
    const { symbols, mlInstanceId } = await this.parameters.trendingService.fetchTrending({
      symbolNames: await this.getAvailableSymbols(),
      symbolTypes: filters.markets,
      rankBy: filters.trending,
      period: filters.time,
      level: filters.level,
      limit: COUNT,
    });
    // Keeps only the names, with the `mlInstanceId` that came in the same reply.
    return { symbols: symbols.map(({ takerSymbolName }) => takerSymbolName), mlInstanceId };
  }

  async fetchForYouWatchlist(): Promise<RelevantSymbols> {
    const symbols = await this.getAvailableSymbols();
    return this.parameters.relevantService.fetchRelevantSymbols({ symbols, count: COUNT });
  }

  private async getAvailableSymbols(): Promise<string[]> {
    const { symbolTreeStore } = this.parameters;
    // An empty tree is awaited first, as the services would otherwise be asked to rank no
    // instruments.
    if (symbolTreeStore.isEmpty) await symbolTreeStore.request.fetch();
    return [...symbolTreeStore.availableSymbols];
  }
}
