/*
 * Follows a page that stays open while its server moves on to another build or goes out of reach.
 * `open` loads the app, waits until the scripts fetched ahead have come, and hands out `change`,
 * which decides how later requests for the start page and the scripts are answered. Whatever works
 * after the change was therefore loaded before it. Journeys that end in a reload change back to
 * "same" first, since the newer start page used here contains no app.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { DevelopmentFlags } from '../../environments/buildEnvironment.ts';
import { startApp } from '../startApp.ts';

const NEWER_PAGE = { contentType: 'text/html', body: '<link rel="preload" as="script" href="/newer.js">' };

/**
 * Only visible matches count, since a locator that finds a second, hidden button could not be
 * pressed.
 */
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const get = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });

const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();

/** The page is open, and all that it fetches ahead is there. Then `server` changes. */
const open = async (path: string, flags: DevelopmentFlags = 'newest') => {
  const fetched: string[] = [];
  // Read anew at each request, so `change` takes effect at once without another route.
  let server: 'same' | 'updated' | 'out of reach' = 'same';
  const app = await startApp({
    path,
    user: 'ann',
    world: { flags },
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
    prepare: (page) =>
      page.route(
        ({ pathname }) => pathname === '/' || pathname.startsWith('/js/'),
        (route) => {
          // With "updated" the start page names another script and everything under /js/ is a 404,
          // as after a deployment. With "out of reach" the request fails without any status.
          const { pathname } = new URL(route.request().url());
          fetched.push(pathname);
          if (server === 'same') return route.continue();
          if (server === 'out of reach') return route.abort();
          return route.fulfill(pathname === '/' ? NEWER_PAGE : { status: 404 });
        },
      ),
  });
  // The last of them.
  await expect
    .poll(() => fetched.some((script) => script.includes('ChartToolBarSettings')), { timeout: 30_000 })
    .toBe(true);
  // `fetched` records requests and not their replies. The quiet network shows that the last script
  // has also arrived before the server may change.
  await app.page.waitForLoadState('networkidle');
  const change = (next: typeof server) => {
    server = next;
  };
  return { ...app, change };
};

it('a page that is older than its server says so in place of what is gone, and leads back or to the newer one', async () => {
  const { page, change, ...app } = await open('/instrument/EURUSD');
  change('updated');
  // The code behind this button was not fetched ahead, so the notice takes its place.
  await get(page, 'chart.options.expand.button').click();
  await page.getByText('Update available').waitFor();
  await button(page, 'Go back').click();
  await openTab(page, 'Info');
  await page.getByText('Update available').waitFor();
  await openTab(page, 'News');
  await page.getByText('Update available').waitFor();
  // The notice stands where the missing part would be and does not cover the app.
  expect(await page.getByRole('dialog').count()).toBe(0);

  change('same');
  await Promise.all([page.waitForEvent('load'), button(page, 'Refresh').click()]);
  await get(page, 'chart.options.expand.button').waitFor();
  await app.close();
});

it('a page that is older than its server has what it takes to close trades and to leave', async () => {
  // Runs with the flags of production instead of the newest ones. Closing and leaving may not need
  // any script that is still to be fetched.
  const { page, change, ...app } = await open('/home', 'production');
  change('updated');
  await page.getByRole('tab', { name: /^Portfolio/ }).click();
  await page.getByRole('button', { name: /^Close (all )?positions$/ }).click();
  await page.getByText('P&L subject to fees').waitFor();
  await page.keyboard.press('Escape');
  await openTab(page, 'Home');
  await button(page, 'Open profile menu').click();
  await button(page, 'Log out').waitFor();
  await app.close();
});

it('a page that is older than its server offers the newer one for a part that is gone, and logs out', async () => {
  const { page, change, ...app } = await open('/home');
  change('updated');
  await openTab(page, 'Discover');
  await button(page, 'Account summary').click();
  await page.getByRole('dialog', { name: 'Account summary' }).waitFor();
  await page.keyboard.press('Escape');
  const offer = page.getByRole('dialog', { name: 'Update available' });
  // The wheel acts on what lies under the mouse, so the mouse is first moved over the list.
  // Scrolling then reaches a part whose code is gone.
  await page.getByText('Most traded').hover();
  await page.mouse.wheel(0, 5000);
  await offer.getByRole('button', { name: 'Maybe later' }).click();
  await offer.waitFor({ state: 'detached' });

  // Goes to the profile without loading the page, which would bring the newer start page.
  // `pushState` fires no event itself, so `popstate` is sent for the router.
  await page.evaluate(() => {
    history.pushState(null, '', '/profile');
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await get(page, 'profileMenuScreen.logOut').click();
  const confirm = get(page, 'profileMenuScreen.logOutDialog.logOutButton');
  await confirm.waitFor();
  // Logging out loads the page, which has to be the real one again.
  change('same');
  await page.waitForTimeout(600);
  await Promise.all([page.waitForEvent('load'), confirm.click()]);
  await button(page, 'Log in').first().waitFor();
  await app.close();
});

it('without a line, what is not there yet is a failed load, and comes by itself', async () => {
  const { page, change, ...app } = await open('/instrument/EURUSD');
  change('out of reach');
  await openTab(page, 'Info');
  // The line is still cut, so the new attempt fails too, and this must not be taken for an update.
  await button(page, 'Try again').click();
  await page.getByText('Something went wrong').waitFor();
  expect(await page.getByText('Update available').count()).toBe(0);
  // Nothing is pressed after this: the tab has to recover by itself.
  change('same');
  await page.getByTestId('instrumentScreen.infoTab.container').waitFor();
  await app.close();
});
