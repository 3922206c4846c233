/*
 * Draws a symbol and, next to it, a chip with the badge label. An empty label leaves out the chip
 * altogether, not just its text.
 */
import { View } from 'react-native';
import { ChipView } from '#/ui-kit/components/chips/ChipView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type SymbolBadgeViewProps = { symbol: string; badgeLabel: string; symbolTestID: string; badgeTestID: string };

/** An instrument, and what became of its trade. */
export const SymbolBadgeView = ({ symbol, badgeLabel, symbolTestID, badgeTestID }: SymbolBadgeViewProps) => {
  const styles = useStyles();
  return (
    <View style={styles.row}>
      <TextView
        testID={symbolTestID}
        preset="Label/SM"
        weight="semiBold"
        numberOfLines={1}
        style={styles.symbol}
      >
        {symbol}
      </TextView>
      {badgeLabel !== '' && (
        <ChipView
          testID={badgeTestID}
          preset="active"
          size="Small"
          label={badgeLabel}
          disabled={false}
          style={styles.chip}
          labelStyle={styles.label}
        />
      )}
    </View>
  );
};

/**
 * row takes the width that its siblings leave, which on a history card pushes the time to the far
 * end. symbol may shrink, so a name wider than a whole line is cut there. Without flexShrink it
 * would run past the edge, as numberOfLines alone does not narrow the text.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  // With large text the badge gets a line of its own, before the instrument is cut.
  row: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing[8] },
  symbol: { flexShrink: 1 },
  chip: { borderRadius: radius.pill, backgroundColor: colors.surface.tonal.default },
  label: { color: colors.text.primary },
}));
