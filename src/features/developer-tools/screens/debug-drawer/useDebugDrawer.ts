import { useDrawerStatus } from '@react-navigation/drawer';
import { DrawerActions, NavigationHelpersContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect } from 'react';
import { navigationRef } from '#/navigation/navigationRef';

/** For what the drawer holds. */
export const useCloseDrawer = (): (() => void) => {
  const drawer = useContext(NavigationHelpersContext);
  return useCallback(() => drawer?.dispatch(DrawerActions.closeDrawer()), [drawer]);
};

/** Whether the drawer is open. It closes when another screen comes, which would lie hidden behind it. */
export const useIsDrawerOpen = (): boolean => {
  const close = useCloseDrawer();
  const isOpen = useDrawerStatus() === 'open';
  useEffect(() => {
    const navigation = navigationRef.current;
    if (!isOpen || !navigation) return undefined;
    const covered = navigation.getCurrentRoute()?.key;
    return navigation.addListener('state', () => {
      // In a step of its own. Together with the screen, the browser's history would lose the way back.
      if (navigation.getCurrentRoute()?.key !== covered) setTimeout(close, 1);
    });
  }, [isOpen, close]);
  return isOpen;
};
