import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { type InputStepperEvent, NumericStepperViewModel } from './NumericStepperViewModel';

type Locale = Pick<LocaleStore, 'strings'>;
type Context = {
  /** Tells which of two readings of a text is meant. */
  getMarketPrice?: () => number | undefined;
  numericFormatterStore: Pick<NumericFormatterStore, 'normalizeNumericInput' | 'separators'>;
};

/** Judges a typed price: none and zero here, every real one by the caller's rule. */
const createValidatePrice =
  (localeStore: Locale, getPriceError: () => string | undefined, { numericFormatterStore }: Context) =>
  (text: string): string | undefined => {
    const plain = numericFormatterStore.normalizeNumericInput(text);
    if (!/\d/.test(plain)) return undefined;
    return Number(plain) === 0
      ? localeStore.strings.tradingScreen.orderEntry.validationErrorMessages.missingPrice
      : getPriceError();
  };

/** The field for the price of a limit or stop order, on the instrument's grid. */
export const createPriceInputForSymbol = (
  { priceIncrement, digits }: Pick<ProtoOrvoSymbol, 'priceIncrement' | 'digits'>,
  localeStore: Locale,
  getPriceError: () => string | undefined,
  defaultValue: number | undefined,
  { getMarketPrice, numericFormatterStore }: Context,
  onEvent?: (event: InputStepperEvent) => void,
): NumericStepperViewModel =>
  new NumericStepperViewModel({
    defaultValue,
    min: () => priceIncrement,
    decimalPlaces: digits,
    increaseBy: priceIncrement,
    decreaseBy: priceIncrement,
    stepsToMultiples: true,
    validate: createValidatePrice(localeStore, getPriceError, { numericFormatterStore }),
    getMarketPrice,
    localeStore,
    numericFormatterStore,
    onEvent,
  });
