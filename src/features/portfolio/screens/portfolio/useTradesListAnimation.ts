import type { BottomTabNavigationProp } from '@react-navigation/bottom-tabs';
import { type ParamListBase, useNavigation } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useEffect, useRef } from 'react';
import type { CollapsingListRef } from '#/platform/scrolling/collapse/CollapsingList';
import type { TradesViewModel } from '../../view-models/TradesViewModel';

/** The ref for the list of trades, which returns to its top with another tab and at a press on the Portfolio tab. */
export const useTradesListAnimation = (model: Pick<TradesViewModel, 'selectedTradeTab'>) => {
  const list = useRef<CollapsingListRef>(null);
  const navigation = useNavigation();
  useEffect(
    () =>
      reaction(
        () => model.selectedTradeTab,
        () => list.current?.scrollToTop({ animated: false }),
      ),
    [model],
  );
  useEffect(
    () =>
      navigation
        .getParent<BottomTabNavigationProp<ParamListBase> | undefined>('MainTabStack')
        ?.addListener('tabPress', () => list.current?.scrollToTop({ animated: true })),
    [navigation],
  );
  return list;
};
