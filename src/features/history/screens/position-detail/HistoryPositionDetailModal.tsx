/*
 * Shows the details of one position, and for an open one adds a button to manage it. The route's
 * params and key go into the detail model; the shared detail view draws the content, while this
 * screen supplies the footer, ids and tracking location.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { RouteParams } from '#/navigation/routeParams';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { HistoryDetailView } from '../../components/detail/HistoryDetailView';
import { useRecordDetail } from '../../components/detail/useRecordDetail';
import { historyTestIds } from '../../components/historyTestIds';
import { PositionDetailViewModel } from '../../view-models/PositionDetailViewModel';

const testIds = historyTestIds.positionDetail;

/** One position, closed or open. */
export const HistoryPositionDetailModal = observer(() => {
  const styles = useStyles();
  const { key, params } = useRoute<RouteProp<RouteParams, 'HistoryPositionDetailModal'>>();
  // The route key is set last so that nothing in params overrides it; the model needs it to close
  // this very screen.
  const model = useRecordDetail(PositionDetailViewModel, { ...params, routeKey: key });
  return (
    <HistoryDetailView
      model={model}
      testIds={testIds}
      location="Portfolio - History Redesign - Positions"
      noValue="--"
      footer={
        model.isOpen && (
          <View style={styles.footer}>
            <ButtonView
              testID={testIds.managePositionButton}
              variant="outline"
              size="md"
              isFullWidth
              text={model.managePositionLabel}
              onPress={model.onManagePositionPress}
            />
          </View>
        )
      }
    />
  );
});

/**
 * The bottom inset is added to the usual spacing to keep the button clear of the system area: with
 * an inset of 34 and a spacing of 8, the padding is 42. A closed position has no footer, so none
 * of this applies to it.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  footer: {
    paddingTop: spacing[8],
    paddingHorizontal: spacing[16],
    paddingBottom: safePaddings.paddingBottom + spacing[8],
  },
}));
