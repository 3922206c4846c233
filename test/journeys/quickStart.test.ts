import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchBrowser, startApp } from '../startApp.ts';
import { watchFirstPrice } from '../watchFirstPrice.ts';

/** With Brotli. What does not fit belongs behind a dynamic import. */
const MOST_SCRIPT_BYTES = 520_000;

let browser: Browser;
beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser.close());

/** On a busy machine, what is fetched ahead after some seconds could come before the first price. */
const dropLongTimers = (page: Page) =>
  page.addInitScript(`{
    const set = setTimeout;
    window.setTimeout = (run, ms, ...rest) => (ms >= 3000 ? 0 : set(run, ms, ...rest));
  }`);

it('the scripts that the first price needs stay within their budget', async () => {
  let watching!: Awaited<ReturnType<typeof watchFirstPrice>>;
  const app = await startApp(browser, {
    prepare: async (page) => {
      await dropLongTimers(page);
      watching = await watchFirstPrice(page);
    },
  });
  const { scriptBytes } = await watching.firstPrice;
  expect(scriptBytes).toBeGreaterThan(0);
  expect(scriptBytes).toBeLessThanOrEqual(MOST_SCRIPT_BYTES);
  await app.close();
});
