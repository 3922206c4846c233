/*
 * Lists the position's opening time, side and size, prices, change and result above the tabs'
 * content. A detail view model derives the texts from the screen's model, and the rows read them
 * through functions, so a new price need not render the whole block. The row with the change is
 * left out while the chart is expanded.
 */
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { View } from 'react-native';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { DetailRowView } from '../../../components/details/DetailRowView';
import { SideLotsView } from '../../../components/details/SideLotsView';
import type { AppManagePositionViewModel } from '../../../view-models/position/AppManagePositionViewModel';
import { PositionDetailViewModel } from '../../../view-models/position/PositionDetailViewModel';
import { managePositionTestIds } from '../managePositionTestIds';

/**
 * The nested group is taken out once, under the short name that the rows use.
 */
const { details: testIds } = managePositionTestIds;

/** What the position is and how it stands. */
export const PositionDetailComponent = observer(({ model }: { model: AppManagePositionViewModel }) => {
  const styles = useStyles();
  // Made from the model alone and replaced with it. React may drop a memo and build it again, so
  // nothing that has to last belongs in this view model.
  const details = useMemo(() => new PositionDetailViewModel(model), [model]);
  const { strings } = details;
  // Stands after the hooks, which have to run while loading as well.
  if (model.isLoading) return null;
  return (
    <View style={styles.block}>
      <DetailRowView
        testID={testIds.openTime}
        preset="Body/XS"
        color="secondary"
        label={strings.openTime}
        value={() => details.openTime}
      />
      <DetailRowView
        testID={testIds.size}
        preset="Label/SM"
        label={() => <SideLotsView isBuy={details.isBuy} lots={details.lotsInfo} />}
        value={() => details.openPrice}
      />
      <DetailRowView
        testID={testIds.currentPrice}
        label={strings.currentPrice}
        value={() => details.currentPrice}
      />
      {!model.manageTradeChartViewModel.isChartExpanded && (
        <DetailRowView testID={testIds.change} label={strings.change} value={() => details.change} />
      )}
      <DetailRowView
        testID={testIds.profitLoss}
        label={() => details.profitLoss.label}
        value={() => details.profitLoss.text}
        valueColor={() => details.profitLoss.color}
      />
      <KeepFreeView />
    </View>
  );
});

/**
 * There is no padding at the bottom, where the block ends with KeepFreeView.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  block: { gap: spacing[8], paddingHorizontal: spacing[16], paddingTop: spacing[16] },
}));
