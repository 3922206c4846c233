/*
 * Lays out the content of the margin sheet: a card with the current level and amounts, the list of
 * possible states, and a definition with its formula. Everything comes from the view model that
 * the sheet passes in. The card is an observer of its own, so moving amounts redraw it without the
 * definition below.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { EquityCardViewModel } from '../../view-models/EquityCardViewModel';
import { equityCardTestIds } from '../equityCardTestIds';
import { MarginDetailInfoView } from './MarginDetailInfoView';
import { MarginLevelStatusListView } from './MarginLevelStatusListView';
import { MarginProgressBarView } from './MarginProgressBarView';

type ModelProps = { model: EquityCardViewModel };

const testIds = equityCardTestIds.marginLevelModal;

/** Whoever opens the sheet asks for the level, so only the amounts stay hidden. */
const MarginCard = observer(({ model }: ModelProps) => {
  // The level and its percentage come from the model's raw fields, where `MarginLevelComponent`
  // reads `riskLevel` and `riskPercentage`. A level of 'hidden' would reduce the bar to a neutral
  // strip. The two amounts are the same fields in both places, so they are masked here whenever
  // they are masked there.
  const styles = useStyles();
  // The detail rows get no percentage, because the level already stands in the title row, and no
  // press handler, because the sheet they would open is this one. With the flag set, the used
  // margin takes the bar's colour, so at 'high' both turn negative.
  return (
    <View style={styles.card}>
      <View style={styles.levelRow}>
        <TextView preset="Label/SM" style={styles.levelTitle}>
          {model.strings.portfolioScreen.marginLevelView.title}
        </TextView>
        <NumberView style={styles.level}>{model.rawRiskPercentage}</NumberView>
      </View>
      <MarginProgressBarView
        {...model.progressBarValues}
        riskLevel={model.rawRiskLevel}
        stopOutLevelWarning={model.stopOutLevelWarning}
        stopOutLevelPercentage={model.stopOutPercentage}
      />
      <MarginDetailInfoView
        usedMargin={model.usedMargin}
        availableMargin={model.availableMargin}
        riskLevel={model.rawRiskLevel}
        useRiskHiddenStyleForMargin
      />
    </View>
  );
});

/** What the sheet says about the margin level. It exists only while the sheet is on screen. */
export const MarginLevelModalView = observer(({ model }: ModelProps) => {
  const styles = useStyles();
  const { modal } = model.strings.portfolioScreen.marginLevelView;
  // Tracking is tied to this view because it comes and goes with the sheet.
  // `MarginLevelModalComponent` stays mounted after its first opening, so there a later opening
  // would not be a new mount.
  useScreenViewTracking({
    screenId: model.marginLevelModalSegmentScreenId,
    opts: { triggerFromBackground: true },
  });
  return (
    <View style={styles.content}>
      <MarginCard model={model} />
      <MarginLevelStatusListView statuses={model.marginLevelStatuses} />
      <View style={styles.divider} />
      <View style={styles.definition}>
        <TextView testID={testIds.marginLevelDefinition} preset="Body/XS">
          {modal.marginLevelInfoFirstPart}
        </TextView>
        <TextView testID={testIds.marginLevelFormula} preset="Label/XS">
          {modal.marginLevelFormula}
        </TextView>
      </View>
    </View>
  );
});

/**
 * `levelTitle` takes all the spare width, which pushes the level to the end of its row.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface } }) => ({
  content: { gap: spacing[16] },
  card: { padding: spacing[16], borderRadius: radius.lg, backgroundColor: colors.surface.secondary },
  levelRow: { flexDirection: 'row', gap: spacing[8], marginBottom: spacing[8] },
  levelTitle: { flex: 1 },
  level: typeface.label.sm,
  divider: { height: 1, backgroundColor: colors.stroke.primary },
  definition: { gap: spacing[8] },
}));
