import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchBrowser, startApp } from '../startApp.ts';

let browser: Browser;
beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser.close());

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const waitFor = (page: Page, heading: string) => page.getByRole('heading', { name: heading }).waitFor();
const resume = (page: Page) => page.getByTestId('homeScreen.accountStatusWidget.ctaButton').click();

/** Opens a page of the client area, or whatever the button leads to. */
const openPage = async (page: Page, button: string) => {
  const opening = page.waitForEvent('popup');
  await press(page, button);
  return opening;
};

it('ida reads what she agrees to, agrees once, and shows her passport', async () => {
  const { page, changePerson, readPerson, setFaults, close } = await startApp(browser, {
    opensAccount: true,
    user: 'ida',
    path: '/home',
  });
  await changePerson('ida', { parts: { legal: 'pending' } });
  const sent: unknown[] = [];
  page.on('request', (request) => {
    if (request.method() === 'PUT') sent.push(request.postDataJSON());
  });
  await resume(page);
  await waitFor(page, 'Terms and conditions');
  const agreement = page.getByRole('checkbox', { name: 'I have read, understood and agree' });
  const declaration = page.getByRole('checkbox', { name: 'I declare' });
  await press(page, 'Continue');
  await agreement.and(page.locator(':focus')).waitFor();
  await agreement.press('Space');

  // What is ticked stays so while she reads on, and the sheet waits for her.
  const readDocument = async (name: string) => {
    await page.getByRole('link', { name, exact: true }).click();
    await page.frameLocator('iframe').getByRole('heading', { name }).waitFor();
    await page.getByRole('button', { name: 'Go back' }).click();
  };
  await readDocument('Risk disclosure notice');
  await page.getByRole('link', { name: 'I declare' }).click();
  await readDocument('privacy notice');
  await press(page, 'Agree');
  await declaration.and(page.locator('[aria-checked=true]')).waitFor();

  await setFaults({ services: { 'api/verification/legal': { method: 'PUT', cut: true, times: 1 } } });
  await press(page, 'Continue');
  await page.getByText('No network connection').waitFor();
  await setFaults({ services: { 'api/verification/legal': { method: 'PUT', lateMs: 500 } } });
  await page.getByRole('button', { name: 'Continue' }).dblclick();

  await waitFor(page, 'Verify it');
  expect(sent).toEqual(Array(2).fill({ agreeAll: true, agreeDeclaration: true }));
  const left = await openPage(page, 'Continue');
  await left.getByRole('button', { name: 'Close' }).click();
  await page.getByText('Identity verification was cancelled.').waitFor();
  const finished = await openPage(page, 'Continue');
  await finished.getByText('Signed in as ida').waitFor();
  await finished.getByRole('button', { name: 'Finish' }).click();
  // The next step comes by itself.
  await page.getByRole('heading', { name: 'Verify it' }).waitFor({ state: 'detached' });
  expect((await readPerson('ida')).application.answers.id).toEqual({ document: 'passport' });
  await close();
});

it('a register that knows the applicant spares her the passport, unless it takes too long', async () => {
  const { page, changePerson, setFaults, clearFaults, close } = await startApp(browser, {
    opensAccount: true,
    user: 'ida',
    path: '/home',
    prepare: (opening) => opening.clock.install(),
  });
  await changePerson('ida', { user: { country: 'GB' } });
  await resume(page);
  await page.getByText('Your data is processing').waitFor();
  await setFaults({ services: { 'api/users/me': { status: 503 } } });
  await page.clock.fastForward(50_000);
  await page.getByText('We could not verify your identity').waitFor();
  await clearFaults();
  await page.reload();
  await resume(page);
  await page.getByText('Your data is processing').waitFor();
  await page.getByText('Your data is processing').waitFor({ state: 'detached' });
  expect(await page.getByText('We could not verify your identity').count()).toBe(0);
  await close();
});

it('tess puts money into her temporary account, and sees the real one when it is there', async () => {
  const { page, changePerson, approve, close } = await startApp(browser, {
    opensAccount: true,
    user: 'tess',
    path: '/home',
  });
  await changePerson('tess', { parts: { legal: 'verified', tradingAccountPreferences: 'verified' } });
  await resume(page);
  await waitFor(page, 'We’re verifying your identity');
  await approve('tess');
  await page.reload();
  await resume(page);
  await waitFor(page, 'You’re ready to trade');
  await page.getByTestId('sca.onboarding.tradingAccountInfo.currency').getByText('USD').waitFor();
  const deposit = await openPage(page, 'Deposit');
  await deposit.getByLabel('Amount').fill('250');
  await deposit.getByRole('button', { name: 'Finish' }).click();
  await page.getByText('$250.00').first().waitFor();
  await close();
});
