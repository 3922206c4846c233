/*
 * Fills the info tab of a pending order with the margin it requires, the trade figures, the
 * order's id and a line about fees. The order's view model comes in as a prop, and a second view
 * model, made here from it and the stores, supplies the texts and figures. The figures go to the
 * rows as functions, so the observable value is read where a row calls the function and not while
 * this tab renders.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useLicense } from '#/features/client-area/hooks/useLicense';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { InfoTabRowView } from '../../../../components/info/InfoTabRowView';
import { infoTabTestIds as testIds } from '../../../../components/info/infoTabTestIds';
import { TradeFiguresComponent } from '../../../../components/info/TradeFiguresComponent';
import type { AppManagePendingOrderViewModel } from '../../../../view-models/order/AppManagePendingOrderViewModel';
import { PendingOrderInfoTabViewModel } from '../../../../view-models/order/PendingOrderInfoTabViewModel';

/**
 * The link's address comes from the license, which a hook reads, so it is fetched here and handed
 * to the view model with the press.
 */
const FeesAndChargesApplyComponent = observer(({ vm }: { vm: PendingOrderInfoTabViewModel }) => {
  const styles = useStyles();
  const { commissionLink } = useLicense();
  const { feesAndChargesApply, learnMore } = vm.texts;
  return (
    <View testID={testIds.fees} style={styles.fees}>
      <TextView preset="Body/SM" style={styles.note}>
        {feesAndChargesApply}
      </TextView>
      <TextView
        testID={testIds.feesLink}
        accessibilityRole="link"
        preset="Body/SM"
        underline
        onPress={() => vm.onLearnMorePress(commissionLink)}
      >
        {learnMore}
      </TextView>
    </View>
  );
});

/** What the order would need, cost and come to with the values in its fields. */
export const PendingOrderInfoTabComponent = observer(
  ({ model }: { model: AppManagePendingOrderViewModel }) => {
    const styles = useStyles();
    const stores = useStores();
    // The factory closes over both the stores and the model, so both stand in the list. With one
    // left out, the tab could go on showing the figures of an earlier order.
    const vm = useViewModel(() => new PendingOrderInfoTabViewModel(stores, model), [stores, model]);
    // These labels are read during the render, so this observer follows a change of the texts.
    const { marginRequired, orderID } = vm.texts;
    return (
      <View style={styles.tab}>
        {/* The screen has the sheet about the margin, which its other tab opens too. */}
        <InfoTabRowView
          testID={testIds.margin}
          label={marginRequired.title}
          value={() => vm.marginRequired}
          onPress={model.marginDetails.onTooltipPress}
        />
        <TradeFiguresComponent vm={vm} />
        <InfoTabRowView testID={testIds.id} label={orderID} value={() => vm.orderID} />
        <FeesAndChargesApplyComponent vm={vm} />
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  tab: { gap: spacing[16] },
  fees: { flexDirection: 'row', gap: spacing[8] },
  note: { flex: 1 },
}));
