/*
 * Stacks a price over its change, both aligned to the right, with the change styled by its status.
 * While loading, a placeholder takes their place within the same column, so the test id and the
 * alignment stay.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { TextView } from '../text/TextView';
import { getStatusTextStyle, type TrendStatus } from './symbolRowStyles';

type PriceColumnViewProps = {
  price?: string;
  /**
   * Shown as given, so the sign and the percent mark have to be in the text.
   */
  changePercent?: string;
  changeStatus?: TrendStatus;
  /**
   * Does nothing without a `LoadingPlaceholder`: the figures then stay in view.
   */
  isLoading?: boolean;
  LoadingPlaceholder?: ReactNode;
  testID?: string;
};

/** A price with its change below. */
export const PriceColumnView = ({
  price,
  changePercent,
  changeStatus = 'neutral',
  isLoading = false,
  LoadingPlaceholder,
  testID,
}: PriceColumnViewProps) => {
  const theme = useUIKitTheme();
  // A figure without text is left out and takes no room, so a change without a price moves up to
  // the top.
  const figures = (
    <>
      {price && (
        <TextView preset="Body/SM" align="right">
          {price}
        </TextView>
      )}
      {changePercent && (
        <TextView
          preset="Body/XS"
          color="secondary"
          align="right"
          style={[styles.change, getStatusTextStyle(theme, changeStatus)]}
        >
          {changePercent}
        </TextView>
      )}
    </>
  );
  return (
    <View testID={testID} style={styles.column}>
      {isLoading && LoadingPlaceholder ? LoadingPlaceholder : figures}
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'flex-end' },
  // The sign stays in front of the figure in every layout.
  change: { writingDirection: 'ltr' },
});
