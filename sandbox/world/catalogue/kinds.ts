import { ProtoOrvoCommissionType } from '../../../src/protocol/generated/enums.ts';
import type { ProtoOrvoCommission } from '../../../src/protocol/generated/instruments.ts';

/** The terms on which a sort of instrument is traded. Levels are rough prices. */
export type Kind = {
  type: string;
  /** Usual change over a year, 0.1 for 10 %. Pairs have that of their two sides instead. */
  volatility: number;
  /** How much of that is the mood of all stock markets, 0 to 1. */
  mood?: number;
  /** Fraction of the price. */
  spread: number;
  /** Milliseconds from one price to the next, roughly. */
  pace: number;
  digits: (level: number) => number;
  /** From one price to the next, where that is more than one unit of the last digit. */
  priceIncrement?: number;
  /** Price increments in one pip. */
  pointsPerPip: number;
  lotSize: (level: number) => number;
  /** In lots. The smallest size is the step as well. */
  orderSize: readonly [smallest: number, largest: number];
  /** Margin rates, each up to a number of lots; the last one has no end. */
  margin: readonly (readonly [lots: number, rate: number])[];
  commission?: Pick<ProtoOrvoCommission, 'type' | 'value'> & { currency?: string };
  /** What the broker adds to a year's interest, in per cent. */
  swapMarkUp: number;
  /** Clients are told its swap as a yearly rate, not in pips. So they are for every spread bet. */
  isSwapInPerCent?: boolean;
  tripleSwapDay: string;
};

/** Decimals that show so many digits in all. */
const significant = (count: number, least: number, most: number) => (level: number) =>
  Math.min(Math.max(count - Math.max(Math.floor(Math.log10(level)) + 1, 1), least), most);

const share: Kind = {
  type: 'EQUITY',
  volatility: 0.28,
  mood: 0.5,
  spread: 0.0003,
  pace: 900,
  digits: significant(4, 2, 3),
  pointsPerPip: 1,
  lotSize: () => 1,
  orderSize: [1, 10_000],
  margin: [
    [2_000, 0.2],
    [5_000, 0.25],
    [-1, 0.5],
  ],
  commission: { type: ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_TRADE, value: 0.0008 },
  swapMarkUp: 2.5,
  isSwapInPerCent: true,
  tripleSwapDay: 'Friday',
};

const forex: Kind = {
  type: 'FOREX',
  volatility: 0,
  spread: 0.00006,
  pace: 220,
  digits: (level) => (level < 50 ? 5 : significant(6, 1, 3)(level)),
  pointsPerPip: 10,
  lotSize: () => 100_000,
  orderSize: [0.01, 100],
  margin: [
    [50, 0.0333],
    [100, 0.05],
    [-1, 0.1],
  ],
  commission: {
    type: ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_NOTIONAL,
    value: 0.000035,
    currency: 'USD',
  },
  swapMarkUp: 0.8,
  tripleSwapDay: 'Wednesday',
};

const commodity: Kind = {
  type: 'COMMODITY',
  volatility: 0.32,
  spread: 0.0004,
  pace: 500,
  digits: significant(5, 2, 4),
  pointsPerPip: 10,
  lotSize: (level) => (level > 1000 ? 1 : 100),
  orderSize: [0.01, 200],
  margin: [
    [50, 0.1],
    [-1, 0.2],
  ],
  swapMarkUp: 2.5,
  tripleSwapDay: 'Friday',
};

const index: Kind = {
  type: 'INDEX',
  volatility: 0.17,
  mood: 0.8,
  spread: 0.00008,
  pace: 220,
  digits: significant(4, 1, 2),
  pointsPerPip: 10,
  lotSize: () => 1,
  orderSize: [0.1, 500],
  margin: [
    [100, 0.05],
    [-1, 0.1],
  ],
  swapMarkUp: 2.5,
  isSwapInPerCent: true,
  tripleSwapDay: 'Friday',
};

export const kinds = {
  forex,
  forexMinor: {
    ...forex,
    spread: 0.00014,
    pace: 450,
    margin: [
      [50, 0.05],
      [-1, 0.1],
    ],
  },
  forexExotic: {
    ...forex,
    spread: 0.0003,
    pace: 900,
    margin: [
      [20, 0.1],
      [-1, 0.2],
    ],
  },
  preciousMetal: {
    ...commodity,
    spread: 0.00008,
    pace: 220,
    digits: significant(6, 2, 3),
    lotSize: (level) => (level > 200 ? 100 : 5_000),
    margin: [
      [20, 0.05],
      [-1, 0.1],
    ],
  },
  commodity,
  index,
  indexMinor: { ...index, spread: 0.0003, pace: 700, margin: [[-1, 0.1]] },
  currencyIndex: {
    ...index,
    mood: 0,
    spread: 0.0003,
    digits: () => 3,
    lotSize: () => 100,
    isSwapInPerCent: false,
  },
  coin: {
    type: 'CRYPTO',
    volatility: 0,
    spread: 0.0007,
    pace: 250,
    digits: significant(6, 2, 5),
    pointsPerPip: 1,
    // One lot is worth some hundreds of dollars at least.
    lotSize: (level) => 10 ** Math.max(0, 3 - Math.floor(Math.log10(level))),
    orderSize: [0.01, 50],
    margin: [[-1, 0.5]],
    swapMarkUp: 2.5,
    isSwapInPerCent: true,
    tripleSwapDay: 'Friday',
  },
  share,
  fund: {
    ...share,
    type: 'ETF',
    volatility: 0.17,
    mood: 0.8,
    spread: 0.0002,
    commission: { type: ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_CONTRACT, value: 0.02 },
  },
  bond: { ...commodity, type: 'BOND', volatility: 0.06, spread: 0.0002, margin: [[-1, 0.2]] },
  grain: { ...commodity, digits: () => 2, priceIncrement: 0.25, pointsPerPip: 4 },
  commodityForward: { ...commodity, type: 'FORWARD', spread: 0.0008, pace: 800 },
  indexForward: { ...index, type: 'FORWARD', spread: 0.0004, pace: 800, isSwapInPerCent: false },
} satisfies Record<string, Kind>;

export type KindName = keyof typeof kinds;
