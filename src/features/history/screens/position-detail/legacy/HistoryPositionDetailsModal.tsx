/*
 * Hands the parameters of the open route to the shared detail view through the legacy view model.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import type { RouteParams } from '#/navigation/routeParams';
import { HistoryDetailView } from '../../../components/detail/HistoryDetailView';
import { useRecordDetail } from '../../../components/detail/useRecordDetail';
import { historyTestIdsLegacy } from '../../../components/legacy/historyTestIdsLegacy';
import { PositionDetailViewModelLegacy } from '../../../view-models/legacy/PositionDetailViewModelLegacy';

/** The older screen of one position. */
export const HistoryPositionDetailsModal = () => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'HistoryPositionDetailsModal'>>();
  // The key is added after the spread, so it wins over a parameter of the same name. React
  // Navigation gives each opened screen its own key.
  return (
    <HistoryDetailView
      model={useRecordDetail(PositionDetailViewModelLegacy, { ...params, routeKey: key })}
      testIds={historyTestIdsLegacy.tabs.positions.details}
      location="Portfolio - History - Positions"
      noValue="-"
    />
  );
};
