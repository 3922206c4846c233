/*
 * Shows the free margin beside the margin that a sale and a purchase of the entered size would
 * need. The outer component lays out the labels and passes the model and the lots field down
 * without reading the field's value. Small observers read that value and ask the model for their
 * own figures, so typing redraws them and not the whole block. Pressing the free margin leads to
 * adding funds, and pressing the label of the required margin calls the model's tooltip handler.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MarginRequiredModal } from '#/features/order-entry/components/margin-required/MarginRequiredModal';
import type { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { quickTradeTestIds } from './quickTradeTestIds';

type MarginDetailsComponentProps = {
  model: MarginDetailsViewModel;
  /** While it is empty, the figures are those of the smallest size. */
  lotsInput: Pick<NumericStepperViewModel, 'value'>;
};

const testIds = quickTradeTestIds.margin;
/**
 * A long amount shrinks to as little as 70% of its size to stay on one line, instead of wrapping.
 */
const ONE_LINE = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.7 };

// Each figure draws by itself, for all of them follow the market and the field.

const AvailableMargin = observer(({ model, lotsInput }: MarginDetailsComponentProps) => {
  const styles = useStyles();
  const { instrumentScreen, orderEntryScreen } = useStrings();
  const { availableMargin } = model;
  // This only adds the plus icon and the error colour; the press leads to adding funds in either
  // case. For example, with 1,150 free, one lot needing 1,100 to sell and 1,200 to buy is not too
  // low, as the sale can still be paid, while 1.5 lots needing 1,650 and 1,800 is.
  const isTooLow = model.isBalanceError(lotsInput.value);
  return (
    <Pressable
      testID={testIds.availableMargin}
      accessibilityRole="button"
      accessibilityLabel={`${instrumentScreen.margin.available}: ${availableMargin}. ${orderEntryScreen.margin.addFunds}`}
      hitSlop={styles.touchMargin}
      onPress={() => model.onAddFundsPress('Add funds', 'Instrument Screen')}
      style={({ pressed }) => [styles.group, pressed && styles.pressed]}
    >
      {isTooLow && (
        <IconView
          testID={testIds.availableMarginAddFundsIcon}
          icon="Plus"
          size={14}
          tint={styles.error.color}
          style={styles.plus}
        />
      )}
      <NumberView {...ONE_LINE} value={availableMargin} style={[styles.figure, isTooLow && styles.error]} />
    </Pressable>
  );
});

/**
 * The side doubles as a key into the button texts, the test ids and the styles, so the names "buy"
 * and "sell" must stay the same in all three.
 */
const RequiredMargin = observer(
  ({ model, lotsInput, side }: MarginDetailsComponentProps & { side: 'buy' | 'sell' }) => {
    const styles = useStyles();
    const name = useStrings().instrumentScreen.tradeButtons[side];
    const lots = lotsInput.value;
    // The two sides are asked for separately because their margins can differ for the same size,
    // as when a sale and a purchase are reckoned at different prices.
    const { margin } =
      side === 'buy' ? model.getMarketBuyMarginDetails(lots) : model.getMarketSellMarginDetails(lots);
    return (
      // Otherwise its colour alone would tell the side.
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel={`${name}: ${margin}`}
        style={styles.shrinking}
      >
        <NumberView
          {...ONE_LINE}
          testID={testIds[side]}
          value={margin}
          style={[styles.figure, styles[side]]}
        />
      </View>
    );
  },
);

/**
 * Kept as its own observer because it reads the lots value. Inside the outer component that read
 * would redraw the whole block with every change of the field. getLotsValue turns the field's
 * value into the lots that the modal expects.
 */
const MarginExplanation = observer(({ model, lotsInput }: MarginDetailsComponentProps) => (
  <MarginRequiredModal marginDetailsViewModel={model} lots={model.getLotsValue(lotsInput.value)} />
));

/** The free margin, and what a sale and a purchase of this size would take of it. */
export const MarginDetailsComponent = observer(({ model, lotsInput }: MarginDetailsComponentProps) => {
  // Do not read lotsInput.value in this component; hand the field on and let the children read it.
  const styles = useStyles();
  const { available, marginRequired } = useStrings().instrumentScreen.margin;
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <TextView preset="Body/SM" color="secondary" style={styles.shrinking}>
          {available}
        </TextView>
        <Pressable
          testID={testIds.marginRequired}
          accessibilityRole="button"
          hitSlop={styles.touchMargin}
          onPress={model.onTooltipPress}
          style={({ pressed }) => [styles.group, pressed && styles.pressed]}
        >
          <TextView preset="Body/SM" color="secondary" style={styles.shrinking}>
            {marginRequired}
          </TextView>
          <IconView icon="Help" size={14} tint={styles.iconColor} />
        </Pressable>
      </View>
      <View style={styles.row}>
        <AvailableMargin model={model} lotsInput={lotsInput} />
        <View style={[styles.group, styles.required]}>
          <RequiredMargin model={model} lotsInput={lotsInput} side="sell" />
          <View style={styles.divider} />
          <RequiredMargin model={model} lotsInput={lotsInput} side="buy" />
        </View>
      </View>
      <MarginExplanation model={model} lotsInput={lotsInput} />
    </View>
  );
});

/**
 * iconColor and touchMargin are plain values for the tint and hitSlop props, not styles. The
 * shrinking entries let long labels and amounts give way within their row, where text would
 * otherwise push its neighbours out.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke, typeface } }) => ({
  iconColor: colors.icon.secondary,
  touchMargin: spacing[4],
  block: { gap: spacing[4] },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing[16] },
  group: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  required: { gap: spacing[8] },
  shrinking: { flexShrink: 1 },
  pressed: { opacity: 0.5 },
  plus: {
    width: 16,
    height: 16,
    borderWidth: stroke.xs,
    borderColor: colors.icon.error,
    borderRadius: radius.xs,
  },
  divider: { width: stroke.xs, height: spacing[16], backgroundColor: colors.stroke.primary },
  figure: { ...typeface.label.sm, flexShrink: 1, textAlign: 'right' },
  error: { color: colors.text.error },
  sell: { color: colors.text.accent.red.default },
  buy: { color: colors.text.accent.green.default },
}));
