/*
 * Draws one line of column titles, with the symbol's title taking the free width and the ask and
 * change sharing one title after it. Where rows end in an action, an empty box keeps its room, so
 * that the titles stay above their columns.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';

/**
 * `as const` keeps the literal types; without it `preset` would widen to a plain string.
 */
const TITLE = { preset: 'Body/XS', color: 'secondary', numberOfLines: 1, ellipsizeMode: 'tail' } as const;

/** The titles of the columns above the results. */
export const SearchSymbolHeaderView = ({
  hasActions,
  style,
}: {
  /**
   * Has to agree with the rows below, or the second title shifts by the box and one gap.
   */
  hasActions: boolean;
  style?: StyleProp<ViewStyle>;
}) => {
  const { symbolList } = useStrings();
  return (
    <View style={[styles.row, style]}>
      <TextView {...TITLE} style={styles.symbol}>
        {symbolList.symbol}
      </TextView>
      <TextView {...TITLE}>{`${symbolList.ask}/${symbolList.change}`}</TextView>
      {hasActions && <View style={styles.action} />}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    minHeight: 18,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    marginBottom: spacing[8],
    paddingHorizontal: spacing[16],
  },
  symbol: { flex: 1 },
  // A checkbox and the wider gap before it.
  action: { width: 32 },
});
