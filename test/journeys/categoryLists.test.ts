import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchBrowser, startApp } from '../startApp.ts';

let browser: Browser;
beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser.close());

it('a list that is named after a choice in Discover goes with the account that has made it', async () => {
  const { page, close } = await startApp(browser, { user: 'ann' });
  await page.getByTestId('discoverScreen.popular.filters.Equity').click();
  await page.getByTestId('discoverScreen.popular.title').click();
  const title = page.getByText('Popular in category: Shares');
  await title.waitFor();
  await page.getByRole('tab', { name: 'Portfolio' }).click();
  await page.getByRole('button', { name: 'Profile' }).click();
  await page.getByTestId('profileMenuScreen.account.actions.manageAccounts').click();
  await page.getByRole('button', { name: 'Switch' }).first().click();
  await page.getByTestId(/confirmActivation\.modal\.primary\.button$/).click();
  await page.getByText('is now your active account').waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: 'Discover' }).click();
  await page.getByTestId('discoverScreen.feed').waitFor();
  expect(await title.count()).toBe(0);
  await close();
});
