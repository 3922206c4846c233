import type { RootStore } from './RootStore';

/** The members of the root store that the account's container offers too, so a view finds all in one place. */
const FORWARDED = [
  'accountMetricsStore',
  'accountSummaryBarLayoutViewModel',
  'activeTradingAccountStore',
  'analyticsStore',
  'appLaunchStore',
  'authStore',
  'biometricsStore',
  'configStore',
  'connectorUrlManagerStore',
  'datadogStore',
  'debugMenuStore',
  'debugNotificationsStore',
  'deviceLevelMmkv',
  'endpointStore',
  'featureFlagsStore',
  'languageSelectionStore',
  'linkRoutingStore',
  'localeStore',
  'manageTradeChartVisibilityStore',
  'metricsStore',
  'navigationStore',
  'networkInfoStore',
  'networkStore',
  'notificationActions',
  'notificationsStore',
  'onboardingManagerStore',
  'onboardingTranslationService',
  'orderEventsStore',
  'otaUpdatesStore',
  'portfolioStore',
  'referFriendStore',
  'registerFormStore',
  'registrationStatusStore',
  'scaRegistrationValidationService',
  'switchTradingAccountInteractor',
  'themeStore',
  'toastStore',
  'tradingAccountLevelMmkv',
  'tradingAccountsStore',
  'userLevelMmkv',
  'userProfileStore',
] as const;

class Forwarder {
  readonly params: RootStore;

  constructor(params: RootStore) {
    this.params = params;
  }
}

// Read each time, because the root store builds some of them after its first container and replaces others.
for (const name of FORWARDED) {
  Object.defineProperty(Forwarder.prototype, name, {
    get(this: Forwarder) {
      return this.params[name];
    },
  });
}

/** The base of `ForegroundStore`. */
export const AppWideMembers = Forwarder as new (
  params: RootStore,
) => Forwarder & Readonly<Pick<RootStore, (typeof FORWARDED)[number]>>;
