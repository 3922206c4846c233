import type Decimal from 'decimal.js';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { divide, Exact } from './Exact';
import { getSide } from './tradeSide';

/** The upper bound of a protection that has none by nature. */
const MAXIMUM_PRICE_VALUE = 999_999_999_999;

type Entry = { entryPrice: number; side: ProtoOrvoTradeSide };
type Protection = Entry & { isStopLoss: boolean };
type Grid = { priceIncrement: number };
/** `volume` in units; the rate leads from the quote currency to that of the account. */
type Size = { volume: number; conversionRate: number };

/** 1 where the trade gains as the price rises. */
const getGainSign = ({ side }: Entry): number => (getSide(side).isBuy ? 1 : -1);

/** 1 where the protection belongs above the entry. */
const getProtectionSign = (protection: Protection): number =>
  protection.isStopLoss ? -getGainSign(protection) : getGainSign(protection);

/** A negative zero would show as "-0". */
const toNumber = (value: Decimal): number => value.toNumber() + 0;

/** The nearest price on the instrument's grid. */
export const snapPriceToIncrement = ({ price, priceIncrement }: { price: Decimal.Value } & Grid): number =>
  toNumber(priceIncrement ? new Exact(price).toNearest(priceIncrement) : new Exact(price));

/** Positive on the side of the entry where the protection belongs. */
export const calculatePipsFromPrice = (values: Protection & { price: number; pipSize: number }): number =>
  toNumber(
    divide(Exact.sub(values.price, values.entryPrice).times(getProtectionSign(values)), values.pipSize),
  );

export const calculatePriceFromPips = (
  values: Protection & Grid & { pips: number; pipSize: number },
): number =>
  snapPriceToIncrement({
    price: Exact.mul(values.pips, values.pipSize).times(getProtectionSign(values)).plus(values.entryPrice),
    priceIncrement: values.priceIncrement,
  });

/** What the trade gains, or loses, at the price. */
export const calculateAmountFromPrice = (values: Entry & Size & { price: number }): number =>
  toNumber(
    Exact.sub(values.price, values.entryPrice)
      .times(getGainSign(values))
      .times(values.volume)
      .times(values.conversionRate),
  );

/** Of a stop loss the nearest price that loses, to the cent, no more than the amount. */
export const calculatePriceFromAmount = (values: Protection & Size & Grid & { amount: number }): number => {
  const { amount, conversionRate, entryPrice, isStopLoss, priceIncrement, volume } = values;
  const gainSign = getGainSign(values);
  const price = snapPriceToIncrement({
    price: divide(amount, Exact.mul(volume, conversionRate)).times(gainSign).plus(entryPrice),
    priceIncrement,
  });
  const losesMore = new Exact(calculateAmountFromPrice({ ...values, price })).toDecimalPlaces(2).lt(amount);
  return isStopLoss && losesMore ? toNumber(Exact.mul(priceIncrement, gainSign).plus(price)) : price;
};

export const getMinPriceValue = (values: Protection & Grid): number =>
  getProtectionSign(values) > 0
    ? toNumber(Exact.add(values.entryPrice, values.priceIncrement))
    : values.priceIncrement;

export const getMaxPriceValue = (values: Protection & Grid): number =>
  getProtectionSign(values) > 0
    ? MAXIMUM_PRICE_VALUE
    : toNumber(Exact.sub(values.entryPrice, values.priceIncrement));
