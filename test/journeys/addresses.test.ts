/*
 * Checks that the address and the screen agree, whether the visitor clicks, goes back or forward,
 * reloads or types an address. `SCREENS` ties each path to one element that shows its screen, and
 * `expectAt` waits for that element before it compares the address. Tests click some of the same
 * elements to move on, so an entry must name something that suits both uses.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { logIn } from '../logIn.ts';
import { startApp } from '../startApp.ts';

const flags = { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false };

const SCREENS = {
  '/': (page: Page) => page.getByRole('button', { name: 'Skip for now' }),
  '/login': (page: Page) => page.getByTestId('loginScreen.continueButton'),
  '/home': (page: Page) => page.getByTestId('homeScreen.appBar.searchInput'),
  '/discover': (page: Page) => page.getByTestId('discoverScreen.searchInput'),
  '/discover/search': (page: Page) => page.getByTestId('searchScreen.input'),
  '/calendar': (page: Page) => page.getByTestId('economicCalendar.header.back'),
  '/profile': (page: Page) => page.getByTestId('profileMenuScreen.screen'),
  '/accounts': (page: Page) => page.getByRole('tab', { name: 'Demo' }),
};

/** The screen shows, and the address is its own and nothing more. */
const expectAt = async (page: Page, path: keyof typeof SCREENS) => {
  await SCREENS[path](page).waitFor();
  // Only scheme and host are cut off, so a leftover query such as `?x=1` stays in the text and
  // fails the comparison. It is polled because the address may change a little later than the
  // screen.
  await expect.poll(() => page.url().replace(/^http:\/\/[^/]+/, ''), { timeout: 10_000 }).toBe(path);
};

it.each([
  ['the newer profile menu', true],
  ['the drawer', false],
])('the address follows the screen through back, forward and reload, with %s', async (_, isRedesigned) => {
  const { page, close } = await startApp({
    path: '/',
    flags: { PROFILE_MENU_REDESIGN_2026_07: isRedesigned },
  });
  // Skipping the landing screen leads to Discover, and its search field opens the search. These
  // two clicks build the history that the steps below walk through.
  await SCREENS['/'](page).click();
  await SCREENS['/discover'](page).click();
  await expectAt(page, '/discover/search');
  await page.goBack();
  await expectAt(page, '/discover');
  await page.goForward();
  await expectAt(page, '/discover/search');
  await page.reload();
  await expectAt(page, '/discover/search');
  await page.getByTestId('searchScreen.backButton').click();
  await expectAt(page, '/discover');
  await close();
});

it('the economic calendar opens again after a reload, from one of its events too', async () => {
  const { page, close } = await startApp();
  await page.getByTestId('discoverScreen.economicCalendarButton').click();
  await expectAt(page, '/calendar');
  await page.getByTestId('economicCalendar.eventCard.container').first().click();
  await page.getByTestId('economicCalendar.eventDetails.description').waitFor();
  // The reload happens with an event's details open, yet the address is that of the calendar, so
  // the calendar itself is what must come back.
  await page.reload();
  await expectAt(page, '/calendar');
  await SCREENS['/calendar'](page).click();
  await expectAt(page, '/discover');
  await close();
});

it('an address that is unknown, or not for this visitor, leads to where the app begins', async () => {
  const { page, address, close } = await startApp({ path: '/accounts', flags });
  await expectAt(page, '/');
  // The first part is a percent sequence cut short, on which `decodeURIComponent` throws. The
  // second is a name that plain objects inherit, so a careless lookup by path would find
  // something.
  await page.goto(`${address}/%E0%A4%A/__proto__?screen=Login`);
  await expectAt(page, '/');

  await page.getByRole('button', { name: 'Log in' }).click();
  await expectAt(page, '/login');
  await page.reload();
  await logIn(page, 'ann');
  await expectAt(page, '/home');
  // The history still holds the landing screen.
  await page.goBack();
  await expectAt(page, '/home');

  // A client who is logged in gets no login screen, while the accounts address that led the guest
  // to the landing screen now opens.
  await page.goto(`${address}/login`);
  await expectAt(page, '/home');
  await page.goto(`${address}/accounts`);
  await expectAt(page, '/accounts');
  await close();
});
