import { useDrawerStatus } from '@react-navigation/drawer';
import { DrawerActions, NavigationHelpersContext } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useContext, useEffect, useEffectEvent } from 'react';
import { navigationRef } from '#/navigation/navigationRef';
import { ProfileDrawerActions, profileDrawerState } from '../../../stores/profileDrawerState';

/** Keeps the drawer and its state in step, both ways, and tells whether it is open. */
export const useProfileDrawerSync = (): boolean => {
  const drawer = useContext(NavigationHelpersContext);
  const isShown = useDrawerStatus() === 'open';

  useEffect(() => ProfileDrawerActions.setProfileMenuOpen(isShown), [isShown]);

  const move = useEffectEvent((shouldShow: boolean) => {
    if (shouldShow === isShown) return;
    drawer?.dispatch(shouldShow ? DrawerActions.openDrawer() : DrawerActions.closeDrawer());
  });
  // In a step of its own. Together with a screen that opens, the browser's history would lose the way back.
  useEffect(
    () =>
      reaction(
        () => profileDrawerState.isOpen,
        (isOpen) => move(isOpen),
        { delay: 1 },
      ),
    [],
  );

  // A screen that opens meanwhile would lie hidden behind the drawer.
  useEffect(() => {
    const navigation = navigationRef.current;
    if (!isShown || !navigation) return undefined;
    const covered = navigation.getCurrentRoute()?.key;
    return navigation.addListener('state', () => {
      if (navigation.getCurrentRoute()?.key !== covered) ProfileDrawerActions.setProfileMenuOpen(false);
    });
  }, [isShown]);

  return isShown;
};
