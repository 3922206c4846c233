/*
 * Shows one order in the older design, using the same detail model and detail view as the newer
 * screen. What differs is the test ids, the tracking location, the single dash for absent values
 * and the banner component.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import type { RouteParams } from '#/navigation/routeParams';
import { HistoryDetailView } from '../../../components/detail/HistoryDetailView';
import { useRecordDetail } from '../../../components/detail/useRecordDetail';
import { historyTestIdsLegacy } from '../../../components/legacy/historyTestIdsLegacy';
import { OrderDetailViewModel } from '../../../view-models/OrderDetailViewModel';
import { AlertBanner } from './AlertBanner';

const testIds = historyTestIdsLegacy.tabs.orders.details;

/** The older screen of one order. */
export const HistoryOrderDetailsModal = observer(() => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'HistoryOrderDetailsModal'>>();
  // The key of this route travels with its params, so the model knows which open screen it belongs
  // to. The banner below is built only from a label with text in it, and a rejection makes it
  // Destructive.
  const model = useRecordDetail(OrderDetailViewModel, { ...params, routeKey: key });
  return (
    <HistoryDetailView
      model={model}
      testIds={testIds}
      location="Portfolio - History - Orders"
      noValue="-"
      banner={
        model.unfilledLabel && (
          <AlertBanner
            testID={testIds.alertBanner}
            title={model.unfilledLabel}
            alertBannerType={model.isRejected ? 'Destructive' : 'Warning'}
          />
        )
      }
    />
  );
});
