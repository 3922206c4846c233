import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchBrowser, startApp } from '../startApp.ts';

let browser: Browser;
beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser.close());

const DELIVERED = {
  discoverScreen: { whatsMoving: { title: 'On the move', filters: { topRiser: 'Climbers' } } },
  economicCalendar: {
    title: 'Events',
    dayHeader: { today: 'This day' },
    eventCard: { forecast: 'Expected' },
  },
  profileMenuScreen: { insights: { title: 'Know more' } },
};

it.each([
  ['/discover', ['What’s moving', 'Top risers'], ['On the move', 'Climbers']],
  ['/calendar', ['Economic calendar', 'Today', 'Forecast'], ['Events', 'This day', 'Expected']],
  ['/profile', ['Insights'], ['Know more']],
])('an open %s changes to the delivered texts once they count', async (path, builtIn, delivered) => {
  const { page, sandboxRequest, close } = await startApp(browser, {
    path,
    user: 'ann',
    flags: { PREFER_BUNDLED_TRANSLATIONS_2026_09: true },
    prepare: (page) => page.route(/\/translations\/.+\/en\?/, (route) => route.fulfill({ json: DELIVERED })),
  });
  const find = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).first();
  for (const text of builtIn) await find(text).waitFor();
  await sandboxRequest('POST', '/flags', { PREFER_BUNDLED_TRANSLATIONS_2026_09: false });
  for (const text of delivered) await find(text).waitFor();
  for (const text of builtIn) expect(await find(text).count()).toBe(0);
  await close();
});
