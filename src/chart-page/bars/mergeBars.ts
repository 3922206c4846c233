import type { UTCTimestamp } from 'lightweight-charts';
import type { ChartBar } from '../messages/ChartBar';
import type { Bar } from './Bar';

export const isPrice = (value: unknown): value is number => Number.isFinite(value) && (value as number) > 0;

/** Seconds since the epoch; nothing for a text that is no time, or the zero of a time that was never set. */
export const readTime = (text: unknown): UTCTimestamp | undefined => {
  if (typeof text !== 'string') return undefined;
  const time = Date.parse(text);
  return time > 0 ? (Math.floor(time / 1000) as UTCTimestamp) : undefined;
};

export const flatBar = (time: UTCTimestamp, price: number, volume: number, origin: Bar['origin']): Bar => ({
  time,
  open: price,
  high: price,
  low: price,
  close: price,
  volume,
  origin,
});

const readBar = (sent: ChartBar | null): Bar | undefined => {
  const time = readTime(sent?.DT);
  if (!sent || time === undefined) return undefined;
  const volume = isPrice(sent.Volume) ? sent.Volume : 0;
  const close = isPrice(sent.Close) ? sent.Close : 0;
  const others = [sent.Open, sent.High, sent.Low].filter(isPrice);
  if (!close || others.length === 0) return flatBar(time, close, volume, 'gap');
  const open = isPrice(sent.Open) ? sent.Open : close;
  return { time, open, high: Math.max(close, ...others), low: Math.min(close, ...others), close, volume };
};

/**
 * The bars that are held and those that were sent, in order and each time once. The later of two wins, unless it
 * is a gap. Whatever has no time, or neither a price nor a bar before it, is left out.
 */
export const mergeBars = (held: readonly Bar[], sent: readonly ChartBar[]): Bar[] => {
  const read = sent.flatMap((bar) => readBar(bar) ?? []);
  const byTime = new Map(held.map((bar) => [bar.time, bar]));
  for (const bar of read) {
    if (bar.origin !== 'gap' || !byTime.has(bar.time)) byTime.set(bar.time, bar);
  }
  const bars: Bar[] = [];
  for (const bar of [...byTime.values()].sort((a, b) => a.time - b.time)) {
    // A gap's own close is that of its neighbour in the message, which may have been out of order.
    const before = bar.origin === 'gap' && bars.at(-1);
    if (before) bars.push(flatBar(bar.time, before.close, bar.volume, 'gap'));
    else if (bar.close) bars.push(bar);
  }
  return bars;
};
