import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';

export type NavigationHandle = NavigationContainerRef<ParamListBase>;

/** The handle on the navigation container, for code that belongs to no screen. Empty until it is mounted. */
export const navigationRef: { current: NavigationHandle | null } = { current: null };
