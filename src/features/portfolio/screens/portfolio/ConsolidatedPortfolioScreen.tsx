/*
 * Shows the portfolio and, when the route's params name a type of trade, selects the matching tab
 * before the screen is painted.
 */
import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffectEvent, useLayoutEffect } from 'react';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import type { RouteParams, TradeListType } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { PortfolioScreen } from './PortfolioScreen';

/** The first screen of the Portfolio tab. A notification that leads here says which list it is about. */
export const ConsolidatedPortfolioScreen = observer(() => {
  const { tradesTabSelectorStore } = useStores();
  const params = useRoute().params as RouteParams['ConsolidatedPortfolioScreen'];
  useScreenViewTracking({ screenId: 'Portfolio', opts: { triggerFromBackground: true } });

  // An effect event sees the current store without being a dependency, so another account's store
  // does not replay an old request.
  const showList = useEffectEvent((type: TradeListType) =>
    tradesTabSelectorStore.portfolioTabSelectorViewModel.onTabInteraction(
      type === 'Position' ? 'Positions' : 'Orders',
    ),
  );
  // Depends on the params object and not on its type, so a second entry for the same list, with
  // new params, selects the tab again.
  useLayoutEffect(() => {
    if (params?.type) showList(params.type);
  }, [params]);

  return <PortfolioScreen />;
});
