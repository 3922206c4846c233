/*
 * Draws the side icon, volume, price and order type in one row, from texts that arrive already
 * formatted. Without a price the row closes up around the gap.
 */
import { View } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TradeSideIconView } from './TradeSideIconView';

/**
 * Here the side is shown by the icon alone, so sideLabel is not drawn but becomes the icon's
 * accessibility label.
 */
type OrderFiguresViewProps = {
  isBuy: boolean;
  sideLabel: string;
  volume: string;
  price?: string;
  typeLabel: string;
  testIds: { side: string; units: string; price: string; type: string };
};

/** What an order was to do, in one line. */
export const OrderFiguresView = ({
  isBuy,
  sideLabel,
  volume,
  price,
  typeLabel,
  testIds,
}: OrderFiguresViewProps) => {
  const styles = useStyles();
  return (
    <View style={styles.row}>
      <TradeSideIconView testID={testIds.side} isBuy={isBuy} accessibilityLabel={sideLabel} />
      <TextView testID={testIds.units} preset="Body/SM">
        {volume}
      </TextView>
      {price && (
        <TextView testID={testIds.price} preset="Body/SM">
          {price}
        </TextView>
      )}
      <TextView
        testID={testIds.type}
        preset="Body/SM"
        color="secondary"
        numberOfLines={1}
        style={styles.type}
      >
        {typeLabel}
      </TextView>
    </View>
  );
};

/**
 * row may shrink inside its parent's line, and type inside row, so when space is tight the type
 * label gives way first and is cut to one line.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  type: { flexShrink: 1 },
}));
