/*
 * Draws a bordered box with two labelled figures, the trade size and the estimated daily interest
 * rate, above a shaded note that explains them. The figures may be plain strings or functions, and
 * they pass through the rows unread until FigureView resolves them.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import type { Derived } from '#/state/Derived';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { FigureView } from './FigureView';

/**
 * Hands the value on as it came. Resolving it here would tie the figure to the row's own render,
 * and the row is not an observer, so a changing price would not redraw it.
 */
const InterestInfoRow = ({ label, value }: { label: string; value: Derived<string> }) => {
  const styles = useStyles();
  return (
    <View style={styles.row}>
      <TextView preset="Body/XS" color="secondary" style={styles.half}>
        {label}
      </TextView>
      <FigureView value={value} style={[styles.half, styles.value]} />
    </View>
  );
};

type InterestInfoTooltipViewProps = { tradeSize: Derived<string>; dailyInterestRate: Derived<string> };

/** How overnight interest comes about. */
export const InterestInfoTooltipView = ({ tradeSize, dailyInterestRate }: InterestInfoTooltipViewProps) => {
  const styles = useStyles();
  const texts = useStrings().orderEntryScreen.orderDetails.modal.overnightInterest;
  return (
    <View style={styles.box}>
      <InterestInfoRow label={texts.tradeSize} value={tradeSize} />
      <InterestInfoRow label={texts.dailyInterestRateEstimated} value={dailyInterestRate} />
      <View style={styles.note}>
        <TextView preset="Body/XS" color="secondary">
          {texts.info}
        </TextView>
      </View>
    </View>
  );
};

/**
 * Both halves of a row may shrink and are at most 150 wide, so a long label wraps instead of
 * pushing the value out.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke, typeface } }) => ({
  box: {
    gap: spacing[8],
    padding: spacing[12],
    borderRadius: radius.sm,
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[8] },
  half: { flexShrink: 1, maxWidth: 150 },
  value: { ...typeface.body.xs, color: colors.text.secondary },
  note: { padding: spacing[8], borderRadius: radius.xs, backgroundColor: colors.surface.secondary },
}));
