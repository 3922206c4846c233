/*
 * Lays out a row of name, bid and ask, and change, with the description below the name and the
 * prices. The shared column styles set the widths, while the price and change columns fill in
 * their own figures. While it loads, a placeholder can replace the whole row.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';
import { BidAskColumnView } from './BidAskColumnView';
import { InstrumentDescriptionView, InstrumentNameView } from './InstrumentTexts';
import { PnlColumnView } from './PnlColumnView';
import { priceColumnStyles as columns } from './priceColumnStyles';
import { RowBoxView } from './RowBoxView';
import type { TrendStatus } from './symbolRowStyles';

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
  // Both are needed: a row that loads without a placeholder is drawn with the figures it has.
  if (isLoading && LoadingPlaceholder) return LoadingPlaceholder;
  // Later styles win, so `compact` replaces the side padding of `columns.row`, and the caller's
  // `style` can override both. Without a `testID` the derived ids stay undefined and do not become
  // 'undefined.bidAsk'.
  return (
    <RowBoxView testID={testID} style={[columns.row, isCompact && styles.compact, style]}>
      <View style={columns.main}>
        <View style={columns.line}>
          <View style={columns.name}>
            <InstrumentNameView testID={testID}>{name}</InstrumentNameView>
          </View>
          <BidAskColumnView bid={bid} ask={ask} testID={testID && `${testID}.bidAsk`} />
        </View>
        <InstrumentDescriptionView testID={testID}>{description}</InstrumentDescriptionView>
      </View>
      <PnlColumnView
        pnlPercent={pnlPercent}
        pnlAbsolute={pnlAbsolute}
        pnlStatus={pnlStatus}
        testID={testID && `${testID}.pnl`}
      />
    </RowBoxView>
  );
};

/**
 * Compact rows give up their side padding, so the list around them has to provide any that is
 * wanted.
 */
const styles = StyleSheet.create({
  compact: { paddingHorizontal: spacing[0], marginBottom: spacing[12] },
});
