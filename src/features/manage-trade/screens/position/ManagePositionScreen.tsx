/*
 * Puts together the screen of one open position from the id in the route's params. A single view
 * model is made here and handed to the chart, the details, the tabs and the footer, so what one
 * part changes in it the others can see. The layout calls renderTabs with an area of its own,
 * which is passed on to the tab bar.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import type { RouteParams } from '#/navigation/routeParams';
import { ManageTradeLayout } from '../../components/layout/ManageTradeLayout';
import { managePositionTestIds } from './managePositionTestIds';
import { ManagePositionFooterComponent } from './parts/ManagePositionFooterComponent';
import { ManagePositionTabBarView } from './parts/ManagePositionTabBarView';
import { PositionChartComponent } from './parts/PositionChartComponent';
import { PositionDetailComponent } from './parts/PositionDetailComponent';
import { useManagePositionViewModel } from './useManagePositionViewModel';

/** One open position: to close it, to protect it, and to read what it costs. */
export const ManagePositionScreen = () => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'ManagePositionScreen'>>();
  const { positionId } = params;
  // The route's key goes along with the id, so two routes to the same position differ in their
  // dependencies.
  const model = useManagePositionViewModel(positionId, key);
  useScreenViewTracking({
    screenId: 'Manage Position',
    positionId,
    opts: { triggerFromBackground: true },
  });
  return (
    <ManageTradeLayout
      testID={managePositionTestIds.screen}
      model={model}
      chart={<PositionChartComponent model={model} />}
      details={<PositionDetailComponent model={model} />}
      renderTabs={(area) => <ManagePositionTabBarView model={model} {...area} />}
      footer={<ManagePositionFooterComponent model={model} />}
    />
  );
};
