/*
 * Checks that a tab left open overnight catches up with a newly opened one, for each path in
 * SCREENS. The sandbox's clock and the browser's go forward together by eleven hours while the old
 * tab is hidden; once it is visible again, its first rows must soon equal those of the new tab.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { shiftDate } from '../shiftDate.ts';
import { startApp } from '../startApp.ts';

const EVENING = Date.parse('2026-03-11T20:30:00Z');
const NIGHT_MS = 11 * 3_600_000;
const IN_SIGHT = 3;

const setVisibility = (page: Page, visibility: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    // An own property hides the getter that document inherits. It must be configurable, or the
    // second call could not define it again.
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, visibility);

const SCREENS = {
  '/markets/Forex': /^categorySymbolsList\.symbolRow\.rowView$/,
  '/discover': /^discoverScreen\.(trending|whatsMoving)\.card\./,
};

it.each(Object.entries(SCREENS))(
  'in the morning, %s of the evening before soon shows what a new tab shows',
  async (path, rows) => {
    // The world's now reads this variable at each call, so adding NIGHT_MS later moves it from
    // 20:30 to 07:30 UTC.
    let shift = EVENING - Date.now();
    const { page, address, holdPrices, close } = await startApp({
      path,
      world: { now: () => Date.now() + shift },
      // A list keeps the order in which it was first seen, whether or not the ranking had come by then.
      faults: { services: { relevant_symbols: { status: 503 } } },
    });
    // The tabs are read at different moments, and moving prices could keep them from ever being
    // equal.
    await holdPrices();
    const read = async (tab: Page) => (await tab.getByTestId(rows).allInnerTexts()).slice(0, IN_SIGHT);
    const isWhole = (texts: string[]) =>
      texts.length === IN_SIGHT && texts.every((text) => text.includes('%'));
    await expect.poll(async () => isWhole(await read(page)), { timeout: 15_000 }).toBe(true);
    const evening = await read(page);

    await setVisibility(page, 'hidden');
    shift += NIGHT_MS;
    await page.evaluate(shiftDate, NIGHT_MS);
    await setVisibility(page, 'visible');

    // Runs before the scripts of pages opened from now on, so the new tab starts in the morning.
    await page.context().addInitScript(shiftDate, NIGHT_MS);
    const tab = await page.context().newPage();
    await tab.goto(`${address}${path}`);
    await expect.poll(async () => isWhole(await read(tab)), { timeout: 15_000 }).toBe(true);
    const morning = await read(tab);
    // If nothing had changed overnight, a tab that never refreshed would pass the next check.
    expect(morning).not.toEqual(evening);
    await expect.poll(() => read(page), { timeout: 5000 }).toEqual(morning);
    await close();
  },
);
