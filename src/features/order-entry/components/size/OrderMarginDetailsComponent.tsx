/*
 * Shows the margin an order requires and the margin available, with a banner when the margin is
 * low and a modal that explains the requirement. One OrderMarginDetailsViewModel, made from the
 * lots and margin view models, feeds all the parts. The main component only lays them out and
 * passes on the kind of order, side and price. Each part reads the model in its own observer, so a
 * change in a figure draws that part again and not the whole block. Reading a figure in the main
 * component would undo this.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import type { OrderMarginDetailsViewModel } from '#/features/trading/view-models/OrderMarginDetailsViewModel';
import { useStrings } from '#/localisation/useStrings';
import { Appearing } from '#/platform/animation/Appearing';
import { Pressable } from '#/platform/controls/Pressable';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { NotEnoughMarginErrorView } from '#/ui-kit/components/banners/NotEnoughMarginErrorView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { MarginRequiredModal } from '../margin-required/MarginRequiredModal';
import { orderMarginTestIds } from './orderMarginTestIds';
import { useOrderMarginDetailsViewModel } from './useOrderMarginDetailsViewModel';

/**
 * Apart from the two view models, these props describe the order and are passed on to the figures
 * as they are.
 */
type OrderMarginDetailsComponentProps = {
  isMarketOrder: boolean;
  side: ProtoOrvoTradeSide;
  /** Of a limit or stop order, once it has been typed. */
  price?: number;
  /**
   * Only these two members are required, so a test or another field can supply a plain object.
   */
  lotsViewModel: Pick<NumericStepperViewModel, 'value' | 'hasError'>;
  marginDetailsViewModel: MarginDetailsViewModel;
};

// Each figure draws by itself, for all of them follow the market.
type FigureProps = Pick<OrderMarginDetailsComponentProps, 'isMarketOrder' | 'side' | 'price'> & {
  /**
   * Passed whole and not as finished numbers: a number read by the parent would make the parent
   * follow the market.
   */
  model: OrderMarginDetailsViewModel;
};

const testIds = orderMarginTestIds.marginDetails;
/**
 * For both figures. A long amount stays on one line and shrinks to no less than 0.7 of its size,
 * so a font of 20 goes down to 14.
 */
const ONE_LINE = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.7 };

/**
 * Calls marginDetails while drawing, which lets observer note what the result depends on. The
 * colour follows isMarginError, not the isLowMargin that the other figure and the banner use.
 */
const MarginRequiredFigure = observer(({ model, isMarketOrder, side, price }: FigureProps) => {
  const styles = useStyles();
  return (
    <NumberView
      {...ONE_LINE}
      testID={testIds.marginRequired}
      value={model.marginDetails(isMarketOrder, side, price).margin}
      style={[styles.figure, model.isMarginError ? styles.error : styles.brand]}
    />
  );
});

/**
 * The amount comes from the model itself, and only its colour depends on the order. It asks for
 * isLowMargin with the same arguments as LowMarginBanner, so the red figure and the banner agree.
 */
const AvailableMarginFigure = observer(({ model, isMarketOrder, side, price }: FigureProps) => {
  const styles = useStyles();
  const { isLowMargin } = model.marginDetails(isMarketOrder, side, price);
  return (
    <NumberView
      {...ONE_LINE}
      testID={testIds.available}
      value={model.availableMargin}
      style={[styles.figure, isLowMargin && styles.error]}
    />
  );
});

/**
 * Appearing is drawn whether or not the margin is low, and is told by isShown which it is. The
 * banner's button leads to the model's onAddFundsPress.
 */
const LowMarginBanner = observer(({ model, isMarketOrder, side, price }: FigureProps) => {
  const { margin } = useStrings().orderEntryScreen;
  return (
    <Appearing isShown={model.marginDetails(isMarketOrder, side, price).isLowMargin}>
      <NotEnoughMarginErrorView
        isCompact
        testID={testIds.marginDetailsBanner}
        actionButtonTestID={testIds.marginDetailsBannerActionButton}
        label={margin.notEnoughMargin}
        description={margin.reduceTradeSizeOrAddFunds}
        addFundsLabel={margin.addFunds}
        onAddFundsPress={model.onAddFundsPress}
      />
    </Appearing>
  );
});

/**
 * The kind of order is not among them. The size is read from the model inside the component, so
 * that typing does not draw the parent again.
 */
type ExplanationProps = Pick<
  OrderMarginDetailsComponentProps,
  'marginDetailsViewModel' | 'side' | 'price'
> & {
  model: OrderMarginDetailsViewModel;
};

/** Draws again with every key in the field for the size, and nothing else with it. */
const MarginExplanation = observer(({ model, side, ...order }: ExplanationProps) => (
  <MarginRequiredModal {...order} tradeSide={side} lots={model.lots} />
));

/** What the order takes of the account's free margin, and the way to more when that is too little. */
export const OrderMarginDetailsComponent = observer(
  ({ lotsViewModel, marginDetailsViewModel, ...order }: OrderMarginDetailsComponentProps) => {
    const styles = useStyles();
    const { instrumentScreen, orderEntryScreen } = useStrings();
    // This context is a new object at every draw, but the hook depends on its two strings and not
    // on the object. The link text is in the user's language, while the location is the same in
    // all of them.
    const model = useOrderMarginDetailsViewModel({
      lotsViewModel,
      marginDetailsViewModel,
      addFundsContext: { linkText: orderEntryScreen.margin.addFunds, location: 'Order Entry Screen' },
    });
    // The label and its icon form one button for onTooltipPress. MarginExplanation stays in the
    // tree at all times, whatever the margin.
    return (
      <View style={styles.block}>
        <View style={styles.row}>
          <Pressable
            testID={testIds.marginRequiredLabel}
            accessibilityRole="button"
            hitSlop={styles.touchMargin}
            onPress={model.onTooltipPress}
            style={({ pressed }) => [styles.label, pressed && styles.pressed]}
          >
            <TextView preset="Body/SM" color="secondary" style={styles.labelText}>
              {instrumentScreen.margin.marginRequired}
            </TextView>
            <IconView icon="Help" size={14} tint={styles.iconColor} />
          </Pressable>
          <MarginRequiredFigure model={model} {...order} />
        </View>
        <View style={styles.row}>
          <TextView preset="Body/SM" color="secondary" style={styles.labelText}>
            {instrumentScreen.margin.available}
          </TextView>
          <AvailableMarginFigure model={model} {...order} />
        </View>
        <LowMarginBanner model={model} {...order} />
        <MarginExplanation
          model={model}
          marginDetailsViewModel={marginDetailsViewModel}
          side={order.side}
          price={order.price}
        />
      </View>
    );
  },
);

/**
 * iconColor and touchMargin are plain values, for the icon's tint and the button's hitSlop. In a
 * row the label may shrink, and the figure takes at most 70% of the width.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconColor: colors.icon.secondary,
  touchMargin: spacing[12],
  block: { gap: spacing[8] },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing[16] },
  label: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  labelText: { flexShrink: 1 },
  pressed: { opacity: 0.5 },
  // Its label makes room before it shrinks.
  figure: { maxWidth: '70%', textAlign: 'right' },
  brand: { color: colors.text.brand.default },
  error: { color: colors.text.error },
}));
