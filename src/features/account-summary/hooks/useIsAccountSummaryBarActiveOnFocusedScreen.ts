import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useStores } from '#/root/useStores';
import { isSummaryBarTab } from '../logic/summaryBarRoutes';

/** For a screen that may open in any tab: whether the tab in which it came to the front has the bar. */
export const useIsAccountSummaryBarActiveOnFocusedScreen = (): boolean => {
  const { navigationStore } = useStores();
  const [isActive, setIsActive] = useState(false);
  useFocusEffect(
    useCallback(() => {
      // Navigators that appear together with the screen make their state known only after its effects.
      queueMicrotask(() => setIsActive(isSummaryBarTab(navigationStore.getActiveMainTab())));
    }, [navigationStore]),
  );
  return isActive;
};
