import { useEffect } from 'react';
import { getRootStore } from '#/root/getRootStore';

/**
 * Whoever has lost their session comes to log in. The identity provider's page does not open by itself: there the
 * landing's own button leads.
 */
export const useLogInAgain = (): void =>
  useEffect(() => {
    const { authStore, featureFlagsStore, foregroundStore } = getRootStore();
    const hasScreen = featureFlagsStore.get('LOGIN_FROM_MOBILE_2026_02').payload;
    if (!authStore.hasLostSession || !hasScreen) return undefined;
    // The navigator takes actions only once it has drawn its routes.
    const timer = setTimeout(foregroundStore.appNavigationStore.navigateToLoginScreen);
    return () => clearTimeout(timer);
  }, []);
