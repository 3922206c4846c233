import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import type { ReactNode } from 'react';

export type RootNavigation = NavigationProp<ParamListBase>;

const modals = new Map<string, ReactNode>();
let rootNavigation: RootNavigation | undefined;

/** What the modals show that have no route of their own, and the way to open them. */
export const globalModalRegistry = {
  setModal: (key: string, content: ReactNode): void => void modals.set(key, content),
  getModal: (key: string): ReactNode => modals.get(key),
  removeModal: (key: string): void => void modals.delete(key),
  setNavigation: (navigation: RootNavigation): void => {
    rootNavigation = navigation;
  },
  getNavigation: (): RootNavigation | undefined => rootNavigation,
};
