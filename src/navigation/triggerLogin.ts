import type { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { AppNavigationStore } from './AppNavigationStore';

export type LoginStores = {
  readonly authStore: Pick<MobileAuthStore, 'loginWithAuth0Webview'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToLoginScreen'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

/** Asks the user to log in, on the app's own screen or on the identity provider's page. */
export const triggerLogin = async ({
  authStore,
  appNavigationStore,
  featureFlagsStore,
}: LoginStores): Promise<void> => {
  if (featureFlagsStore.get('LOGIN_FROM_MOBILE_2026_02').payload) appNavigationStore.navigateToLoginScreen();
  else await authStore.loginWithAuth0Webview();
};
