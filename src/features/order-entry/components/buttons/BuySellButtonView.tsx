import { observer } from 'mobx-react-lite';
import { type StyleProp, type TextProps, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { type Derived, resolveDerived } from '#/state/Derived';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { DisabledTapHandlerView } from '#/ui-kit/components/layout/DisabledTapHandlerView';
import { KeepFreeView } from '#/ui-kit/components/layout/KeepFreeView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { buySellTestIds as testIds } from './buySellTestIds';
import { TradeShieldView } from './TradeShieldView';

type Side = 'sell' | 'buy';

/** Formatted. Given as a function, a price that ticks draws its own text and nothing else. */
type Figure = Derived<string | undefined>;

type BuySellButtonViewProps = {
  onSellPress?: () => void;
  onBuyPress?: () => void;
  onDisabledSellPress?: () => void;
  onDisabledBuyPress?: () => void;
  bidPrice?: Figure;
  askPrice?: Figure;
  spread?: Figure;
  style?: StyleProp<ViewStyle>;
  /** An order is being placed. */
  isLoading?: boolean;
  /** The button that shows the spinner meanwhile. */
  loadingSide?: Side;
  disabled?: boolean;
  /** The prices are from before the line was lost. The seam says so in place of the spread. */
  isReconnecting?: boolean;
  /** Draws the button grey. It still takes presses unless the pair is disabled. */
  showSellAsDisabled?: boolean;
  showBuyAsDisabled?: boolean;
};

/** With larger text the bar would take too much of a small phone. */
const LARGEST_TEXT = 1.5;
const SPINNER_SIZE = 26;

const ignore = () => {};

const FigureView = observer(({ value, ...props }: TextProps & { value: Figure }) => (
  <NumberView
    numberOfLines={1}
    maxFontSizeMultiplier={LARGEST_TEXT}
    {...props}
    value={resolveDerived(value)}
  />
));

type TradeButtonProps = {
  side: Side;
  label: string;
  price: Figure;
  isBlocked: boolean;
  /** An order is being placed, maybe on the other side. */
  isLoading: boolean;
  isBusy: boolean;
  isGrey: boolean;
  /** For a pair that shows which side is chosen. */
  isChosen: boolean | undefined;
  onPress: (() => void) | undefined;
  onDisabledPress: (() => void) | undefined;
};

const TradeButton = ({
  side,
  label,
  price,
  isBlocked,
  isLoading,
  isBusy,
  isGrey,
  isChosen,
  onPress,
  onDisabledPress = ignore,
}: TradeButtonProps) => {
  const styles = useStyles();
  const look = styles[isGrey ? 'grey' : side];
  const color = isGrey ? styles.greyText : styles.text;
  return (
    <DisabledTapHandlerView
      disabled={isBlocked}
      busy={isLoading}
      onPress={onDisabledPress}
      style={styles.half}
    >
      <Pressable
        testID={testIds[side]}
        accessibilityRole="button"
        accessibilityLabel={isBusy ? label : undefined}
        accessibilityState={{ disabled: isBlocked, busy: isBusy, selected: isChosen }}
        disabled={isBlocked}
        onPress={onPress}
        style={({ pressed }) => [
          styles.button,
          styles[`${side}Content`],
          isBusy && styles.centred,
          { backgroundColor: pressed ? look.pressed : look.color, outlineColor: look.ring },
        ]}
      >
        {isBusy ? (
          <SpinnerView
            testID={`${testIds.spinner}.${side}`}
            size={SPINNER_SIZE}
            color={styles.spinnerColor}
          />
        ) : (
          <>
            <TextView
              preset="Label/SM"
              numberOfLines={1}
              maxFontSizeMultiplier={LARGEST_TEXT}
              style={[styles[`${side}Label`], color]}
            >
              {label}
            </TextView>
            <FigureView
              testID={testIds[`${side}Price`]}
              value={price}
              // Cut short, it would read as another price.
              adjustsFontSizeToFit
              style={[styles.price, color]}
            />
          </>
        )}
      </Pressable>
    </DisabledTapHandlerView>
  );
};

/** The two prices of an instrument as one bar of two buttons, with the spread on the seam. */
export const BuySellButtonView = observer(
  ({
    onSellPress,
    onBuyPress,
    onDisabledSellPress,
    onDisabledBuyPress,
    bidPrice,
    askPrice,
    spread,
    style,
    isLoading = false,
    loadingSide,
    disabled = false,
    isReconnecting = false,
    showSellAsDisabled = disabled,
    showBuyAsDisabled = disabled,
  }: BuySellButtonViewProps) => {
    const styles = useStyles();
    const { instrumentScreen, marketsScreen } = useStores().localeStore.strings;
    const { buy, sell } = instrumentScreen.tradeButtons;
    const isBlocked = isLoading || disabled;
    const isChoice = showSellAsDisabled !== showBuyAsDisabled;
    const getState = (side: Side, isGrey: boolean) => ({
      side,
      isBlocked,
      isLoading,
      isBusy: isLoading && loadingSide === side,
      isGrey,
      isChosen: isChoice ? !isGrey : undefined,
    });
    return (
      <View testID={testIds.view} style={[styles.bar, style]}>
        <TradeButton
          {...getState('sell', showSellAsDisabled)}
          label={sell}
          price={bidPrice}
          onPress={onSellPress}
          onDisabledPress={onDisabledSellPress}
        />
        <TradeButton
          {...getState('buy', showBuyAsDisabled)}
          label={buy}
          price={askPrice}
          onPress={onBuyPress}
          onDisabledPress={onDisabledBuyPress}
        />
        <View style={styles.seam}>
          <View style={[styles.badge, isBlocked && !isReconnecting && styles.faded]}>
            <FigureView
              testID={testIds.spread}
              value={isReconnecting ? marketsScreen.reconnecting : isLoading ? '-' : spread}
              maxFontSizeMultiplier={1.2}
              style={styles.spread}
            />
          </View>
        </View>
        <KeepFreeView />
        <TradeShieldView />
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke, typeface }, fontScale }) => {
  const { surface, text } = colors;
  const white = text.fixed.inverse.primary;
  const scale = Math.min(Math.max(fontScale, 1), LARGEST_TEXT);
  // Large prices need the room beside the spread, which then stands between the names above them.
  const isLarge = scale > 1.2;
  const besideSpread = spacing[40];
  const besidePrice = isLarge ? spacing[8] : besideSpread;
  return {
    bar: {
      flexDirection: 'row',
      height: 56 * scale,
      borderRadius: radius.sm,
      // Under the grey, which lets through what lies below.
      backgroundColor: surface.primary,
      overflow: 'hidden',
    },
    half: { flex: 1 },
    // The bar cuts off a ring of focus that reaches out, and on its colours the usual blue cannot be seen.
    button: { flex: 1, justifyContent: 'center', outlineOffset: -4 },
    sellContent: { alignItems: 'flex-start', paddingStart: spacing[16], paddingEnd: besidePrice },
    buyContent: { alignItems: 'flex-end', paddingStart: besidePrice, paddingEnd: spacing[16] },
    sellLabel: { marginEnd: besideSpread - besidePrice },
    buyLabel: { marginStart: besideSpread - besidePrice },
    centred: { alignItems: 'center' },
    // In the dark theme's own green, white figures cannot be read.
    sell: { color: surface.fixed.negative.default, pressed: surface.fixed.negative.bold, ring: white },
    buy: { color: surface.fixed.positive.default, pressed: surface.fixed.positive.bold, ring: white },
    grey: { color: surface.disabled, pressed: surface.tonal.bold, ring: text.primary },
    text: { color: white },
    greyText: { color: text.disabled },
    price: typeface.label.md,
    spinnerColor: surface.primary,
    seam: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      start: 0,
      end: 0,
      alignItems: 'center',
      justifyContent: isLarge ? 'flex-start' : 'center',
      paddingTop: isLarge ? spacing[8] : 0,
      pointerEvents: 'none',
    },
    badge: {
      paddingHorizontal: spacing[8],
      paddingVertical: spacing[2],
      borderWidth: stroke.xs,
      borderColor: colors.stroke.primary,
      borderRadius: radius.pill,
      backgroundColor: surface.primary,
    },
    faded: { opacity: 0.2 },
    spread: { ...typeface.label.xs, color: text.primary },
  };
});
