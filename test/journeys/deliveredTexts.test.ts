/*
 * Answers the app's request for English texts with a small set of its own and checks that these
 * take the place of the built-in ones. The first test opens a screen with the built-in texts and
 * then switches a flag off while the screen stays open. The second looks for a single delivered
 * text inside an account application.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const DELIVERED = {
  discoverScreen: { whatsMoving: { title: 'On the move', filters: { topRiser: 'Climbers' } } },
  economicCalendar: {
    title: 'Events',
    dayHeader: { today: 'This day' },
    eventCard: { forecast: 'Expected' },
  },
  profileMenuScreen: { insights: { title: 'Know more' } },
  sca: {
    onboarding: {
      setupAccount: { zelvarinPro: { requirements: { intro: 'Read the new terms' } } },
    },
  },
};

const deliver = (page: Page) =>
  page.route(/\/translations\/.+\/en\?/, (route) => route.fulfill({ json: DELIVERED }));

it.each([
  ['/discover', ['What’s moving', 'Top risers'], ['On the move', 'Climbers']],
  ['/calendar', ['Economic calendar', 'Today', 'Forecast'], ['Events', 'This day', 'Expected']],
  ['/profile', ['Insights'], ['Know more']],
])('an open %s changes to the delivered texts once they count', async (path, builtIn, delivered) => {
  const { page, sandboxRequest, close } = await startApp({
    path,
    user: 'ann',
    flags: { PREFER_BUNDLED_TRANSLATIONS_2026_09: true },
    prepare: deliver,
  });
  // Without exact, a search for "Today" would also find longer texts that contain the word.
  const find = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).first();
  // Shows that the screen began with the built-in texts, so that what follows is a change on an
  // open page.
  for (const text of builtIn) await find(text).waitFor();
  await sandboxRequest('POST', '/flags', { PREFER_BUNDLED_TRANSLATIONS_2026_09: false });
  for (const text of delivered) await find(text).waitFor();
  // count does not wait, so it has to come after the delivered texts have shown up.
  for (const text of builtIn) expect(await find(text).count()).toBe(0);
  await close();
});

it('what a professional client gives up can be worded anew', async () => {
  const { page, changePerson, close } = await startApp({
    opensAccount: true,
    user: 'hugo',
    path: '/home',
    prepare: deliver,
  });
  await changePerson('hugo', { parts: { employmentAndIncome: 'pending' } });
  await page.getByRole('button', { name: 'Complete application' }).click();
  await page.getByTestId('account-type-Zelvarin Pro').click();
  await page.getByRole('dialog').getByText('Read the new terms').waitFor();
  await close();
});
