import { type RouteProp, useRoute } from '@react-navigation/native';
import type { RouteParams } from '#/navigation/routeParams';
import { HistoryDetailView } from '../../../components/detail/HistoryDetailView';
import { useRecordDetail } from '../../../components/detail/useRecordDetail';
import { legacyDetailTestIds } from '../../../components/legacy/legacyDetailTestIds';
import { PositionDetailViewModel } from '../../../view-models/PositionDetailViewModel';

/** The older screen of one position. */
export const HistoryPositionDetailsModal = () => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'HistoryPositionDetailsModal'>>();
  return (
    <HistoryDetailView
      model={useRecordDetail(PositionDetailViewModel, { ...params, routeKey: key })}
      testIds={legacyDetailTestIds.positions.details}
      location="Portfolio - History - Positions"
      noValue="-"
    />
  );
};
