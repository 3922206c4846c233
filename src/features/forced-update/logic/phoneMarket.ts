import type { MarketLinks } from './AppDataProvider';

/** The store that updates the app on this kind of phone. */
export const phoneMarket: keyof MarketLinks = 'googlePlay';
