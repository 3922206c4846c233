/*
 * Connects the landing view to the app around it: builds its view model from the stores, and turns
 * navigation focus and app state into `isResting`, which stops the carousel's time.
 */
import { useIsFocused, useNavigationState } from '@react-navigation/native';
import { useEffect, useSyncExternalStore } from 'react';
import { pushSystemBarStyle } from '#/platform/device/systemBars';
import { appState } from '#/platform/lifecycle/appState';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { LandingScreenRedesignViewModel } from '../../view-models/LandingScreenRedesignViewModel';
import { LandingView } from './LandingView';
import { useLogInAgain } from './useLogInAgain';

/**
 * Yields a boolean, so a change from 'inactive' to 'background' causes no new render.
 */
const isInBackground = () => appState.current === 'background' || appState.current === 'inactive';

/** The first screen of a signed-out user. It is dark in both themes. */
export const LandingScreenRedesign = () => {
  const stores = useStores();
  const vm = useViewModel(() => new LandingScreenRedesignViewModel(stores), [stores]);
  const isFocused = useIsFocused();
  const isAway = useSyncExternalStore(appState.subscribe, isInBackground);
  // Skipping is offered only where the navigator has this route.
  const hasTabs = useNavigationState(({ routeNames }) => routeNames.includes('MainStackTabs'));
  useLogInAgain();
  // What the push returns is the effect's cleanup, which runs on losing focus as well as on
  // unmounting.
  useEffect(() => (isFocused ? pushSystemBarStyle('light') : undefined), [isFocused]);
  return <LandingView vm={vm} isResting={!isFocused || isAway} canSkip={hasTabs} />;
};
