/** The app's own market categories, in the order in which they are listed. */
export const MobileSymbolCategory = {
  All: 'All',
  Watchlist: 'Fav Watchlist',
  ForYou: 'For you',
  Forex: 'Forex',
  Crypto: 'Crypto',
  Indices: 'Indices',
  Commodities: 'Commodities',
  CurrencyIndices: 'Currency indices',
  Shares: 'Shares',
  ETFs: 'ETFs',
  Bonds: 'Bonds',
  Forwards: 'Forwards',
} as const;

export type MobileSymbolCategory = (typeof MobileSymbolCategory)[keyof typeof MobileSymbolCategory];
