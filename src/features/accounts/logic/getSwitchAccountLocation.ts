const LOCATIONS = new Map<string | undefined, string>([
  ['Home - Main', 'Home - Switch Account'],
  ['Discover', 'Discover - Switch Account'],
  ['Discover - Search', 'Search - Switch Account'],
  ['Watchlist - My Watchlists', 'My Watchlists - Switch Account'],
  ['Watchlist - Public Watchlists', 'Public Watchlists - Switch Account'],
  ['Portfolio', 'Portfolio - Switch Trading Account'],
  ['Home Screen - Equity Card', 'Home Screen - Equity Card - Switch Trading Account'],
]);

/** What analytics calls the list of accounts, after the screen that opened it. */
export const getSwitchAccountLocation = (openedFrom: string | undefined): string =>
  LOCATIONS.get(openedFrom) ?? 'Profile Drawer - Switch Account';
