/*
 * Gathers from three stores the flags that describe where the user stands between signing in,
 * registering and signing out.
 */
import { useStores } from '#/root/useStores';
import type { MainNavigationState } from './mainNavigationState';

export const useMainNavigationState = (): MainNavigationState => {
  const { authStore, featureFlagsStore, registrationStatusStore } = useStores();
  // With the feature flag off, `needsTriage` is falsy whatever the registration status says.
  return {
    isAuthorized: authStore.isSignedIn,
    isLoggingOut: authStore.isLoggingOut,
    isRegistrationPending: registrationStatusStore.isPending,
    needsTriage:
      featureFlagsStore.get('NATIVE_REGISTER_STACK_2026_04').payload && registrationStatusStore.needsTriage,
    isSignUpInProgress: registrationStatusStore.isSignUpInProgress,
  };
};
