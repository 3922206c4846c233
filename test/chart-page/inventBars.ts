/*
 * Makes up candles by pure arithmetic, without a random source, so tests can compute expected
 * values from the same list. A bar's prices follow from its start time: two slow sine waves and a
 * little jitter around `price`, each bar opening at the previous close.
 */
import type { ChartBar } from '../../src/chart-page/messages/ChartBar.ts';
import { TEST_MOMENT } from '../testClock.ts';

type Options = { count?: number; minutes?: number; lastAt?: number; price?: number; digits?: number };

/** Bars that wander about a price, oldest first and always the same. The last one starts at `lastAt`. */
export const inventBars = ({
  count = 200,
  minutes = 60,
  lastAt = TEST_MOMENT,
  price = 1.1,
  digits = 5,
}: Options = {}): Required<ChartBar & { Close: number }>[] => {
  const jitter = (step: number) => Math.abs(Math.sin(step * 12.9898) * 43758.5453) % 1;
  const round = (value: number) => Number(value.toFixed(digits));
  const closeAt = (step: number) =>
    round(price * (1 + 0.006 * Math.sin(step / 9) + 0.01 * Math.sin(step / 41) + 0.002 * jitter(step)));
  return Array.from({ length: count }, (_, index) => {
    const startsAt = lastAt - (count - 1 - index) * minutes * 60_000;
    // Counting from absolute time rather than from the index makes lists of different lengths
    // agree where they overlap, given the same `minutes`, `price` and `digits`.
    const step = Math.round(startsAt / minutes / 60_000) % 100_000;
    const [Open, Close] = [closeAt(step - 1), closeAt(step)];
    return {
      DT: new Date(startsAt).toISOString(),
      Open,
      High: round(Math.max(Open, Close) + price * 0.001 * jitter(step + 0.3)),
      Low: round(Math.min(Open, Close) - price * 0.001 * jitter(step + 0.6)),
      Close,
      Volume: Math.round(200 + 800 * jitter(step + 0.9)),
    };
  });
};
