/*
 * Picks which of two search screens to show and hands the route on to it unchanged.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import type { RouteParams } from '#/navigation/routeParams';
import { useStores } from '#/root/useStores';
import { SearchScreenRefactored } from './legacy/SearchScreenRefactored';
import { SearchScreenRedesign } from './SearchScreenRedesign';

/** Above the tabs there is only the redesign; inside a tab the flag decides. */
export const SearchScreen = observer(() => {
  const route = useRoute<RouteProp<Pick<RouteParams, 'Search'>>>();
  const { featureFlagsStore } = useStores();
  // Only an explicit false skips the flag; a parameter left undefined goes by the flag's payload,
  // as true does.
  const isRedesigned =
    route.params.isWithinMainStackTab === false ||
    featureFlagsStore.get('SEARCH_SCREEN_UPLIFT_2026_02').payload;
  return isRedesigned ? <SearchScreenRedesign route={route} /> : <SearchScreenRefactored route={route} />;
});
