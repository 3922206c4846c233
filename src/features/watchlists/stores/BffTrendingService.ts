/*
 * Passes a trending query to the BFF client and gives the reply back unchanged. A failure goes
 * through `rethrowIfMaintenanceHttpError` first, which may throw in its place.
 */
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { TrendingSymbols } from '#/network/bff/bffReplies';
import type { TrendingQuery } from '#/network/bff/bffRequests';
import { rethrowIfMaintenanceHttpError } from '#/network/bff/rethrowIfMaintenanceHttpError';

type Dependencies = { networkStore: { bffHttpClient: Pick<BffHttpClient, 'getTrendingSymbols'> } };

/** Has the BFF rank instruments by what people trade. */
export class BffTrendingService {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  async fetchTrending(query: TrendingQuery): Promise<TrendingSymbols> {
    try {
      // Without this `await`, a rejected request would leave the method without passing through
      // the `catch`.
      return await this.dependencies.networkStore.bffHttpClient.getTrendingSymbols(query);
    } catch (error) {
      rethrowIfMaintenanceHttpError(error);
      throw error;
    }
  }
}
