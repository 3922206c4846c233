/*
 * Draws one instrument of the price alerts card: market status, symbol, prices, the number of
 * alerts and a button for a new one. Status and prices are small observers that read the stores by
 * symbol, while the row around them gets plain props. A new price thus draws only the price line
 * again, not the row or its button.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { StatusMarketIcon } from '#/features/price-alerts/components/status/StatusMarketIcon';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { priceAlertsWidgetTestIds } from './priceAlertsWidgetTestIds';

/**
 * The handlers take no arguments; the parent binds them to the symbol of the row.
 */
type HomePriceAlertsInstrumentRowViewProps = {
  symbol: string;
  /** Of its alerts. */
  count: number;
  onPress: () => void;
  onAddAlertPress: () => void;
};

const testIds = priceAlertsWidgetTestIds.instrumentRow;
/**
 * Used for the icon and again in the indent, so the lines below the symbol start where the symbol
 * does: 12 for the icon plus the gap of the title line.
 */
const STATUS_SIZE = 12;

/**
 * Reads the stores on its own, so a change of status does not draw the whole row again.
 */
const MarketStatus = observer(({ symbol }: { symbol: string }) => {
  const { marketDataStore, symbolListStore } = useStores();
  // Two separate questions, not opposites: an open market without data yet gives true for both.
  const status = useReadInSight()(() => ({
    isActive: !symbolListStore.isMarketClosed(symbol),
    isDisable: !marketDataStore.hasMarketData(symbol),
  }));
  return <StatusMarketIcon {...status} size={STATUS_SIZE} />;
});

/** All that draws again with a new price. */
const Prices = observer(({ symbol }: { symbol: string }) => {
  const styles = useStyles();
  // Only the entry for the symbol is fetched here; its prices are read inside the call below.
  const store = useStores().marketDataStore.get(symbol);
  const { ask, bid } = useReadInSight()(() => ({
    ask: store.delayedFormattedAsk,
    bid: store.delayedFormattedBid,
  }));
  // Without either price the line is left out. With just one, that price stands alone, since the
  // bar between them needs both.
  if (!bid && !ask) return null;
  return (
    <View style={[styles.prices, styles.indented]}>
      {bid && <NumberView value={bid} style={styles.bid} />}
      {bid && ask && (
        <TextView preset="Body/XS" color="secondary">
          |
        </TextView>
      )}
      {ask && <NumberView value={ask} style={styles.ask} />}
    </View>
  );
});

/** An instrument with its prices and the number of its alerts. */
export const HomePriceAlertsInstrumentRowView = ({
  symbol,
  count,
  onPress,
  onAddAlertPress,
}: HomePriceAlertsInstrumentRowViewProps) => {
  const styles = useStyles();
  const { addAlert, alerts } = useStrings().priceAlerts.priceAlertWidget;
  // The bell lies beside the pressable area and not inside it, so its press does not also open the
  // instrument. Its label includes the symbol, because otherwise the buttons of all rows would
  // sound alike to a screen reader.
  return (
    <View style={styles.row}>
      <Pressable
        testID={testIds.container}
        accessibilityRole="link"
        onPress={onPress}
        style={({ pressed }) => [styles.instrument, pressed && styles.pressed]}
      >
        <View style={styles.titleLine}>
          <MarketStatus symbol={symbol} />
          <TextView testID={testIds.symbol} preset="Label/SM" numberOfLines={1} style={styles.title}>
            {symbol}
          </TextView>
        </View>
        <Prices symbol={symbol} />
        <TextView testID={testIds.alertCount} preset="Body/XS" color="secondary" style={styles.indented}>
          {alerts({ count, formatted: String(count) })}
        </TextView>
      </Pressable>
      <IconButtonView
        testID={testIds.addAlert}
        accessibilityLabel={`${addAlert}, ${symbol}`}
        icon="BellAdd"
        size={16}
        strokeWidth={1.5}
        hitSlop={styles.slop}
        onPress={onAddAlertPress}
        containerStyle={styles.bell}
      />
    </View>
  );
};

/**
 * Besides styles this holds slop, a plain number taken from the theme: it extends the touch area
 * of the small bell by spacing[12] on every side. The title may shrink, so a long symbol is cut to
 * one line instead of pushing the bell out.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface } }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  instrument: { flex: 1, gap: spacing[2] },
  pressed: { opacity: 0.7 },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  title: { flexShrink: 1 },
  indented: { marginStart: STATUS_SIZE + spacing[4] },
  prices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing[4] },
  bid: { ...typeface.body.xs, color: colors.text.negative.default },
  ask: { ...typeface.body.xs, color: colors.text.positive.default },
  slop: spacing[12],
  bell: {
    width: spacing[24],
    height: spacing[24],
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.surface.tonal.default,
  },
}));
