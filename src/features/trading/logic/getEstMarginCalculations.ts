import type Decimal from 'decimal.js';
import { getInstrumentMarginRate } from '#/features/instruments/logic/getInstrumentMarginRate';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoMarginRateTier } from '#/protocol/generated/instruments';
import { divide, Exact } from './Exact';
import {
  getExistingHedgedShortLongMargin,
  getHedgedMargin,
  type LongShortMargin,
  type MarginedPosition,
} from './hedgedMargin';

const UNLIMITED = -1;

export type EstMarginCalculations = {
  isLowMargin: boolean;
  /** In the account's currency, to the cent. */
  marginRequired: number;
  /** What the instrument asks for such an order by itself, whatever it hedges. */
  fullMargin: number;
  /** Before hedging, as in "3.333%". */
  avgMarginRate: string | undefined;
  /** Of the free margin, as in "12.50". Never above 100. */
  marginInPercentage: string | undefined;
};

/** The units that must be covered by margin: each tier takes its rate of those that fall into it. */
const sumTiers = (tiers: readonly ProtoOrvoMarginRateTier[], units: Decimal): Decimal => {
  let covered = new Exact(0);
  let sum = new Exact(0);
  for (const { endVolume, value } of tiers) {
    const end = endVolume === UNLIMITED ? units : Exact.min(endVolume, units);
    sum = sum.plus(end.minus(covered).times(value));
    covered = end;
  }
  return sum;
};

/** The margin that a new order would take. Without tiers, price, rate or size it is 0. */
export const getEstMarginCalculations = (
  freeMargin: number,
  lotSize: number,
  conversionRate: number | undefined,
  hedgedMarginMultiplier: number | undefined,
  tiers: readonly ProtoOrvoMarginRateTier[] | undefined,
  price: number | undefined,
  lots: number | undefined,
  side: ProtoOrvoTradeSide | undefined,
  symbol?: string,
  positions?: readonly MarginedPosition[],
  longShortMargin?: LongShortMargin,
): EstMarginCalculations => {
  const units = Exact.mul(lots || 0, lotSize);
  const unitValue = Exact.mul(price || 0, conversionRate || 0);
  const marginedUnits = sumTiers(unitValue.isZero() ? [] : (tiers ?? []), units);
  const total = marginedUnits.times(unitValue);
  const held =
    longShortMargin ??
    (symbol && positions ? getExistingHedgedShortLongMargin(positions, symbol) : undefined);
  const required =
    held && side
      ? new Exact(getHedgedMargin(side, held.shortMargin, held.longMargin, total, hedgedMarginMultiplier))
      : total;
  const isLowMargin = required.gt(freeMargin);
  return {
    isLowMargin,
    marginRequired: required.toDecimalPlaces(2).toNumber(),
    fullMargin: total.toDecimalPlaces(2).toNumber(),
    avgMarginRate: marginedUnits.isZero()
      ? undefined
      : `${getInstrumentMarginRate(divide(marginedUnits, units).toNumber())}%`,
    marginInPercentage:
      isLowMargin || required.isZero() ? undefined : divide(required, freeMargin).times(100).toFixed(2),
  };
};
