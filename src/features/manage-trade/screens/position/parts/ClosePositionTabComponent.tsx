/*
 * Shows the tab in which a user sets how many lots to close and reads the most that can be closed
 * and the estimated result. The lots live in a stepper view model that belongs to the screen's
 * model, while labels, estimate and the state of the fees sheet come from a view model made for
 * this tab. The link below the figures reports its press to that view model, and the sheet is
 * mounted just for accounts with isBafinAccount set.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { TaxAndFeesSheet } from '#/features/fees/components/TaxAndFeesSheet';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { DetailRowView } from '../../../components/details/DetailRowView';
import type { AppManagePositionViewModel } from '../../../view-models/position/AppManagePositionViewModel';
import { ClosePositionTabViewModel } from '../../../view-models/position/ClosePositionTabViewModel';
import { managePositionTestIds as testIds } from '../managePositionTestIds';
import { LotsToCloseComponent } from './LotsToCloseComponent';

/** How much of the position to close, and what that brings. */
export const ClosePositionTabComponent = observer(({ model }: { model: AppManagePositionViewModel }) => {
  const styles = useStyles();
  const stores = useStores();
  // Made from the screen's model, so it has to be replaced together with it, which is why the
  // model is a dependency too.
  const tab = useViewModel(() => new ClosePositionTabViewModel(stores, model), [stores, model]);
  // The model may not have the stepper yet. The field is then left out and the other rows still
  // draw.
  const { lotsInputViewModel } = model;
  return (
    <View style={styles.tab}>
      {lotsInputViewModel && (
        <LotsToCloseComponent model={model} vm={lotsInputViewModel} label={tab.lotsLabel} />
      )}
      <DetailRowView testID={testIds.maxLots} label={tab.maxLotsLabel} value={() => tab.maxLots} />
      <DetailRowView
        testID={testIds.estimate}
        label={() => tab.profitLoss.label}
        value={() => tab.profitLoss.text}
        valueColor={() => tab.profitLoss.color}
      />
      <View style={styles.fees}>
        <TextView preset="Body/SM" style={styles.feesLabel}>
          {tab.strings.plFees}
        </TextView>
        <TextView
          testID={testIds.learnMore}
          accessibilityRole="link"
          preset="Body/SM"
          color="primary"
          underline
          onPress={tab.onLearnMorePress}
        >
          {tab.strings.learnMore}
        </TextView>
      </View>
      {tab.isBafinAccount && (
        <TaxAndFeesSheet
          testID={testIds.closePositionTab.taxAndFeesModal}
          isShowing={tab.showFeesAndTaxModal}
          closeModal={tab.onFeesAndTaxModalClose}
        />
      )}
    </View>
  );
});

/**
 * The note takes the width that the link leaves, so a long text wraps beside the link and does not
 * push it out of the row.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  tab: { gap: spacing[8] },
  fees: { flexDirection: 'row', gap: spacing[8] },
  feesLabel: { flex: 1 },
}));
