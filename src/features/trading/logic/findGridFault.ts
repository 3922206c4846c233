/*
 * Checks a price against the instrument's increment and picks the message that explains a mismatch
 * best.
 */
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { StringTable } from '#/localisation/logic/messageTypes';
import { getDecimalPlacesFromIncrement } from './decimalPlaces';
import { Exact } from './Exact';
import { isMultipleOf } from './isMultipleOf';

type Writer = { strings: StringTable; numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber'> };

/** Why the instrument has no such price. The broker would refuse it. */
export const findGridFault = (
  price: number,
  priceIncrement: number | undefined,
  { numericFormatterStore, strings }: Writer,
): string | undefined => {
  // Without an increment, or with 0, any price passes.
  if (!priceIncrement || isMultipleOf(price, priceIncrement)) return undefined;
  const { isNotPriceMultiplier, priceMaxDecimals } = strings.tradingScreen.orderEntry.validationErrorMessages;
  const decimals = getDecimalPlacesFromIncrement(priceIncrement);
  // For 0.01, the price 1.234 has too many decimals. For 0.05, 1.23 has not, so the message names
  // the step. Whole increments always get the latter.
  return decimals && getDecimalPlacesFromIncrement(price) > decimals
    ? priceMaxDecimals(decimals)
    : isNotPriceMultiplier(
        numericFormatterStore.formatNumber({ value: new Exact(priceIncrement).toFixed() }),
      );
};
