/*
 * Turns the order being edited into the messages that draw its main, stop loss and take profit
 * lines on the chart. The main line comes with its validity and its hidden state, while a
 * protection gives one whole line or nothing. Both protections go through the same builder, after
 * their own field names are mapped to shared ones. The look supplies colours and ready-made words,
 * so no text is translated here.
 */
import type { MessageToPage } from '#/chart-page/messages/MessageToPage';
import type {
  ChartMainPriceLine,
  ChartProtectionPriceLine,
  ChartTagStrings,
} from '#/chart-page/messages/priceLines';
import { getSide } from '#/features/trading/logic/tradeSide';
import { ProtoOrvoOrderType } from '#/protocol/generated/enums';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import type { ChartOrder, ChartValueSource } from '../ChartOrder';

export type LineLook = { theme: UIKitTheme; tags: ChartTagStrings };

const toProtectionTags = ({ theme: { colors }, tags }: LineLook) => {
  const textColor = colors.text.fixed.inverse.primary;
  return {
    slButtonTag: { title: tags.stopLoss, color: colors.surface.negative.default, textColor },
    tpButtonTag: { title: tags.takeProfit, color: colors.surface.positive.default, textColor },
  };
};

/**
 * The members left out of the return type depend on the order, and `describeMainLine` adds them.
 */
const getMainPriceLineTagsParams = (
  title: string,
  hasNewLook: boolean,
  look: LineLook,
): Omit<ChartMainPriceLine, 'price' | 'overwritePrice' | 'isBuy' | 'hasFixedPosition'> => {
  const { surface, text } = look.theme.colors;
  const color = hasNewLook ? text.primary : surface.brand.default;
  return {
    color,
    errorColor: surface.negative.default,
    sideTag: { title, color, textColor: hasNewLook ? surface.primary : text.fixed.inverse.primary },
    ...toProtectionTags(look),
    deleteIconTag: { color: surface.secondary },
  };
};

export const describeMainLine = (
  order: ChartOrder,
  { hasFixedPosition, hasNewLook, ...look }: LineLook & { hasFixedPosition: boolean; hasNewLook: boolean },
): Required<Pick<MessageToPage, 'priceLine' | 'priceLineError' | 'hideMainPriceLine'>> => {
  const { isBuy } = getSide(order.side);
  // With the new look and lots of "0.5" the tag reads "0.5". Empty lots, or no new look, fall
  // through to the word for the side.
  const title = (hasNewLook && order.lots) || (isBuy ? look.tags.buy : look.tags.sell);
  const tagParams = getMainPriceLineTagsParams(title, hasNewLook, look);
  // A price text that is no number gives NaN, which is falsy like 0 and also becomes null. The
  // price counts as valid only while `priceErrors` is exactly the empty string.
  return {
    priceLine: {
      // An empty field is no price of 0.
      price: Number(order.price) || null,
      overwritePrice: order.priceValueSource === 'dealTicket',
      isBuy,
      hasFixedPosition,
      ...tagParams,
    },
    priceLineError: { priceIsValid: order.priceErrors === '', errorColor: tagParams.errorColor },
    hideMainPriceLine: order.type === ProtoOrvoOrderType.ORDER_TYPE_MARKET,
  };
};

type Protection = Pick<ChartProtectionPriceLine, 'protectionTag'> & {
  /**
   * Undefined means there is no line at all, and "-" means a line in its empty state.
   */
  price?: string;
  isOn?: boolean;
  isValid?: boolean;
  source?: ChartValueSource;
  estimate: string;
};

/**
 * A protection without flags is off but valid, so a missing verdict shows no error.
 */
const describeProtection = (
  { price, isOn = false, isValid = true, source, protectionTag, estimate }: Protection,
  { colors: { surface, text } }: UIKitTheme,
): ChartProtectionPriceLine | undefined => {
  // This must test for undefined and not for falsiness: an empty text still gets a line.
  if (price === undefined) return undefined;
  const errorColor = surface.negative.default;
  return {
    isEmptyState: price === '-',
    price,
    isOn,
    errorColor,
    protectionTag,
    profitLossTag: { title: estimate, color: surface.inverse.primary, textColor: text.inverse.primary },
    deleteIconTag: { color: surface.secondary },
    priceLineError: { priceIsValid: isValid, errorColor },
    overwritePrice: source === 'dealTicket',
  };
};

/** Nothing for an order whose stop loss has no `price`. */
export const describeStopLossLine = ({ stopLoss = {} }: ChartOrder, look: LineLook) =>
  describeProtection(
    {
      ...stopLoss,
      isValid: stopLoss.isStopLossValid,
      source: stopLoss.stopLossSource,
      protectionTag: toProtectionTags(look).slButtonTag,
      estimate: `${look.tags.estimatedLoss} ${stopLoss.estimatedLoss ?? ''}`,
    },
    look.theme,
  );

/**
 * The spread carries `price` and `isOn`, and the members after it rename what is named differently
 * for each protection. Without an estimate the tag keeps its label, followed by a space.
 */
export const describeTakeProfitLine = ({ takeProfit = {} }: ChartOrder, look: LineLook) =>
  describeProtection(
    {
      ...takeProfit,
      isValid: takeProfit.isTakeProfitValid,
      source: takeProfit.takeProfitSource,
      protectionTag: toProtectionTags(look).tpButtonTag,
      estimate: `${look.tags.estimatedProfit} ${takeProfit.estimatedProfit ?? ''}`,
    },
    look.theme,
  );
