/*
 * Sends a link through the routes in their order until one answers true. onLink runs follow as a
 * request, and a newer link aborts the signal of the one before, which the routes get along with
 * the parsed link.
 */
import { redactUrlSearchParams } from '#/features/client-area/logic/scaUrl';
import { logger } from '#/logging/logger';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import type { LinkRoute } from '../logic/LinkRoute';
import { parseQueryParams } from '../logic/parseLink';

/** Leads a link to where it points. A newer link takes the place of one that still waits. */
export class LinkRoutingStore {
  readonly routes: readonly LinkRoute[];
  readonly request = new RequestStore((url: string, { signal }) => this.follow(url, signal));

  constructor(routes: readonly LinkRoute[]) {
    this.routes = routes;
  }

  readonly onLink = async (url: string): Promise<void> => {
    try {
      await this.request.fetch(url, { isRefresh: true });
    } catch (error) {
      // Being replaced by a newer link is a normal end, so the promise of the older call resolves.
      if (!(error instanceof RequestCancelledError)) throw error;
    }
  };

  private async follow(url: string, signal: AbortSignal): Promise<void> {
    const link = parseQueryParams(url);
    // What follows the path may be private.
    const name = redactUrlSearchParams(url);
    if (!link) {
      logger.warn(`[LinkRoutingStore] Invalid link: ${name}`);
      return;
    }
    for (const route of this.routes) {
      try {
        const isHandled = await route.handle({ ...link, signal });
        // An aborted link stops even if the route answered false, so it reaches neither later
        // routes nor the warning at the end.
        if (isHandled || signal.aborted) return;
      } catch (error) {
        if (signal.aborted || error instanceof RequestCancelledError) return;
        // A route that fails does not end the search: the next one is still asked.
        logger.error(`[LinkRoutingStore] Error handling route for URL: ${name}`, error);
      }
    }
    logger.warn(`[LinkRoutingStore] No route matched for: ${name}`);
  }
}
