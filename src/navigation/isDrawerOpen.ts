/*
 * Tells whether a drawer is open by walking the navigation state from the root along the focused
 * routes. Before the container is mounted the answer is false.
 */
import type { NavigationState, PartialState } from '@react-navigation/native';
import { navigationRef } from './navigationRef';

type State = NavigationState | PartialState<NavigationState>;

/** A drawer notes in its own history that it is open. */
const hasOpenDrawer = ({ type, history, index, routes }: State): boolean => {
  if (type === 'drawer' && history?.some((entry) => (entry as { type?: string }).type === 'drawer'))
    return true;
  // A partial state may lack an index, and then its last route counts as focused.
  const focused = routes[index ?? routes.length - 1]?.state;
  return focused !== undefined && hasOpenDrawer(focused);
};

export const isDrawerOpen = (): boolean => {
  const state = navigationRef.current?.getRootState();
  return state !== undefined && hasOpenDrawer(state);
};
