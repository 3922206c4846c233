/*
 * Tells the forced update the build number and the store pages, read from the app version and the
 * environment on each call.
 */
import { env } from '#/network/config/env';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import type { AppDataProvider, MarketLinks } from './AppDataProvider';

export class ZelvarinAppDataProvider implements AppDataProvider {
  /** Of the installed app: only the store replaces that. */
  async getCurrentBuildNumber(): Promise<number> {
    // The text "120" becomes 120. A text that is no number becomes NaN, which the view model
    // treats as an unknown build and does not block.
    return Number(appVersionProvider.nativeBuildNumber);
  }

  getMarketLinks(): MarketLinks {
    return { googlePlay: env.GOOGLE_PLAY_ADDRESS, appStore: env.APP_STORE_ADDRESS };
  }
}
