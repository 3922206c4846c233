/*
 * Answers with constants: the largest safe integer as the build number, and link texts that are
 * not addresses.
 */
import type { AppDataProvider, MarketLinks } from '#/features/forced-update/logic/AppDataProvider';

/** A build that is never too old. */
export class FakeAppDataProvider implements AppDataProvider {
  async getCurrentBuildNumber(): Promise<number> {
    return Number.MAX_SAFE_INTEGER;
  }

  getMarketLinks(): MarketLinks {
    return { googlePlay: 'google play', appStore: 'app store' };
  }
}
