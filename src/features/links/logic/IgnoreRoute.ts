import type { LinkContext, LinkRoute } from './LinkRoute';

/** Stops links that are not for the routes after it. */
export class IgnoreRoute implements LinkRoute {
  private readonly shouldIgnore: (url: string) => boolean;

  constructor({ shouldIgnore }: { shouldIgnore: (url: string) => boolean }) {
    this.shouldIgnore = shouldIgnore;
  }

  handle({ url }: LinkContext): boolean {
    return this.shouldIgnore(url);
  }
}
