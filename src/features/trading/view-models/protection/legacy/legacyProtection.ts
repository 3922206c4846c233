import { getSide } from '../../../logic/tradeSide';
import { PriceSyncStore } from '../../../stores/PriceSyncStore';
import type { InputStepperEvent } from '../../NumericStepperViewModel';
import { getPriceInitialValue } from '../getPriceInitialValue';
import type { ProtectionInputParams, ProtectionInputViewModel } from '../ProtectionInputViewModel';
import type { SLTPSection, SLTPViewModelDeps } from '../SLTPViewModel';

export type LegacyProtectionHost = SLTPViewModelDeps & {
  /** Of an open position: a new protection in pips begins near it. */
  readonly initialPipsBasis?: number;
};

export type LegacyProtectionParams = {
  section: SLTPSection;
  /** Of the protection that exists already. */
  initialPrice?: number;
  onEvent: (event: InputStepperEvent) => void;
};

/** A price that the field shares with no other: the given one, or that of a new protection near the basis. */
export const withOwnPrice = (
  { closingPrice, featureFlagsStore, marketSpread, side, symbol }: LegacyProtectionHost,
  { initialPrice, ...params }: LegacyProtectionParams,
  basis: number | undefined,
): ProtectionInputParams => {
  const start =
    basis && side && symbol
      ? getPriceInitialValue({
          entryPrice: basis,
          side,
          isStopLoss: params.section === 'SL',
          pipSize: symbol.pipSize,
          priceIncrement: symbol.priceIncrement,
          usesPercentage: featureFlagsStore.get('SLTP_PERCENT_DEFAULT_DISTANCE_2026_07')?.payload === true,
          spread: marketSpread,
          closingPrice,
        })
      : undefined;
  return { ...params, priceSyncStore: new PriceSyncStore({ initialPrice: initialPrice || start }) };
};

/** The price that the text of the field means. */
export const getTypedPrice = (vm: ProtectionInputViewModel): number | undefined => {
  const { hasError, value } = vm.input ?? {};
  return value && !hasError ? vm.getPrice(value) : undefined;
};

/** Whether nothing but the market ends the way of the protection. */
export const isUnlimited = ({ side }: LegacyProtectionHost, isStopLoss: boolean): boolean =>
  getSide(side).isBuy !== isStopLoss;

export const readNumber = ({ numericFormatterStore }: LegacyProtectionHost, text: string): number => {
  const plain = numericFormatterStore.normalizeNumericInput(text);
  return /\d/.test(plain) ? Number(plain) : Number.NaN;
};

/** What is wrong with a number: it lies out of bounds, or it cannot be converted. */
export const findFault = (
  value: number,
  { isStopLoss, max = Number.NaN, min = Number.NaN }: ProtectionInputViewModel,
  { conversionRate, numericFormatterStore, strings }: LegacyProtectionHost,
  digits: number | undefined,
): string | undefined => {
  const { stopLoss, takeProfit, validation } = strings.sltpToggleComponent;
  const { higher, lower } = (isStopLoss ? stopLoss : takeProfit).validation;
  const write = (bound: number) => numericFormatterStore.formatNumber({ value: String(bound), digits });
  if (value < min) return higher(write(min));
  if (value > max) return lower(write(max));
  return conversionRate ? undefined : validation.conversionRate;
};
