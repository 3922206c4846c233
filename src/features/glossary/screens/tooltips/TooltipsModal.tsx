/*
 * Turns the route's `from` and the kind of account into a list of term types, pairs each type with
 * its localised content, and hands the pairs to TooltipsView with the selected index. The index is
 * state held here: the view reports a press through onSelect and gets the new index back as a
 * prop.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';
import type { RouteParams } from '#/navigation/routeParams';
import { useRootNavigation } from '#/navigation/useRootNavigation';
import { useStores } from '#/root/useStores';
import { getTooltipContent } from '../../logic/getTooltipContent';
import { getInitialSelectedIndex, getTooltipRoutesOf } from '../../logic/tooltipRoutes';
import { TooltipsView } from './TooltipsView';

/** Explains the trading terms of the place that the user comes from. */
export const TooltipsModal = observer(() => {
  const { from, screen } = useRoute<RouteProp<RouteParams, 'TooltipsModal'>>().params;
  const { activeTradingAccountStore, localeStore } = useStores();
  const { isSpreadBetAccount } = activeTradingAccountStore;
  const { strings } = localeStore;
  const navigation = useRootNavigation();
  const routes = useMemo(() => getTooltipRoutesOf(from, isSpreadBetAccount), [from, isSpreadBetAccount]);
  const tabs = useMemo(
    () => routes.map((type) => ({ type, params: getTooltipContent(type, strings) })),
    [routes, strings],
  );
  // The initialiser runs on the first render only, so `screen` picks the opening tab and a later
  // change of routes leaves the user's index as it is.
  const [selectedIndex, setSelectedIndex] = useState(() => getInitialSelectedIndex(routes, screen));
  return (
    <TooltipsView
      tabs={tabs}
      selectedIndex={selectedIndex}
      onSelect={setSelectedIndex}
      onClose={() => navigation.goBack()}
    />
  );
});
