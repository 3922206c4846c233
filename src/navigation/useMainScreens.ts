import { useMemo } from 'react';
import { ModalNavigation } from './ModalNavigation';
import { useScreens } from './screens';
import { MainTabNavigation } from './tabs/MainTabNavigation';

/** The screens of the main stack, together with the navigators that lie in it. */
export const useMainScreens = () => {
  const screens = useScreens();
  return useMemo(
    () => ({ ...screens, MainStackTabs: MainTabNavigation, ModalStack: ModalNavigation }),
    [screens],
  );
};
