import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { TextView } from '../text/TextView';
import { priceColumnStyles as columns } from './priceColumnStyles';
import { getStatusTextStyle, NO_FIGURE, type TrendStatus } from './symbolRowStyles';

type PnlColumnViewProps = {
  pnlPercent?: string;
  pnlAbsolute?: string;
  pnlStatus?: TrendStatus;
  testID?: string;
};

/** A change or a profit: in percent above, as an amount below. A long one shrinks, as the prices beside it do. */
export const PnlColumnView = memo(({ pnlPercent, pnlAbsolute, pnlStatus, testID }: PnlColumnViewProps) => {
  const theme = useUIKitTheme();
  const figure = {
    align: 'right',
    numberOfLines: 1,
    adjustsFontSizeToFit: true,
    style: [styles.figure, getStatusTextStyle(theme, pnlStatus)],
  } as const;
  return (
    <View testID={testID} style={columns.change}>
      {pnlPercent && (
        <TextView preset="Body/SM" {...figure}>
          {pnlPercent}
        </TextView>
      )}
      {pnlAbsolute && (
        <TextView preset="Body/XS" {...figure}>
          {pnlAbsolute}
        </TextView>
      )}
      {!pnlPercent && !pnlAbsolute && <TextView preset="Body/SM">{NO_FIGURE}</TextView>}
    </View>
  );
});

const styles = StyleSheet.create({
  // The sign stays in front of the figure in every layout.
  figure: { writingDirection: 'ltr', fontVariant: ['tabular-nums'] },
});
