import { setTimeout as wait } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';

/** The instruments in Discover's feed, each with its live price. */
export const MARKET_CARD = /^discoverScreen\.\w+\.card\./;

/** The same for a page that is asked directly, also for the page that a start is measured against. */
export const MARKET_CARD_SELECTOR = '[data-testid*=".card."]';

/** One certain instrument in the feed, whatever the day's rankings are. Its section is there once it is in sight. */
export const findMarketTile = async (page: Page, name: string): Promise<Locator> => {
  const feed = page.getByTestId('discoverScreen.feed');
  const tile = feed.getByTestId(`discoverScreen.heatmap.tile.${name}`);
  while ((await tile.count()) === 0) {
    await feed.evaluate((view) => view.scrollBy(0, 100));
    await wait(100);
  }
  return tile;
};
