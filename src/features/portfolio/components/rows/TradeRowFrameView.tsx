import type { PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OneDataRowView, type OneDataRowViewProps } from '#/ui-kit/components/symbol-rows/OneDataRowView';
import { SYMBOL_ROW_DEFAULT_GAP } from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { CLOSE_BUTTON_GAP, COMPACT_ROW_GAP } from './rowMeasures';

export type RowSpacing = { isCompact?: boolean; isLastItem?: boolean };

type TradeRowFrameViewProps = PropsWithChildren<
  Omit<OneDataRowViewProps, 'style' | `action${string}` | 'onActionPress'> & { style?: StyleProp<ViewStyle> }
>;

/**
 * The kit's row with the buttons that end a trade as its children. They stand beside the part that opens the
 * trade, not in it, so that screen readers reach both.
 */
export const TradeRowFrameView = ({
  isCompact,
  isLastItem,
  style,
  children,
  ...row
}: TradeRowFrameViewProps) => (
  <View style={[styles.frame, isCompact && styles.compact, isLastItem && styles.last, style]}>
    <OneDataRowView {...row} isLastItem style={styles.row} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: CLOSE_BUTTON_GAP,
    marginBottom: SYMBOL_ROW_DEFAULT_GAP,
  },
  compact: { marginBottom: COMPACT_ROW_GAP },
  last: { marginBottom: 0 },
  row: { flex: 1 },
});
