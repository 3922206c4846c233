import type { ProtoOrvoMarginRate, ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { cleanLots, cleanNumber } from './cleanNumber';

/** As good as no largest size. The list is kept as JSON, which has no Infinity. */
export const UNLIMITED_LOTS = 1_000_000_000;

const readMarginRate = ({ tiers, ...rest }: ProtoOrvoMarginRate): ProtoOrvoMarginRate => ({
  ...rest,
  tiers: tiers.map((tier, index) => {
    const isLast = index === tiers.length - 1;
    return { ...tier, endVolume: cleanLots(tier.endVolume) || (isLast ? -1 : 0) };
  }),
});

/**
 * An instrument as the connector tells it, with the steps and sizes that its orders are held against: without noise,
 * and with those filled in that are not set, which arrive as 0.
 */
export const readTerms = (symbol: ProtoOrvoSymbol): ProtoOrvoSymbol => {
  const { digits, marginRate, maxOrderSize } = symbol;
  const minOrderSizeIncrement = cleanLots(symbol.minOrderSizeIncrement);
  return {
    ...symbol,
    priceIncrement: cleanNumber(symbol.priceIncrement) || 1 / 10 ** digits,
    pipSize: cleanNumber(symbol.pipSize) || 1 / 10 ** Math.max(digits - 1, 0),
    minOrderSizeIncrement,
    minOrderSize: cleanLots(symbol.minOrderSize) || minOrderSizeIncrement,
    maxOrderSize:
      maxOrderSize > 0 && maxOrderSize < UNLIMITED_LOTS ? cleanLots(maxOrderSize) : UNLIMITED_LOTS,
    marginRate: marginRate && readMarginRate(marginRate),
  };
};
