/*
 * Draws the equity with the profit or loss under it, and a round gauge of the margin level at
 * their side. The exported section reads just the flag for the trading details. The figures are
 * read further down, in small observers that get the view model itself, so a tick of one redraws
 * that one and not the whole row. While amounts are masked the numbers give way to a masked form.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MaskedAmountView } from '#/features/account-summary/components/MaskedAmountView';
import { ProfitLossChipView } from '#/features/account-summary/components/ProfitLossChipView';
import type { AccountSummaryViewModel } from '#/features/account-summary/view-models/AccountSummaryViewModel';
import { DotsHidePriceView } from '#/features/accounts/components/DotsHidePriceView';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { DONUT_SIZE } from '../../logic/donutGeometry';
import type { RiskLevelChipColors } from '../../logic/getRiskLevelChipColors';
import { homeScreenTestIds } from '../homeScreenTestIds';
import { DonutArcRadialMarkerView } from './DonutArcRadialMarkerView';
import { DonutView } from './DonutView';

/**
 * Children get the view model and not its values: MobX ties a redraw to the component that reads.
 */
export type SummaryProps = { accountSummaryViewModel: AccountSummaryViewModel };
export type SummarySectionProps = SummaryProps & { riskLevelChipColors: RiskLevelChipColors };

// Each figure ticks by itself.

const EquityComponent = observer(({ accountSummaryViewModel: summary }: SummaryProps) => {
  // Both hooks run before the masked branch returns, as their order may not change when masking is
  // switched.
  const read = useReadInSight();
  const styles = useStyles();
  if (summary.isPortfolioMasking) {
    return (
      <MaskedAmountView
        symbol={{ kind: 'currency', code: summary.currency }}
        preset="Label/XL"
        color="disabled"
        dotSize={8}
      />
    );
  }
  // A long amount shrinks to stay on its line, down to half its size: text of 32 points goes to 16
  // at the least.
  return (
    <NumberView numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.5} style={styles.equity}>
      {read(() => summary.equity)}
    </NumberView>
  );
});

const ProfitLossComponent = observer(({ accountSummaryViewModel: summary }: SummaryProps) => {
  const read = useReadInSight();
  // The chip is told of the masking and handles it itself, so there is no early return here as
  // there is for the equity.
  return (
    <ProfitLossChipView
      values={[read(() => summary.profitLoss)]}
      state={read(() => summary.profitLossInfo.status)}
      isMasked={summary.isPortfolioMasking}
    />
  );
});

const MarginLevelComponent = observer(({ accountSummaryViewModel: summary }: SummaryProps) => {
  const read = useReadInSight();
  const styles = useStyles();
  if (summary.isPortfolioMasking) return <DotsHidePriceView size={4} />;
  // The text size chosen in the system counts up to 1.4 times, so 10 points become 14 at most,
  // because the ring around the number has a fixed size.
  return (
    <NumberView
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={0.5}
      maxFontSizeMultiplier={1.4}
      style={styles.marginLevel}
    >
      {read(() => summary.riskPercentageLimited)}
    </NumberView>
  );
});

/** The margin level. Close to the stop-out that is marked, and the arc shrinks towards its mark. */
const GaugeComponent = observer(
  ({ accountSummaryViewModel: summary, riskLevelChipColors: colors }: SummarySectionProps) => {
    const read = useReadInSight();
    // Masking hides the number in the middle, but the arc keeps its length.
    const { progress, marginCallProgress } = read(() => summary.marginDonutArcPercent);
    // Near the stop-out the gauge changes its scale. With a stop-out of 30 the mark stands at 100
    // - 30 = 70 percent clockwise, just where an arc of 30 percent, drawn against the clock, ends.
    // At 100 the anchor is 0 and no mark is drawn. The reset key changes along with the scale, so
    // the arc starts afresh and does not slide from one meaning to the other.
    const isNearStopOut = summary.shouldShowStopOutPercentage;
    return (
      <DonutView
        progress={isNearStopOut ? marginCallProgress : progress}
        activeColor={colors.label}
        tintColor={colors.tintColor}
        strokeColor={colors.strokeColor}
        resetKey={isNearStopOut ? 'marginCall' : 'progress'}
        progressRingChildren={(arc) =>
          isNearStopOut && (
            <DonutArcRadialMarkerView {...arc} anchorPercent={100 - summary.stopOutPercentage} />
          )
        }
      >
        <MarginLevelComponent accountSummaryViewModel={summary} />
      </DonutView>
    );
  },
);

/** What the account is worth now, and how far it is from a stop-out. */
export const AccountSummaryEquitySectionView = observer((props: SummarySectionProps) => {
  const { accountSummaryViewModel } = props;
  const styles = useStyles();
  // One flag governs both the chip and the gauge; without it the equity stands alone.
  const hasTrades = accountSummaryViewModel.shouldShowAccountSummaryTradingDetails;
  return (
    <View testID={homeScreenTestIds.accountSummary.equitySection} style={styles.row}>
      <View style={styles.column}>
        <EquityComponent accountSummaryViewModel={accountSummaryViewModel} />
        {hasTrades && <ProfitLossComponent accountSummaryViewModel={accountSummaryViewModel} />}
      </View>
      {hasTrades && <GaugeComponent {...props} />}
    </View>
  );
});

/**
 * The column may shrink, so that a long equity gives way to the gauge and does not push it out of
 * the row.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface } }) => ({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing[12] },
  column: { flexShrink: 1, alignItems: 'flex-start', gap: spacing[8] },
  equity: { ...typeface.label.xl, maxWidth: '100%', color: colors.text.primary },
  marginLevel: {
    ...typeface.label.xs,
    // The widest figure does not touch the ring.
    width: DONUT_SIZE - 22,
    textAlign: 'center',
    color: colors.text.primary,
  },
}));
