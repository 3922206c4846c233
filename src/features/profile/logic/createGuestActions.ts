import { scaSignUp } from '#/features/client-area/logic/scaSignUp';
import { type LoginStores, triggerLogin } from '#/navigation/triggerLogin';
import { ProfileDrawerActions } from '../stores/profileDrawerState';

export const closeSideMenu = (): void => ProfileDrawerActions.setProfileMenuOpen(false);

/** The ways to an account. The first page has them, so they stand apart from all that needs one. */
export const createGuestActions = (stores: LoginStores & Parameters<typeof scaSignUp>[0]) => ({
  handleLogin: () => {
    triggerLogin(stores);
    closeSideMenu();
  },

  handleSignup: async (acquisitionSource: string) => {
    closeSideMenu();
    await scaSignUp(stores, { acquisitionSource });
  },
});
