import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { ScaUser } from '#/network/client-area/clientAreaReplies';
import { env } from '#/network/config/env';
import { isIOS } from '#/platform/device/isIOS';
import { appState } from '#/platform/lifecycle/appState';
import type { IdentityCheck, IdentityCheckResult } from '#/platform/services/identityCheck';
import type { ThemeStore } from '#/ui-kit/theme/ThemeStore';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { mapSumsubCountry } from '../logic/mapSumsubCountry';
import { mapSumsubLocale } from '../logic/mapSumsubLocale';

export type SumsubStores = {
  readonly localeStore: Pick<LocaleStore, 'locale'>;
  readonly networkStore: { readonly bffHttpClient: Pick<BffHttpClient, 'getSumsubToken'> };
  readonly themeStore: Pick<ThemeStore, 'isDark'>;
};

/** The documents are handed in, and somebody looks at them. */
export const SUMSUB_PENDING_STATUS = 'Pending';

const MOST_LAUNCHES = 4;
const RESULT_DELAY_MS = 1500;
const RESET_PAUSE_MS = 500;

const getSumsubTheme = (isDark: boolean) => {
  const { icon, surface } = (isDark ? darkTheme : lightTheme).colors;
  const colors = { backgroundWarning: surface.brand.subtle, contentWarning: icon.brand.default };
  return { universal: { colors } };
};

/**
 * Resolves when the app is in front although the check has not ended. Android puts the check's screens over the app's,
 * and takes them away without a word when the app is opened anew. On iPhones they are a part of the app.
 */
const waitForLoss = (signal: AbortSignal): Promise<undefined> =>
  new Promise((resolve) => {
    if (isIOS()) return;
    let timer: ReturnType<typeof setTimeout>;
    const unsubscribe = appState.subscribe((status) => {
      clearTimeout(timer);
      if (status === 'active') timer = setTimeout(() => resolve(undefined), RESULT_DELAY_MS);
    });
    signal.addEventListener('abort', () => {
      clearTimeout(timer);
      unsubscribe();
    });
  });

/** The identity provider's screens. They open anew when they got lost. */
export class SumsubMobileSdkService {
  private readonly stores: SumsubStores;

  constructor(stores: SumsubStores) {
    this.stores = stores;
  }

  /** Resolves when the user is back. */
  async launch(sdk: IdentityCheck, user: ScaUser | undefined): Promise<IdentityCheckResult> {
    for (let count = 0; count < MOST_LAUNCHES; count += 1) {
      const accessToken = await this.getToken();
      const watch = new AbortController();
      const run = this.run(sdk, accessToken, user);
      const result = await Promise.race([run, waitForLoss(watch.signal)]).finally(() => watch.abort());
      if (result) return result;
      logger.debug('[SumsubMobileSdkService] The screens got lost in the background');
      sdk.dismiss();
      await new Promise((resolve) => setTimeout(resolve, RESET_PAUSE_MS));
    }
    throw new Error('Sumsub session was lost and could not be restarted');
  }

  private readonly getToken = async (): Promise<string> =>
    (await this.stores.networkStore.bffHttpClient.getSumsubToken()).accessToken;

  private async run(
    sdk: IdentityCheck,
    accessToken: string,
    user: ScaUser | undefined,
  ): Promise<IdentityCheckResult> {
    const { localeStore, themeStore } = this.stores;
    let isPending = false;
    const result = await sdk.launch({
      accessToken,
      renewToken: this.getToken,
      language: mapSumsubLocale(localeStore.locale),
      theme: getSumsubTheme(themeStore.isDark),
      email: user?.email,
      country: mapSumsubCountry(user?.country),
      isDebug: env.APP_ENV !== 'prod',
      onStatusChanged: (status) => {
        if (status !== SUMSUB_PENDING_STATUS || isPending) return;
        // Nobody has to wait there for the answer.
        isPending = true;
        sdk.dismiss();
      },
    });
    return isPending ? { success: true, status: SUMSUB_PENDING_STATUS } : result;
  }
}
