import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { getDecimalPlacesFromIncrement } from '../logic/decimalPlaces';
import { isMultipleOf } from '../logic/isMultipleOf';
import { type InputStepperEvent, NumericStepperViewModel } from './NumericStepperViewModel';

export type LotsInputOptions = {
  defaultValue: number;
  min?: number;
  max?: number;
  /** Of the trade that is being closed: the most, and right even where no new trade could have that size. */
  getWhole?: () => number | undefined;
  /** Of one press, and what a size must be a multiple of. */
  step: number;
  /** With 0, or without it, there is no limit. */
  decimalPlaces?: number;
  /** What the messages call a size. */
  unit: 'stake' | 'lots';
  /** Whether the size in the field needs more margin than is free. */
  isLowMargin?: () => boolean;
  onEvent?: (event: InputStepperEvent) => void;
  localeStore: Pick<LocaleStore, 'strings'>;
  numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber' | 'normalizeNumericInput' | 'separators'>;
};

/** What is wrong with the size in the field, the first fault first. An empty field has none. */
const createSizeRule =
  ({
    localeStore,
    numericFormatterStore,
    unit,
    min,
    max: fixedMax,
    getWhole,
    decimalPlaces,
    step,
    isLowMargin,
  }: LotsInputOptions) =>
  (text: string): string | undefined => {
    const plain = numericFormatterStore.normalizeNumericInput(text);
    const value = /\d/.test(plain) ? Number(plain) : Number.NaN;
    const whole = getWhole?.();
    if (Number.isNaN(value) || value === whole) return undefined;
    const max = whole ?? fixedMax;
    const { lots } = localeStore.strings.orderEntryScreen;
    const messages = localeStore.strings.tradingScreen.orderEntry.validationErrorMessages;
    const isStake = unit === 'stake';
    const write = (bound: number) => numericFormatterStore.formatNumber({ value: String(bound) });
    if (decimalPlaces && getDecimalPlacesFromIncrement(value) > decimalPlaces)
      return (isStake ? messages.stakeMaxDecimals : messages.lotMaxDecimals)(decimalPlaces);
    if (min !== undefined && value < min) return (isStake ? messages.stakeMin : lots.error.min)(write(min));
    if (max !== undefined && value > max) return (isStake ? messages.stakeMax : lots.error.max)(write(max));
    if (isLowMargin?.()) return lots.error.lowMargin;
    if (!step || isMultipleOf(value, step)) return undefined;
    return (isStake ? messages.isNotStakeMultiplier : messages.isNotLotMultiplier)(write(step));
  };

/** The field for the size of a trade, in lots or as a stake. */
export const createLotsInputViewModel = (options: LotsInputOptions): NumericStepperViewModel =>
  new NumericStepperViewModel({
    defaultValue: options.defaultValue,
    min: () => options.min,
    max: () => options.getWhole?.() ?? options.max,
    decimalPlaces: options.decimalPlaces,
    showsAllDecimals: true,
    increaseBy: options.step,
    decreaseBy: options.step,
    stepsToMultiples: true,
    validate: createSizeRule(options),
    onEvent: options.onEvent,
    localeStore: options.localeStore,
    numericFormatterStore: options.numericFormatterStore,
  });
