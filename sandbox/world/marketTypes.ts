/*
 * Matches the market types that a query names with the category in an instrument's terms, in both
 * directions, where 'All' fits every category.
 */
import type { Instrument } from './Instrument.ts';

/** The market categories behind the names that the rankings have for them. */
const CATEGORIES: Record<string, string> = {
  FX: 'Forex',
  Commodity: 'Commodities',
  EquityIndex: 'Indices',
  Equity: 'Shares',
  Futures: 'Forwards',
  CryptoCurrency: 'Crypto',
};
const ALL = 'All';

/**
 * Only own keys count, so 'toString' is no market type.
 */
export const isMarketType = (type: string): boolean => type === ALL || Object.hasOwn(CATEGORIES, type);

export const isOfMarket = ({ terms }: Instrument, types: readonly string[]): boolean =>
  types.some((type) => type === ALL || CATEGORIES[type] === terms.category);

export const getMarketType = ({ terms }: Instrument): string =>
  Object.keys(CATEGORIES).find((type) => CATEGORIES[type] === terms.category) ?? 'Other';
