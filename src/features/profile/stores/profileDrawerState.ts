import { action, observable } from 'mobx';

const state = observable({ isOpen: false });

/** Whether the older profile menu is open. The drawer follows it, and writes back what it does by itself. */
export const profileDrawerState: { readonly isOpen: boolean } = state;

export const ProfileDrawerActions = {
  setProfileMenuOpen: action((isOpen: boolean): void => {
    state.isOpen = isOpen;
  }),
};
