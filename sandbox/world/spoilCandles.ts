/*
 * Turns a list of candles into a faulty one by the function that the fault's name picks from a
 * table. Those functions build new lists and leave the given candles unchanged, but without a
 * fault the caller gets its own list back.
 */
import type { ProtoOrvoCandle } from '../../src/protocol/generated/market-data.ts';

type Spoil = (candles: ProtoOrvoCandle[]) => ProtoOrvoCandle[];

const NOTHING = { open: 0, high: 0, low: 0, volume: 0 };

/** Zeros as a connector sends them: for all prices, for all but the close, or for one alone. */
const ZEROS: Partial<ProtoOrvoCandle>[] = [{ ...NOTHING, close: 0 }, {}, NOTHING, {}, { low: 0 }, {}, {}];

const spoils = {
  none: () => [],
  // Of every ten candles the last three go, such as 7, 8 and 9.
  missing: (candles) => candles.filter((_, index) => index % 10 < 7),
  // Candles 0 to 4 come out as 3, 1, 0, 2, 4.
  unsorted: (candles) => [
    ...candles.filter((_, index) => index % 2 === 1).reverse(),
    ...candles.filter((_, index) => index % 2 === 0),
  ],
  doubled: (candles) => candles.flatMap((candle, index) => (index % 3 === 0 ? [candle, candle] : [candle])),
  zero: (candles) => candles.map((candle, index) => ({ ...candle, ...ZEROS[index % ZEROS.length] })),
} satisfies Record<string, Spoil>;

export type CandleFault = keyof typeof spoils;

export const CANDLE_FAULTS = Object.keys(spoils) as CandleFault[];

export const spoilCandles = (candles: ProtoOrvoCandle[], fault: CandleFault | false | undefined) =>
  fault ? spoils[fault](candles) : candles;
