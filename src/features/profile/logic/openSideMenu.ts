/*
 * Opens the profile menu as a screen of its own when the redesign flag is on, and otherwise as a
 * drawer, by setting the shared drawer state. Only one of the two happens per call, and the screen
 * view is tracked here for the drawer alone.
 */
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { ProfileDrawerActions } from '../stores/profileDrawerState';

type Stores = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToProfileMenu'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'getStable'>;
};

/** The one way into the profile menu, whichever generation it is. */
export const openSideMenu = ({ analyticsStore, appNavigationStore, featureFlagsStore }: Stores): void => {
  if (featureFlagsStore.getStable('PROFILE_MENU_REDESIGN_2026_07').payload) {
    appNavigationStore.navigateToProfileMenu();
    return;
  }
  ProfileDrawerActions.setProfileMenuOpen(true);
  analyticsStore.track('Screen View', { screen_id: 'Profile Overview' });
};
