/*
 * Gives both app bars their two actions; it calls a hook, so it must itself be called during
 * render.
 */
import { openSideMenu } from '#/features/profile/logic/openSideMenu';
import { useStores } from '#/root/useStores';

/** Where the app bars of both generations lead. */
export const useAppBarActions = () => {
  const stores = useStores();
  return {
    openSearch: () => {
      // The navigation comes first and the analytics event after it.
      stores.appNavigationStore.navigateToSymbolSearchScreen('Home');
      stores.analyticsStore.track('Button Clicked', {
        type: 'Click',
        location: 'Home',
        screen_id: 'Home - Search',
        link_text: 'Search Input',
      });
    },
    openProfile: () => openSideMenu(stores),
  };
};
