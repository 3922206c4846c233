import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { MARKET_CARD } from '../../test/marketCards.ts';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { buildWeb } from '../buildWeb.ts';
import { measureIdle, readMegabytes } from './measureIdle.ts';
import { median } from './median.ts';

const ROW = '[data-testid^="searchScreen.symbolList.symbolRow."]';
const QUERIES = ['gold', 'eur usd', 'apple', 'us5'];
const OPENINGS = 5;

const openMarkets = async () => {
  await buildWeb();
  const browser = await launchBrowser();
  // The markets are open then, so every row moves.
  const shift = TEST_MOMENT - Date.now();
  const app = await startApp({ browser, world: { instruments: 5000, now: () => Date.now() + shift } });
  await app.page.getByTestId(MARKET_CARD).first().waitFor();
  const close = async () => {
    await app.close();
    await browser.close();
  };
  return { ...app, close };
};

/** From the next event of a kind until the frame that shows other rows has been drawn, in milliseconds. */
const timeToRows = async (
  page: Page,
  event: string,
  act: () => Promise<void>,
): Promise<number | undefined> => {
  const measuring = await page.evaluateHandle(
    ([type, row]) => {
      const names = () =>
        [...document.querySelectorAll(row!)].map((node) => node.getAttribute('data-testid')).join();
      const before = names();
      const time = new Promise<number | undefined>((resolve) => {
        const measure = () => {
          const startedAt = performance.now();
          const observer = new MutationObserver(() => {
            if (names() === before) return;
            observer.disconnect();
            // Asking for a size makes the browser lay the rows out, which is the rest of the frame's work.
            document.body.getBoundingClientRect();
            resolve(performance.now() - startedAt);
          });
          observer.observe(document.body, { subtree: true, childList: true, attributes: true });
          // Not every letter changes the first rows.
          setTimeout(() => resolve(undefined), 1000);
        };
        window.addEventListener(type!, measure, { capture: true, once: true });
      });
      return { time };
    },
    [event, ROW],
  );
  await act();
  return measuring.evaluate(({ time }) => time);
};

const openSearch = (page: Page) =>
  timeToRows(page, 'click', () => page.getByTestId('discoverScreen.searchInput').click());

/** Among 5,000 instruments: how long the list takes to its first rows, and the search to answer a key. */
export const measureSearch = async () => {
  const { page, close } = await openMarkets();
  // As long as a person looks at the first screen.
  await wait(4000);
  const openings: number[] = [];
  for (let round = 0; round < OPENINGS; round += 1) {
    if (round > 0) {
      await page.goBack();
      await page.locator(ROW).first().waitFor({ state: 'detached' });
      await wait(500);
    }
    openings.push((await openSearch(page)) ?? Number.POSITIVE_INFINITY);
    await wait(500);
  }
  const field = page.getByTestId('searchScreen.input');
  const keys: number[] = [];
  for (const query of QUERIES) {
    await field.fill('');
    for (const letter of query) {
      await wait(200);
      const time = await timeToRows(page, 'keydown', () => page.keyboard.type(letter));
      if (time !== undefined) keys.push(time);
    }
  }
  await close();
  if (keys.length < QUERIES.length) throw new Error('The search does not answer');
  return {
    firstOpening: openings[0]!,
    laterOpening: median(openings.slice(1)),
    key: median(keys),
    slowestKey: Math.max(...keys),
  };
};

/** The search's list while 500 prices a second come in: how idle the page is, and its memory after some minutes. */
export const measureWildMarket = async (minutes: readonly number[]) => {
  const { page, close, setFaults } = await openMarkets();
  await openSearch(page);
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable');
  await setFaults({ pricesPerSecond: 500 });
  const startedAt = Date.now();
  await wait(2000);

  const idlePercent = await measureIdle(page.locator(ROW));

  const megabytes: number[] = [];
  for (const minute of minutes) {
    await wait(startedAt + minute * 60_000 - Date.now());
    megabytes.push(await readMegabytes(browser));
  }
  await close();
  return { idlePercent, megabytes };
};
