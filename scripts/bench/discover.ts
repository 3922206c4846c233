import { setTimeout as wait } from 'node:timers/promises';
import { MARKET_CARD } from '../../test/marketCards.ts';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { buildWeb } from '../buildWeb.ts';
import { measureIdle } from './measureIdle.ts';
import { fling, measureLongestFrame } from './scrolling.ts';

const PRICES_PER_SECOND = 100;
/** High enough for all sections at once. */
const WHOLE_FEED = { width: 390, height: 2300 };
const PHONE = { width: 390, height: 844 };

/**
 * Discover's feed while 100 prices a second come in: how idle the page is with all sections in sight, and its longest
 * frame while a finger goes through them on a phone.
 */
export const measureDiscover = async () => {
  await buildWeb();
  const browser = await launchBrowser();
  // The markets are open then, so every card moves.
  const shift = TEST_MOMENT - Date.now();
  const { page, setFaults, close } = await startApp({
    browser,
    user: 'ann',
    device: { viewport: WHOLE_FEED },
    world: { instruments: 600, now: () => Date.now() + shift },
  });
  const cards = page.getByTestId(MARKET_CARD);
  await cards.first().getByText('%').waitFor();
  await setFaults({ pricesPerSecond: PRICES_PER_SECOND });
  await wait(4000);
  const idlePercent = await measureIdle(cards);

  await page.setViewportSize(PHONE);
  await page.reload();
  await cards.first().getByText('%').waitFor();
  await wait(4000);
  const longestFrame = await measureLongestFrame(page.getByTestId('discoverScreen.feed'), fling);
  await close();
  await browser.close();
  return { idlePercent, longestFrame };
};
