/*
 * Maps an instrument's size limits and the account type onto the options of the general size
 * field. The increment serves twice, as the step of one press and as the source of the permitted
 * decimals.
 */
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { getDecimalPlacesFromIncrement } from '../logic/decimalPlaces';
import type { LotSizeStore } from '../stores/LotSizeStore';
import { createLotsInputViewModel, type LotsInputOptions } from './createLotsInputViewModel';
import type { NumericStepperViewModel } from './NumericStepperViewModel';

export type LotsInputStores = Pick<LotsInputOptions, 'localeStore' | 'numericFormatterStore'> & {
  /**
   * Read once, when the field is created; a field that already exists keeps its unit if the
   * account changes.
   */
  readonly activeTradingAccountStore: { readonly isSpreadBetAccount: boolean };
  /**
   * A stored size that is missing or 0 gives way to the instrument's minimum.
   */
  readonly lotSizeStore: Pick<LotSizeStore, 'get'>;
};

/** The field for the size of a new trade. It begins with the size that was last entered for the instrument. */
export const createLotsInputForSymbol = (
  { activeTradingAccountStore, localeStore, lotSizeStore, numericFormatterStore }: LotsInputStores,
  {
    name,
    minOrderSize,
    maxOrderSize,
    minOrderSizeIncrement,
  }: Pick<ProtoOrvoSymbol, 'name' | 'minOrderSize' | 'maxOrderSize' | 'minOrderSizeIncrement'>,
  events: Pick<LotsInputOptions, 'isLowMargin' | 'onEvent'>,
): NumericStepperViewModel =>
  createLotsInputViewModel({
    defaultValue: lotSizeStore.get(name) || minOrderSize,
    min: minOrderSize,
    max: maxOrderSize,
    step: minOrderSizeIncrement,
    decimalPlaces: getDecimalPlacesFromIncrement(minOrderSizeIncrement),
    unit: activeTradingAccountStore.isSpreadBetAccount ? 'stake' : 'lots',
    localeStore,
    numericFormatterStore,
    ...events,
  });
