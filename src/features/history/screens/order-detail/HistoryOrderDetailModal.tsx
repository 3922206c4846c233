/*
 * Shows the details of one order, with a banner when the model has a label for its being unfilled.
 * The route's params and key go into the detail model, and the shared detail view draws the rest.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import type { RouteParams } from '#/navigation/routeParams';
import { BannerView } from '#/ui-kit/components/banners/BannerView';
import { HistoryDetailView } from '../../components/detail/HistoryDetailView';
import { useRecordDetail } from '../../components/detail/useRecordDetail';
import { historyTestIds } from '../../components/historyTestIds';
import { OrderDetailViewModel } from '../../view-models/OrderDetailViewModel';

const testIds = historyTestIds.orderDetail;
const NO_VALUE = '--';

/** One order, whatever became of it. */
export const HistoryOrderDetailModal = observer(() => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'HistoryOrderDetailModal'>>();
  // routeKey comes after the spread, so a param of that name can't replace the key of this route.
  const model = useRecordDetail(OrderDetailViewModel, { ...params, routeKey: key });
  // Undefined means no banner, but an empty label still gets one, with '--' as its text. A
  // rejected order gets the error look, any other the warning look.
  const { isRejected, unfilledLabel } = model;
  return (
    <HistoryDetailView
      model={model}
      testIds={testIds}
      location="Portfolio - History Redesign - Orders"
      noValue={NO_VALUE}
      banner={
        unfilledLabel !== undefined && (
          <BannerView
            testID={testIds.unfilledCard}
            type={isRejected ? 'error' : 'warning'}
            icon={isRejected ? 'AlertTriangle' : 'Information'}
            label={unfilledLabel || NO_VALUE}
          />
        )
      }
    />
  );
});
