import type Decimal from 'decimal.js';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { Exact } from '../../logic/Exact';
import { snapPriceToIncrement } from '../../logic/protectionPrices';
import { getSide } from '../../logic/tradeSide';

const DEFAULT_PIPS_DISTANCE = 5;
/** Half a per cent. */
const DEFAULT_DISTANCE_PERCENTAGE = 0.005;

/** Within fewer, the next price may already close the position. */
const LEAST_SPREADS = 5;

/** Where a new protection begins: on the instrument's grid, and where the broker would take it. */
export const getPriceInitialValue = (trade: {
  entryPrice: number;
  side: ProtoOrvoTradeSide;
  isStopLoss: boolean;
  pipSize: number;
  priceIncrement: number;
  /** How far from the entry, at the least. */
  pips?: number;
  usesPercentage: boolean;
  /** Between the instrument's two prices, as far as they are known. */
  spread?: number;
  /** Of a market order. Its stop loss must lie beyond it. */
  closingPrice?: number;
}): number => {
  const { closingPrice, entryPrice, isStopLoss, pipSize, priceIncrement, side, usesPercentage } = trade;
  const { pips = DEFAULT_PIPS_DISTANCE, spread = 0 } = trade;
  const sign = getSide(side).isBuy === isStopLoss ? -1 : 1;
  const go = (way: Decimal, from = entryPrice) =>
    snapPriceToIncrement({ price: way.times(sign).plus(from), priceIncrement });

  const distance = Exact.max(
    usesPercentage ? Exact.mul(entryPrice, DEFAULT_DISTANCE_PERCENTAGE) : Exact.mul(pips, pipSize),
    priceIncrement,
  );
  const farther = go(Exact.max(distance, Exact.mul(spread, LEAST_SPREADS)));
  const price = farther > 0 ? farther : go(distance);
  const isTooNear = isStopLoss && closingPrice && (price - closingPrice) * sign <= 0;
  return Math.max(priceIncrement, isTooNear ? go(distance, closingPrice) : price);
};
