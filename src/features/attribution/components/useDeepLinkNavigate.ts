/*
 * The hook turns a campaign target into a navigation: it picks the entry for the platform, waits
 * until the navigator has screens, then opens the markets or starts the login.
 */
import { when } from 'mobx';
import { useRef } from 'react';
import { isSignedOut } from '#/features/accounts/logic/isSignedOut';
import { triggerLogin } from '#/navigation/triggerLogin';
import { isIOS } from '#/platform/device/isIOS';
import { useStores } from '#/root/useStores';
import type { AppsFlyerNavigationObject } from '../logic/appsFlyerNavigationObject';

/** Leads where a campaign link points. */
export const useDeepLinkNavigate = () => {
  const { appNavigationStore, authStore, featureFlagsStore, navigationStore, userProfileStore } = useStores();
  const wait = useRef<AbortController>(undefined);

  const openMarkets = async () => {
    // Ends the wait of an earlier market link, so two links followed by a guest open the markets
    // once after the login.
    wait.current?.abort();
    const current = new AbortController();
    wait.current = current;
    try {
      await when(() => userProfileStore.hasScaUser, { signal: current.signal });
    } catch {
      // A newer link leads on.
      return;
    }
    appNavigationStore.navigateToDiscoverScreen();
  };

  const deepLinkNavigate = async (target: AppsFlyerNavigationObject): Promise<void> => {
    // A target for the other platform alone, with no default, gives no screen, and neither branch
    // below runs.
    const { screen } = target[isIOS() ? 'ios' : 'android'] ?? target.default ?? {};
    await when(() => navigationStore.hasScreens);
    if (screen === 'MarketScreen') await openMarkets();
    if (screen === 'Login' && isSignedOut({ authStore, userProfileStore })) {
      await triggerLogin({ authStore, appNavigationStore, featureFlagsStore });
    }
  };
  return { deepLinkNavigate };
};
