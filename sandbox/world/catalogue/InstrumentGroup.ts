import type { HoursName } from './hours.ts';
import type { KindName } from './kinds.ts';

type Group = {
  /** The market category in which the app shows it. */
  category: string;
  /** As the connector's tree spells it. */
  subCategory: string;
  kind: KindName;
  hours: HoursName;
};

/** Instruments that give the price of one asset in another. */
export type PairGroup = Group & {
  /** "EUR/USD GBP/USD" */
  pairs: string;
  /** Tells them from the same pairs at other hours. */
  suffix?: { name: string; description: string };
};

export type Listing = readonly [name: string, description: string, level: number, aliases?: string];

/** Instruments with a price of their own. */
export type ListingGroup = Group & {
  currency: string;
  volatility?: number;
  listings: readonly Listing[];
  /** The instruments whose changes these share, by their names and hours. */
  like?: { path: (name: string) => string; hours: HoursName };
};

export type InstrumentGroup = PairGroup | ListingGroup;
