/*
 * Turns a list of instruments and the sign-in state into one getNews request, and returns its
 * promise as it is, so a failure reaches the caller. Personalised news is asked for only when the
 * user is authorised.
 */
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { News } from '#/network/bff/bffReplies';

type Dependencies = { readonly networkStore: { bffHttpClient: Pick<BffHttpClient, 'getNews'> } };

/** Has the BFF choose the news of the day. */
export class BffNewsService {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  fetchNews({ symbols, isAuthorized }: { symbols: string[]; isAuthorized: boolean }): Promise<News> {
    return this.dependencies.networkStore.bffHttpClient.getNews({
      symbolNames: symbols,
      symbolContext: [],
      isPersonalized: isAuthorized,
      symbolTypes: ['All'],
      tags: ['All'],
    });
  }
}
