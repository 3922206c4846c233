import { useStores } from '#/root/useStores';

/** The older profile menu is a drawer, the newer one a screen. */
export const useHasProfileDrawer = (): boolean =>
  !useStores().featureFlagsStore.getStable('PROFILE_MENU_REDESIGN_2026_07').payload;
