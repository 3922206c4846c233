/*
 * Opens the registration page, and once that reports success marks a registration as started and
 * moves on to the login. The login is either a screen of the app or a web page, as a feature flag
 * decides. The sign-up is tracked and the caller told only at the end, and every earlier return
 * skips both.
 */
import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { RegistrationStatusStore } from '#/features/registration/stores/RegistrationStatusStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { launchSca } from './launchSca';

export type ScaSignUpOptions = {
  acquisitionSource?: string;
  /** Where the user lives, as a two-letter code. */
  country?: string;
  legalEntity?: string;
  locale?: string;
  successCallback?: () => void;
};

type Stores = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: { navigateToLoginScreen: () => void };
  readonly authStore: Pick<MobileAuthStore, 'isAuthorized' | 'loginWithAuth0Webview'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly registrationStatusStore: Pick<
    RegistrationStatusStore,
    'isPending' | 'startRegistration' | 'cancelScaRegistration'
  >;
};

/**
 * The country picks the page. { country: 'CY', legalEntity: 'scb', locale: '' } opens
 * /register/form with the country and scb only, while without a country both other values are
 * ignored.
 */
const openRegistration = ({ acquisitionSource, country, legalEntity, locale }: ScaSignUpOptions) =>
  launchSca(
    country
      ? {
          pathname: '/register/form',
          acquisitionSource,
          searchParams: { country, ...(legalEntity && { legalEntity }), ...(locale && { locale }) },
        }
      : { pathname: '/register', acquisitionSource },
    { noSCARequired: true },
  );

/** Registers a new user on the client area's pages, then signs them in. */
export const scaSignUp = async (stores: Stores, options: ScaSignUpOptions = {}): Promise<void> => {
  // Only the stores are taken apart here, not their fields: isAuthorized and isPending change
  // during the login and must be read after it.
  const { analyticsStore, appNavigationStore, authStore, featureFlagsStore, registrationStatusStore } =
    stores;
  const { type } = await openRegistration(options);
  // Nothing has been started yet, so there is nothing to cancel.
  if (type !== 'success') return;
  registrationStatusStore.startRegistration();
  if (featureFlagsStore.get('LOGIN_FROM_MOBILE_2026_02').payload) {
    appNavigationStore.navigateToLoginScreen();
  } else {
    // No catch on purpose of the caller: a failed login cancels the registration first and then
    // rejects this promise.
    try {
      await authStore.loginWithAuth0Webview({ prompt: 'login' });
    } finally {
      // Does nothing once somebody is signed in.
      registrationStatusStore.cancelScaRegistration();
    }
    // The web login can also end without an error and with nobody signed in.
    if (!authStore.isAuthorized) return;
  }
  if (registrationStatusStore.isPending) return;
  analyticsStore.track('User Signed Up');
  options.successCallback?.();
};
