import { StyleSheet } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';
import { SYMBOL_ROW_HORIZONTAL_PADDING } from './symbolRowStyles';

/**
 * The columns of a list with bid, ask and change. Rows, their placeholders and the titles above them take all of them,
 * and each column is a share of the row, so they line up at any width.
 *
 * row ┬ main ┬ line ┬ name
 *     │      │      └ prices: two of price
 *     │      └ the description, which has the room under the prices too
 *     └ change
 */
export const priceColumnStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    // All figures stand on the line of the name, also where one has none below it.
    alignItems: 'flex-start',
    gap: spacing[8],
    paddingHorizontal: SYMBOL_ROW_HORIZONTAL_PADDING,
  },
  main: { flex: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  name: { flex: 6 },
  prices: { flex: 10, flexDirection: 'row', gap: spacing[8] },
  price: { flex: 1 },
  change: { flex: 5, alignItems: 'flex-end' },
});
