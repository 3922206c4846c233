import type Decimal from 'decimal.js';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { Exact } from './Exact';

const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;

export type LongShortMargin = { longMargin: Decimal; shortMargin: Decimal };

export type MarginedPosition = { symbol: string; side: ProtoOrvoTradeSide; margin?: number };

/** The multiplier counts for each of the two legs of a hedge. */
const marginCoefficient = (hedgedMarginMultiplier: number | undefined): Decimal =>
  new Exact(hedgedMarginMultiplier ?? 0).times(2);

/** The margin that the buys and sells of one instrument take together. */
export const calculateHedgedMargin = (
  shortMargin: Decimal.Value,
  longMargin: Decimal.Value,
  hedgedMarginMultiplier: number | undefined,
): Decimal =>
  Exact.sub(longMargin, shortMargin)
    .abs()
    .plus(marginCoefficient(hedgedMarginMultiplier).times(Exact.min(longMargin, shortMargin)));

/** The margin that a new order adds. One that hedges may free margin, and then it needs none. */
export const getHedgedMargin = (
  side: ProtoOrvoTradeSide,
  shortMargin: Decimal.Value,
  longMargin: Decimal.Value,
  newMargin: Decimal.Value,
  hedgedMarginMultiplier: number | undefined,
): number => {
  const before = calculateHedgedMargin(shortMargin, longMargin, hedgedMarginMultiplier);
  const after = calculateHedgedMargin(
    Exact.add(shortMargin, side === TRADE_SIDE_SELL ? newMargin : 0),
    Exact.add(longMargin, side === TRADE_SIDE_BUY ? newMargin : 0),
    hedgedMarginMultiplier,
  );
  return Exact.max(0, after.minus(before)).toNumber();
};

export const getExistingHedgedShortLongMargin = <Position extends MarginedPosition>(
  positions: readonly Position[],
  symbol: string,
): LongShortMargin & { filteredPositions: Position[] } => {
  const filteredPositions = positions.filter((position) => position.symbol === symbol);
  const sum = (isLong: boolean) =>
    filteredPositions
      .filter(({ side }) => (side === TRADE_SIDE_BUY) === isLong)
      .reduce((total, { margin }) => total.plus(margin ?? 0), new Exact(0));
  return { longMargin: sum(true), shortMargin: sum(false), filteredPositions };
};
