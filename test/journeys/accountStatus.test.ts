/*
 * Walks people at different stages of opening an account through the steps that the home screen
 * offers them. `finishPage` does the part outside the app: it presses a button, completes the
 * client area page that pops up, and returns to a home screen that should now offer the next step.
 * The users passed to `startApp` decide where each walk begins, and `OLDER` runs the last one with
 * the former widgets.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { pressLast } from '../pressLast.ts';
import { startApp } from '../startApp.ts';

const flags = { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false };
const OLDER = {
  ...flags,
  HOME_ACCOUNT_STATUS_WIDGET_2026_03: false,
  HOME_ACCOUNT_SUMMARY_WIDGET_2026_03: false,
  HOME_SCREEN_REDESIGN_2026_04: false,
};

/**
 * Playwright matches a name given as a string anywhere in the button's name, whatever the case.
 */
const getButton = (page: Page, name: string) => page.getByRole('button', { name });
const openTab = (page: Page, tab: string) => page.getByTestId(`bottomNavigation.buttons.${tab}`).click();

/** Presses twice, and fills in the one page that opens. */
const finishPage = async (page: Page, button: string, path: string, fields: Record<string, string> = {}) => {
  // Listening starts before the press, or a popup that opens at once would be missed.
  const opening = page.waitForEvent('popup');
  await getButton(page, button).dblclick();
  const popup = await opening;
  await popup.getByRole('heading', { name: `Client area: ${path}` }).waitFor();
  // The app and one popup: the second press must not open another. A later call counts again, so
  // it relies on the earlier popup having closed.
  expect(page.context().pages()).toHaveLength(2);
  for (const [label, value] of Object.entries(fields)) await popup.getByLabel(label).fill(value);
  await pressLast(popup, 'Finish');
};

it('a guest signs up', async () => {
  const { page, close } = await startApp({ flags });
  await openTab(page, 'home');
  await finishPage(page, 'Sign up or log in', '/register', {
    'E-mail': 'new@sandbox.test',
    Password: 'sandbox',
  });
  await page.getByTestId('loginScreen.emailInput.input').waitFor();
  await close();
});

it('an applicant is led from step to step, until it is the broker’s turn', async () => {
  const { page, close } = await startApp({ path: '/', user: 'kim', flags });
  await finishPage(page, 'Start now', '/verification');
  await finishPage(page, 'Complete verification', '/verification');
  await page.getByText("We're reviewing your application").waitFor();
  await getButton(page, 'Explore markets').first().click();
  await page.getByRole('heading', { name: 'Discover' }).waitFor();
  await close();
});

it('a demo trader opens a live account, funds it, and does not want to be told to trade', async () => {
  const { page, close } = await startApp({ path: '/', user: 'dora', flags });
  await finishPage(page, 'Open live account', '/verification');
  await finishPage(page, 'Add funds', '/wallet/deposit/account', { Amount: '250' });
  await page.getByText('A deposit to account 6000 shows there once it has arrived').waitFor();
  const button = getButton(page, 'Start trading');
  await button.waitFor();
  await page.getByTestId('homeScreen.accountStatusWidget.dismissButton').click();
  await button.waitFor({ state: 'detached' });
  // Leaving the tab and coming back shows that the dismissal lasts beyond the screen on which it
  // was made.
  await openTab(page, 'discover');
  await openTab(page, 'home');
  // The deposit on display proves that the home screen is drawn again. Without this wait the count
  // could be 0 merely because nothing is there yet.
  await page.getByText('$250.00').first().waitFor();
  expect(await button.count()).toBe(0);
  await close();
});

it('the older banner leads an applicant to a demo account, whose figures open the portfolio', async () => {
  const { page, close } = await startApp({ path: '/', user: 'tess', flags: OLDER });
  await finishPage(page, 'Complete application', '/my-profile');
  await finishPage(page, 'Open demo account', '/accounts/demo');
  await page.getByTestId('homeScreen.accountSummary.value.balance').getByText('$50,000.00').waitFor();
  // Read after the new balance has appeared, when the banner has no further step to offer.
  expect(await page.getByTestId('homeScreen.contextualBanner.card.name').count()).toBe(0);
  await page.getByTestId('homeScreen.accountSummary.container').click();
  await page.getByRole('heading', { name: 'Portfolio' }).waitFor();
  await close();
});
