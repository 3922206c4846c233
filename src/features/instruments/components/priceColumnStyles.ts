import { StyleSheet } from 'react-native';
import {
  SYMBOL_ROW_HORIZONTAL_PADDING,
  SYMBOL_ROW_LABEL_WIDTH,
  SYMBOL_ROW_PNL_WIDTH,
} from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { spacing } from '#/ui-kit/tokens/layout';

/** The columns of a row with bid, ask and change, for whatever has to line up with it. */
export const priceColumnStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    paddingHorizontal: SYMBOL_ROW_HORIZONTAL_PADDING,
  },
  label: { width: SYMBOL_ROW_LABEL_WIDTH },
  price: { flex: 1, alignItems: 'center' },
  change: { width: SYMBOL_ROW_PNL_WIDTH, alignItems: 'flex-end' },
});
