/** The instruments in Discover's feed, each with its live price. */
export const MARKET_CARD = /^discoverScreen\.\w+\.card\./;

/** The same for a page that is asked directly, also for the page that a start is measured against. */
export const MARKET_CARD_SELECTOR = '[data-testid*=".card."]';

/** One certain instrument in the feed, whatever the day's rankings are. */
export const getMarketTile = (name: string): string => `discoverScreen.heatmap.tile.${name}`;
