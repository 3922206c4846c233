import type { ChartBar } from '#/chart-page/messages/ChartBar';
import type { ProtoOrvoCandle } from '#/protocol/generated/market-data';

/** A candle without a close is a gap, which repeats the close before it. One with nothing else is flat. */
export const formatTrendbars = (candles: readonly ProtoOrvoCandle[]): ChartBar[] => {
  let lastClose: number | null = null;
  return candles.map(({ time: DT, open, high, low, close, volume }) => {
    if (close === 0) return { DT, Close: lastClose, Volume: volume };
    lastClose = close;
    return volume || open || high || low
      ? { DT, Close: close, Open: open, High: high, Low: low, Volume: volume }
      : { DT, Close: close, Open: close, High: close, Low: close, Volume: 0 };
  });
};
