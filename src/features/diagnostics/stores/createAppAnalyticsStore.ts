/*
 * Builds the analytics store of the app and gives it a function that gathers the context of events
 * from the account, the locale, the device, the version and the region. The providers are passed
 * through as they are.
 */
import { configActions } from '#/network/regions/configActions';
import type { deviceInfo } from '#/platform/device/deviceInfo';
import type { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import type { AnalyticsProvider } from './AnalyticsProvider';
import { AnalyticsStore } from './AnalyticsStore';

type Dependencies = {
  /**
   * The id can be known while the account itself is not; `is_temporary_trading_account` is then
   * undefined, which is not the same as false.
   */
  activeTradingAccountStore: {
    readonly activeAccountId: string | undefined;
    readonly activeAccount?: { readonly accountId: string; readonly isTemporary?: boolean };
  };
  localeStore: { readonly locale: string };
};

type Options = {
  providers: readonly AnalyticsProvider[];
  tradeChannel: 'app_ios' | 'app_and';
  deviceInfoModule: typeof deviceInfo;
  appVersionProvider: typeof appVersionProvider;
  /** Whether the user has the content of the app arranged by what they trade. */
  isContentOptimised?: () => boolean;
};

export const createAppAnalyticsStore = (
  { activeTradingAccountStore, localeStore }: Dependencies,
  { providers, tradeChannel, deviceInfoModule, appVersionProvider, isContentOptimised }: Options,
): AnalyticsStore =>
  new AnalyticsStore({
    providers,
    // A function and not an object, so that each call reads the account, locale and domain in use
    // at that time. An empty account id becomes undefined, and without `isContentOptimised` the
    // optimisation counts as off.
    getContext: () => ({
      trading_account_id: activeTradingAccountStore.activeAccountId || undefined,
      is_temporary_trading_account: activeTradingAccountStore.activeAccount?.isTemporary,
      device: deviceInfoModule.name,
      appVersion: appVersionProvider.version,
      nativeAppVersion: appVersionProvider.nativeVersion,
      appBuildNumber: appVersionProvider.buildNumber,
      nativeBuildNumber: appVersionProvider.nativeBuildNumber,
      tradeChannel,
      locale: localeStore.locale,
      deviceCountry: deviceInfoModule.country,
      is_ai_powered: false,
      currentDomain: configActions.getDomainInUse(),
      ai_optimisation_enabled: isContentOptimised?.() ?? false,
    }),
  });
