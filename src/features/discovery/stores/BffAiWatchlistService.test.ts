/*
 * Checks that the ranking sets the order: GONE is dropped as it was not asked about, and C, asked
 * about but not ranked, is not added.
 */
import { expect, it } from 'vitest';
import { BffAiWatchlistService } from './BffAiWatchlistService';

it('keeps the order of the ranking, and leaves out what the account does not have', async () => {
  const results = ['B', 'GONE', 'A'].map((takerSymbolName) => ({ takerSymbolName }));
  const service = new BffAiWatchlistService({
    networkStore: { bffHttpClient: { getWatchlist: async () => ({ results }) as never } },
  });
  expect(await service.fetchByFilter('movers', { symbolNames: ['A', 'B', 'C'] })).toEqual(['B', 'A']);
});
