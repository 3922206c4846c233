/*
 * Passes names and a count to the BFF client and returns its reply unchanged. A failure reaches
 * the caller as a rejection, and nothing is cached or retried here.
 */
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { RelevantSymbols } from '#/network/bff/bffReplies';
import { rethrowIfMaintenanceHttpError } from '#/network/bff/rethrowIfMaintenanceHttpError';

type Dependencies = { networkStore: { bffHttpClient: Pick<BffHttpClient, 'getRelevantSymbols'> } };

/** Has the BFF rank instruments for the user, or for guests in general. */
export class BffRelevantSymbolsService {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  async fetchRelevantSymbols({
    symbols,
    count,
  }: {
    symbols: string[];
    count: number;
  }): Promise<RelevantSymbols> {
    const { bffHttpClient } = this.dependencies.networkStore;
    try {
      // The `await` matters: without it a rejected request would bypass the catch below.
      return await bffHttpClient.getRelevantSymbols({ symbolNames: symbols, count });
    } catch (error) {
      rethrowIfMaintenanceHttpError(error);
      throw error;
    }
  }
}
