import { actionBound, makeObservable, observable } from 'mobx';
import {
  calculateAmountFromPrice,
  calculatePipsFromPrice,
  calculatePriceFromAmount,
  calculatePriceFromPips,
  getMaxPriceValue,
  getMinPriceValue,
} from '../logic/protectionPrices';

/** Every value must be named, though it may be missing. */
type Missing<Values> = { [Key in keyof Values]: Values[Key] | undefined };

/** The conversion, which gives no result while one of the values that it needs is missing. */
const whenComplete =
  <Values extends object>(convert: (values: Values) => number, ...needs: (keyof Values)[]) =>
  (values: Missing<Values>): number | undefined =>
    needs.some((key) => values[key] === undefined) ? undefined : convert(values as Values);

const ENTRY = ['entryPrice', 'side'] as const;
const SIZE = ['volume', 'conversionRate'] as const;

/** The price of one stop loss or take profit, which its inputs for price, pips and amount share. */
export class PriceSyncStore {
  currentPrice: number | undefined;

  constructor({ initialPrice }: { initialPrice?: number }) {
    this.currentPrice = initialPrice;
    makeObservable(this, { currentPrice: observable, setPrice: actionBound });
  }

  get price(): number | undefined {
    return this.currentPrice;
  }

  setPrice(price: number | undefined): void {
    this.currentPrice = price;
  }

  readonly getPipsFromPrice = whenComplete(calculatePipsFromPrice, ...ENTRY, 'price', 'pipSize');
  readonly getAmountFromPrice = whenComplete(calculateAmountFromPrice, ...ENTRY, ...SIZE, 'price');
  readonly getPriceFromAmount = whenComplete(
    calculatePriceFromAmount,
    ...ENTRY,
    ...SIZE,
    'amount',
    'priceIncrement',
  );
  readonly getPriceFromPips = whenComplete(
    calculatePriceFromPips,
    ...ENTRY,
    'pips',
    'pipSize',
    'priceIncrement',
  );
  readonly getMinimumPrice = whenComplete(getMinPriceValue, ...ENTRY, 'priceIncrement');
  readonly getMaximumPrice = whenComplete(getMaxPriceValue, ...ENTRY, 'priceIncrement');
}
