/*
 * Puts together the screen of one pending order. The route names the order and its symbol, a hook
 * turns them into a model, and the chart, details, tabs, footer and cancel question all work on
 * that same model.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import type { RouteParams } from '#/navigation/routeParams';
import { ManageTradeLayout } from '../../components/layout/ManageTradeLayout';
import { CancelOrderModal } from './parts/CancelOrderModal';
import { ManagePendingOrderFooterComponent } from './parts/ManagePendingOrderFooterComponent';
import { ManagePendingOrderTabBarView } from './parts/ManagePendingOrderTabBarView';
import { PendingOrderChartComponent } from './parts/PendingOrderChartComponent';
import { PendingOrderDetailsComponent } from './parts/PendingOrderDetailsComponent';
import { pendingOrderTestIds } from './pendingOrderTestIds';
import { useManagePendingOrderViewModel } from './useManagePendingOrderViewModel';

/** One limit or stop order: to change it or to cancel it. */
export const ManagePendingOrderScreen = () => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'ManagePendingOrderScreen'>>();
  // React Navigation gives each entry of the stack its own key, so two entries for the same order
  // can still be told apart.
  const model = useManagePendingOrderViewModel(params.orderId, params.symbol, key);
  // The tabs come from a function because the layout owns the scroll ref and the measured height
  // that they need. This component is no observer: an observable of the model read here would not
  // redraw it, so such reads belong in the parts.
  return (
    <>
      <ManageTradeLayout
        testID={pendingOrderTestIds.screen}
        model={model}
        chart={<PendingOrderChartComponent model={model} />}
        details={<PendingOrderDetailsComponent model={model} />}
        renderTabs={(area) => <ManagePendingOrderTabBarView model={model} {...area} />}
        footer={<ManagePendingOrderFooterComponent model={model} />}
      />
      <CancelOrderModal model={model} />
    </>
  );
};
