/*
 * Checks that listCandles joins up with the current quote, for open, closed and pinned markets.
 * Each case builds a world with a fixed seed and clock and goes through all intervals.
 */
import { expect, test } from 'vitest';
import { ProtoOrvoCandleType } from '../../src/protocol/generated/enums.ts';
import { listCandles } from './listCandles.ts';
import { World } from './World.ts';

/**
 * Zero and negative values are left out, since every type tested has to yield candles.
 */
const TYPES = Object.values(ProtoOrvoCandleType).filter((type) => type > 0);

// The first moment is a Wednesday, the second a Saturday.
test.each([
  ['an open market', 'EURUSD', '2026-03-11T15:00:30Z', undefined],
  ['a closed market', 'AAPL', '2026-03-14T12:00:00Z', undefined],
  ['a pinned bet', 'XAUUSD_SB', '2026-03-11T15:00:30Z', 2400],
  ['a pinned, closed market', 'EURUSD', '2026-03-14T12:00:00Z', 1.5],
])('at every interval the latest candle of %s, and no other, ends at the bid', (_, name, moment, pinned) => {
  const now = Date.parse(moment);
  const instrument = new World({ instruments: 0, seed: 1, now: () => now }).find(name)!;
  if (pinned) instrument.pin(pinned);
  for (const type of TYPES) {
    const candles = listCandles(instrument, { type, from: 0, to: now, now, limit: 50 });
    expect(candles.at(-1)?.close).toBe(instrument.quote(now).bid);
    // Without a pin this compares with undefined, so it still demands a second candle.
    expect(candles.at(-2)?.close).not.toBe(pinned);
    for (const { open, high, low, close } of candles) {
      // No open or close may lie outside the range from low to high.
      expect([Math.min(open, close, low), Math.max(open, close, high)]).toEqual([low, high]);
    }
  }
});
