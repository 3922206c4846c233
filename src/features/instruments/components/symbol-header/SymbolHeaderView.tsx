/*
 * Lays out two lines: a status marker, the name and an optional trailing element, then a badge.
 * The status picks the badge, a countdown for a closed market and the daily movement otherwise.
 * The daily change is passed on unresolved, so that the badge follows the prices by itself and the
 * header needn't.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { MarketStatus } from '../../stores/MarketDataStore';
import { DailyMovementBadgeView, type DailyMovementBadgeViewProps } from './DailyMovementBadgeView';
import { MarketOpenCountdownView } from './MarketOpenCountdownView';
import { MarketOpenStateView } from './MarketOpenStateView';

type SymbolHeaderViewProps = DailyMovementBadgeViewProps & {
  symbol: string;
  /**
   * Only 'market-closed' brings the countdown; a stale market still shows its daily movement.
   */
  marketStatus: MarketStatus;
  /**
   * Without it the name is plain text, with no link role for screen readers.
   */
  onSymbolPress?: () => void;
  /** Stands after the name. */
  trailing?: ReactNode;
};

/** An instrument in an app bar: its name over the day's movement, or over the time until its market opens. */
export const SymbolHeaderView = ({
  symbol,
  marketStatus,
  dailyChange,
  onSymbolPress,
  trailing,
}: SymbolHeaderViewProps) => {
  // Cut short, a name may read as that of another instrument.
  const name = (
    <TextView
      preset="Label/MD"
      numberOfLines={1}
      adjustsFontSizeToFit
      minFontSize={8}
      style={styles.shrinking}
    >
      {symbol}
    </TextView>
  );
  return (
    <View style={styles.header}>
      <View style={styles.firstLine}>
        <MarketOpenStateView marketStatus={marketStatus} />
        {onSymbolPress ? (
          <Pressable accessibilityRole="link" hitSlop={10} onPress={onSymbolPress} style={styles.shrinking}>
            {name}
          </Pressable>
        ) : (
          name
        )}
        {trailing}
      </View>
      {marketStatus === 'market-closed' ? (
        <MarketOpenCountdownView symbol={symbol} />
      ) : (
        <DailyMovementBadgeView dailyChange={dailyChange} />
      )}
    </View>
  );
};

/**
 * `shrinking` is set on the name and on the Pressable around it. The Pressable is then the item of
 * the line, and if it didn't shrink, a long name would have no narrower space to fit into.
 */
const styles = StyleSheet.create({
  header: { flexShrink: 1, gap: spacing[2] },
  firstLine: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  shrinking: { flexShrink: 1 },
});
