import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';
import { BidAskColumnView } from './BidAskColumnView';
import { NameColumnView } from './NameColumnView';
import { PnlColumnView } from './PnlColumnView';
import { RowBoxView } from './RowBoxView';
import {
  SYMBOL_ROW_HORIZONTAL_PADDING,
  SYMBOL_ROW_LABEL_WIDTH,
  SYMBOL_ROW_PNL_WIDTH,
  type TrendStatus,
} from './symbolRowStyles';

export type ThreeDataRowViewProps = {
  name?: string;
  description?: string;
  bid?: string;
  ask?: string;
  pnlPercent?: string;
  pnlAbsolute?: string;
  pnlStatus?: TrendStatus;
  isLoading?: boolean;
  LoadingPlaceholder?: ReactNode;
  isCompact?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** An instrument with both its prices and its change. */
export const ThreeDataRowView = ({
  name,
  description,
  bid,
  ask,
  pnlPercent,
  pnlAbsolute,
  pnlStatus,
  isLoading = false,
  LoadingPlaceholder,
  isCompact = false,
  style,
  testID,
}: ThreeDataRowViewProps) => {
  if (isLoading && LoadingPlaceholder) return LoadingPlaceholder;
  return (
    <RowBoxView testID={testID} style={[styles.row, isCompact && styles.compact, style]}>
      <NameColumnView name={name} description={description} style={styles.names} testID={testID} />
      <BidAskColumnView bid={bid} ask={ask} testID={testID && `${testID}.bidAsk`} />
      <View style={styles.pnl}>
        <PnlColumnView
          pnlPercent={pnlPercent}
          pnlAbsolute={pnlAbsolute}
          pnlStatus={pnlStatus}
          testID={testID && `${testID}.pnl`}
        />
      </View>
    </RowBoxView>
  );
};

// Made once from the tokens, which both themes share: lists draw these rows again with every price.
const styles = StyleSheet.create({
  row: { paddingHorizontal: SYMBOL_ROW_HORIZONTAL_PADDING, gap: spacing[8] },
  compact: { paddingHorizontal: spacing[0], marginBottom: spacing[12] },
  // In a card on a narrow phone both leave some room to the prices.
  names: { width: SYMBOL_ROW_LABEL_WIDTH, flexShrink: 1, justifyContent: 'center' },
  pnl: { width: SYMBOL_ROW_PNL_WIDTH, flexShrink: 1, alignItems: 'flex-end' },
});
