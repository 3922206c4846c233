import type { MobileSymbolCategory } from './MobileSymbolCategory';

/** The titles of each category's sub-category filters, in the order in which they are shown. */
export const MarketFilters: Readonly<Partial<Record<MobileSymbolCategory, readonly string[]>>> = {
  All: [
    'All',
    'Forex',
    'Crypto',
    'Indices',
    'Commodities',
    'Currency indices',
    'Shares',
    'ETFs',
    'Bonds',
    'Forwards',
  ],
  Forex: ['All', 'Majors', 'Minors', 'Crosses', 'Exotics', 'NDFs'],
  Indices: ['All', 'Major', 'Minor'],
  Commodities: ['All', 'Gold', 'Silver', 'Energy', 'Other Metals', 'Soft Commodities'],
  Shares: ['All', '24h Trading', 'US', 'UK', 'HK', 'EU', 'AU', 'FR', 'DE', 'CH'],
  Forwards: ['All', 'Commodities', 'Indices'],
  Crypto: [],
  'Currency indices': [],
  'For you': [],
  ETFs: [],
  Bonds: [],
};
