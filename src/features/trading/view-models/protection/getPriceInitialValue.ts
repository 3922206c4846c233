import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { Exact } from '../../logic/Exact';
import { snapPriceToIncrement } from '../../logic/protectionPrices';
import { getSide } from '../../logic/tradeSide';

const DEFAULT_PIPS_DISTANCE = 5;
/** Half a per cent. */
const DEFAULT_DISTANCE_PERCENTAGE = 0.005;

/** Where a new protection begins: on the instrument's grid, and where the broker would take it. */
export const getPriceInitialValue = (trade: {
  entryPrice: number;
  side: ProtoOrvoTradeSide;
  isStopLoss: boolean;
  pipSize: number;
  priceIncrement: number;
  /** How far from the entry. */
  pips?: number;
  usesPercentage: boolean;
  /** The protection must lie farther from the entry. */
  spread?: number;
}): number => {
  const { entryPrice, isStopLoss, pipSize, priceIncrement, side, usesPercentage } = trade;
  const { pips = DEFAULT_PIPS_DISTANCE, spread = 0 } = trade;
  const distance = Exact.max(
    usesPercentage ? Exact.mul(entryPrice, DEFAULT_DISTANCE_PERCENTAGE) : Exact.mul(pips, pipSize),
    priceIncrement,
  );
  const isBeyondSpread = distance.gte(Exact.add(spread, priceIncrement));
  const way = isBeyondSpread ? distance : distance.plus(spread);
  const isAbove = getSide(side).isBuy !== isStopLoss;
  const price = isAbove ? way.plus(entryPrice) : Exact.sub(entryPrice, way);
  return Math.max(priceIncrement, snapPriceToIncrement({ price, priceIncrement }));
};
