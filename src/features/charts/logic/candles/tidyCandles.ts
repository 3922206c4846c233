import { isPrice } from '#/features/instruments/logic/isPrice';
import { withUtcTime } from '#/features/instruments/logic/toUtcTime';
import type { ProtoOrvoCandle } from '#/protocol/generated/market-data';

/**
 * Oldest first and one for each time, which is what gap bars, paging and the live bar rely on. Of two for one time
 * the later counts, unless it has no price. Candles of which none has a price are as good as none.
 */
export const tidyCandles = (candles: readonly ProtoOrvoCandle[]): ProtoOrvoCandle[] => {
  if (!candles.some(({ close }) => isPrice(close))) return [];
  const byTime = new Map<number, ProtoOrvoCandle>();
  for (const candle of candles.map(withUtcTime)) {
    const time = Date.parse(candle.time);
    if (Number.isNaN(time)) continue;
    if (isPrice(candle.close)) byTime.set(time, candle);
    else if (!byTime.has(time)) byTime.set(time, { ...candle, close: 0 });
  }
  return [...byTime].sort(([one], [other]) => one - other).map(([, candle]) => candle);
};
