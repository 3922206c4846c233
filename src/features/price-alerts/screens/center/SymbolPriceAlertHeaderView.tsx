/*
 * Draws the top row of an instrument's card: the market's state, the title and the two prices
 * inside one button that leads to the instrument, and beside it a bell that starts a new alert.
 * The view model is handed down whole, and its changing values are read in two small observers,
 * MarketStatus and Prices. A new price therefore redraws the line of prices and not the row around
 * it. SymbolPriceAlertHeaderView is no observer itself, so an observable value read in its own
 * body would not redraw it when it changes.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { NotificationBarBellView } from '../../components/list/NotificationBarBellView';
import { priceAlertTestIds } from '../../components/list/priceAlertTestIds';
import { StatusMarketIcon } from '../../components/status/StatusMarketIcon';
import type { SymbolMarketViewModel } from '../../view-models/SymbolMarketViewModel';

type SymbolPriceAlertHeaderViewProps = { vm: SymbolMarketViewModel; title: string };

/**
 * Takes the whole view model rather than two flags, because the flags must be read inside an
 * observer for their changes to be noticed.
 */
const MarketStatus = observer(({ vm }: { vm: SymbolMarketViewModel }) => (
  <StatusMarketIcon isActive={vm.isOpenMarket} isDisable={vm.isDisableStatus} />
));

/**
 * The prices are unpacked in the parameter list, which still runs within the observed render, so
 * both are tracked.
 */
const Prices = observer(({ vm: { buyPrice, sellPrice } }: { vm: SymbolMarketViewModel }) => {
  const styles = useStyles();
  const { buy, sell } = useStrings().notificationScreen.notificationCard.orderExecution;
  // Both prices show or neither does: a sell price with no buy price yet leaves the line out. The
  // return stands after the two hooks, since React needs the same hooks to run in each render.
  if (!buyPrice || !sellPrice) return null;
  return (
    <View style={styles.prices}>
      <TextView preset="Body/XS" color="secondary">
        {sell} <TextView style={styles.sellPrice}>{sellPrice}</TextView>
      </TextView>
      <TextView preset="Body/XS" color="secondary">
        {buy} <TextView style={styles.buyPrice}>{buyPrice}</TextView>
      </TextView>
    </View>
  );
});

/** An instrument's market, with the ways to its screen and to a new alert. */
export const SymbolPriceAlertHeaderView = ({ vm, title }: SymbolPriceAlertHeaderViewProps) => {
  const styles = useStyles();
  return (
    <View style={styles.row}>
      <Pressable
        testID={priceAlertTestIds.center.cardHeader}
        accessibilityRole="button"
        onPress={vm.onNavigateToInstrumentScreen}
        style={({ pressed }) => [styles.instrument, pressed && styles.pressed]}
      >
        <MarketStatus vm={vm} />
        <View style={styles.texts}>
          <View style={styles.titleLine}>
            <TextView preset="Label/MD" numberOfLines={1} style={styles.title}>
              {title}
            </TextView>
            <IconView icon="ChevronRight" size={16} style={isRTL && styles.mirrored} />
          </View>
          <Prices vm={vm} />
        </View>
      </Pressable>
      <NotificationBarBellView onPress={vm.onPressCreatePriceAlert} />
    </View>
  );
};

/**
 * Built apart from the returned object because both prices share it. Digits of equal width keep
 * the text from shifting as a price ticks, and the const assertion stops the variant's type from
 * widening to a plain string.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface } }) => {
  const price = { ...typeface.body.xs, fontVariant: ['tabular-nums' as const] };
  return {
    row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
    instrument: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[12] },
    pressed: { opacity: 0.7 },
    texts: { flex: 1, gap: spacing[2] },
    titleLine: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
    title: { flexShrink: 1 },
    mirrored: { transform: [{ scaleX: -1 }] },
    prices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing[12] },
    sellPrice: { ...price, color: colors.text.negative.default },
    buyPrice: { ...price, color: colors.text.positive.default },
  };
});
