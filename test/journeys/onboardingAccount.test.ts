import type { Browser, Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchBrowser, startApp } from '../startApp.ts';

let browser: Browser;
beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser.close());

const IDS = 'sca.onboarding.createTradingAccount';
const PREFERENCES = 'api/verification/preferences';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const openApplication = (page: Page) => press(page, 'Complete application');
const getButton = (page: Page) => page.getByTestId(`${IDS}.continueButton`);

/** As an impatient finger does it, before anything is drawn again. */
const pressTwice = async (control: Locator) => {
  await control.click({ trial: true });
  await control.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
};

const countRequests = (page: Page, method: string, path: string) => {
  let count = 0;
  page.on('request', (request) => {
    if (request.method() === method && request.url().endsWith(path)) count += 1;
  });
  return () => count;
};

/** Hugo has answered everything else, and has no account yet. */
const startApplication = async (quiz: 'verified' | 'pending' = 'verified') => {
  const app = await startApp(browser, { opensAccount: true, user: 'hugo', path: '/home' });
  const parts = { tradingExperience: 'verified', quiz, legal: 'verified', id: 'verified' } as const;
  await app.changePerson('hugo', { parts });
  await openApplication(app.page);
  return app;
};

it('the account gets the type and currency that are on screen, once', async () => {
  const { page, readPerson, setFaults, close } = await startApplication();
  const countPreferences = countRequests(page, 'PUT', PREFERENCES);
  const currency = page.getByTestId(`${IDS}.currency.input`);
  const choose = async (name: string) => {
    await currency.press('Enter');
    await page.getByRole('dialog').getByRole('radio', { name }).press('Enter');
  };
  await choose('AUD');
  await currency.getByText('AUD').waitFor();

  // The other type is not kept in Australian dollars.
  await page.getByTestId(`${IDS}.accountType.accountTypeItem.Ambrel`).focus();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await currency.getByText('Select trading currency').waitFor();
  expect(await getButton(page).isDisabled()).toBe(true);
  await choose('GBP');

  // What has been chosen outlives a reload and a failure.
  await page.reload();
  await openApplication(page);
  await currency.getByText('GBP').waitFor();
  const lostReply = { [PREFERENCES]: { lostReply: '502', times: 1 } };
  await setFaults({ services: lostReply });
  await pressTwice(getButton(page));
  await page.getByText('Something went wrong on our end').waitFor();
  await getButton(page).click();
  await page.getByText('We’re verifying your identity').waitFor();
  expect(countPreferences()).toBe(1);
  const { accounts } = await readPerson('hugo');
  expect(accounts).toMatchObject([
    { accountType: 'Kestrin', currency: 'GBP', leverage: '200', isTemporary: true },
  ]);

  await press(page, 'Create demo account');
  await getButton(page).click();
  await page.getByText('$50,000.00').first().waitFor();
  await close();
});

it('who would rather begin with a demo account lands on Home with it, and can apply for a live one later', async () => {
  const { page, readPerson, setFaults, close } = await startApplication('pending');
  const countDemos = countRequests(page, 'POST', 'api/accounts/demo');
  const json = {
    code: 403,
    id: 'page_quiz.user_blocked',
    data: { blockedUntil: '2026-03-20T09:00:00Z', result: 'block', failedCount: 2 },
  };
  await page.route('**/api/quiz/questions', (route) => route.fulfill({ status: 403, json }));
  await page.reload();
  await openApplication(page);
  await press(page, 'Continue with Demo');
  await getButton(page).waitFor();
  expect(await page.getByTestId(`${IDS}.currency.input`).count()).toBe(0);
  // The way back leads to the application, and not here again.
  await page.getByTestId('onboarding.header.leftIcon').click();
  await press(page, 'Continue with Demo');
  await page.getByTestId(`${IDS}.accountType.accountTypeItem.Kestrin`).click();
  await setFaults({ services: { 'api/accounts/demo': { method: 'POST', lostReply: '502', times: 1 } } });
  await pressTwice(getButton(page));
  await page.getByText('Something went wrong on our end').waitFor();
  await pressTwice(getButton(page));
  await page.getByText('$50,000.00').first().waitFor();
  expect([countDemos(), (await readPerson('hugo')).accounts]).toMatchObject([
    1,
    [{ accountType: 'Kestrin', currency: 'USD', leverage: '200' }],
  ]);
  await close();
});
