/*
 * Fills the info tab of an open position with its used margin, trade figures, fees and id. One
 * view model, made here from the stores and the screen's model, serves all the rows. The margin
 * and the fees can each be explained: their type, UsedMargin or Fees, tells the shared view model
 * which explanation is meant. The id row copies the id when pressed.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useLicense } from '#/features/client-area/hooks/useLicense';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ExplainedFigureComponent } from '../../../../components/info/ExplainedFigureComponent';
import { InfoTabRowView } from '../../../../components/info/InfoTabRowView';
import { infoTabTestIds as testIds } from '../../../../components/info/infoTabTestIds';
import { TradeFiguresComponent } from '../../../../components/info/TradeFiguresComponent';
import type { AppManagePositionViewModel } from '../../../../view-models/position/AppManagePositionViewModel';
import { PositionInfoTabViewModel } from '../../../../view-models/position/PositionInfoTabViewModel';

/**
 * The parts share the tab's view model and make none of their own, so they agree on which figure
 * is being explained.
 */
type RowProps = { vm: PositionInfoTabViewModel };

/**
 * The description is one sentence in three texts, with the link in the middle. The pieces carry
 * their own spaces, if any, since none are added between them here.
 */
const FeesComponent = observer(({ vm }: RowProps) => {
  // A hook supplies the address, so it is read during the render and passed to the view model with
  // the press.
  const { commissionLink } = useLicense();
  const { affectYourProfitAndLoss, commissionsAndFees, learnMoreAbout, title } = vm.texts.fees;
  return (
    <ExplainedFigureComponent
      testID={testIds.fees}
      vm={vm}
      type="Fees"
      title={title}
      value={() => vm.fees}
      description={
        <>
          {learnMoreAbout}
          <TextView
            testID={testIds.feesLink}
            accessibilityRole="link"
            preset="Body/SM"
            color="primary"
            underline
            onPress={() => vm.onLearnMorePress(commissionLink)}
          >
            {commissionsAndFees}
          </TextView>
          {affectYourProfitAndLoss}
        </>
      }
    />
  );
});

/** A press copies the position's id. */
const PositionIDComponent = observer(({ vm }: RowProps) => {
  // The icon's tint and the touch margin come from the same styles as the layout, because they
  // depend on the theme too.
  const styles = useStyles();
  // The inner row has an id of its own, ending in .row, so that a lookup by the plain id finds the
  // pressable and not two elements. The hit slop widens the area that reacts to a touch without
  // moving the rows.
  return (
    <Pressable
      testID={testIds.id}
      accessibilityRole="button"
      hitSlop={styles.touchMargin}
      onPress={vm.onCopyPress}
      style={({ pressed }) => [styles.id, pressed && styles.pressed]}
    >
      <View style={styles.row}>
        <InfoTabRowView testID={`${testIds.id}.row`} label={vm.texts.orderID} value={() => vm.orderID} />
      </View>
      <IconView icon="Copy" size={16} tint={styles.iconColor} />
    </Pressable>
  );
});

/** What the position holds, costs and comes to. */
export const PositionInfoTabComponent = observer(({ model }: { model: AppManagePositionViewModel }) => {
  const styles = useStyles();
  const stores = useStores();
  // A different position comes with a different model, and the list then calls for a new view
  // model, which starts with no explanation open.
  const vm = useViewModel(() => new PositionInfoTabViewModel(stores, model), [stores, model]);
  // Only the margin's texts are needed here, as the fees and the id read theirs in their own
  // components.
  const { description, title } = vm.texts.usedMargin;
  return (
    <View style={styles.tab}>
      <ExplainedFigureComponent
        testID={testIds.margin}
        vm={vm}
        type="UsedMargin"
        title={title}
        value={() => vm.usedMargin}
        description={description}
      />
      <TradeFiguresComponent vm={vm} />
      <FeesComponent vm={vm} />
      <PositionIDComponent vm={vm} />
    </View>
  );
});

/**
 * The row around the id takes the free width, which keeps the copy icon at the far end. The touch
 * margin of spacing[8] is named as half of the tab's gap of spacing[16], so it is meant to stay
 * clear of the row above.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconColor: colors.icon.secondary,
  touchMargin: { top: spacing[8], bottom: spacing[8] },
  tab: { gap: spacing[16] },
  id: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  row: { flex: 1 },
  pressed: { opacity: 0.5 },
}));
