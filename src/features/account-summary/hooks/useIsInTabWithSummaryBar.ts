import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { isSummaryBarTab } from '../logic/summaryBarRoutes';

/** For a screen of several tabs: whether the one in which it has opened has the bar. Known with the first drawing. */
export const useIsInTabWithSummaryBar = (): boolean => {
  const navigation = useNavigation();
  const [isInTab] = useState(() => {
    const tabs = navigation.getParent()?.getState();
    return isSummaryBarTab(tabs?.routes[tabs.index]?.name);
  });
  return isInTab;
};
