/*
 * Takes an applicant through consent, proof of identity and the first account, up to the first
 * deposit. The small helpers press, wait and resume, and `openPage` catches the popup that a press
 * opens, so that a test can go on in both pages. What the broker knows is set through
 * `changePerson`, `approve` and its clock, and what goes wrong through `setFaults` or a page
 * route.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { pressLast } from '../pressLast.ts';
import { startApp } from '../startApp.ts';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const waitFor = (page: Page, heading: string) => page.getByRole('heading', { name: heading }).waitFor();
const resume = (page: Page) => page.getByTestId('homeScreen.accountStatusWidget.ctaButton').click();

/** Opens a page of the client area, or whatever the button leads to. */
const openPage = async (page: Page, button: string) => {
  // The wait is begun before the press and awaited after it, since a popup that opened in between
  // would be missed.
  const opening = page.waitForEvent('popup');
  await press(page, button);
  return opening;
};

it('ida reads what she agrees to, agrees once, and shows her passport', async () => {
  const { page, changePerson, readPerson, setFaults, close } = await startApp({
    opensAccount: true,
    user: 'ida',
    path: '/home',
  });
  await changePerson('ida', { parts: { legal: 'pending' } });
  const sent: unknown[] = [];
  // Only the bodies of PUT requests are collected, to count later how often the consents were
  // sent.
  page.on('request', (request) => {
    if (request.method() === 'PUT') sent.push(request.postDataJSON());
  });
  await resume(page);
  await waitFor(page, 'Terms and conditions');
  const agreement = page.getByRole('checkbox', { name: 'I have read, understood and agree' });
  const declaration = page.getByRole('checkbox', { name: 'I declare' });
  // With nothing ticked the press sends nothing and moves the focus to the first box.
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
  // This declaration gets its tick from `Agree` in the sheet behind its link, not from a press on
  // the box.
  await page.getByRole('link', { name: 'I declare' }).click();
  await readDocument('privacy notice');
  await press(page, 'Agree');
  await declaration.and(page.locator('[aria-checked=true]')).waitFor();

  // The consents arrive, but nobody hears of it.
  await setFaults({ services: { 'api/verification/legal': { method: 'PUT', lostReply: '502' } } });
  await press(page, 'Continue');
  await page.getByText('Something went wrong on our end').waitFor();
  // The half second of delay leaves the first request open while the second press of the double
  // click arrives.
  await setFaults({ services: { 'api/verification/legal': { method: 'PUT', lateMs: 500 } } });
  await page.getByRole('button', { name: 'Continue' }).dblclick();

  await waitFor(page, 'Verify it');
  // Two bodies: one whose reply was lost and one from the double click, whose second press adds
  // none.
  expect(sent).toEqual(Array(2).fill({ agreeAll: true, agreeDeclaration: true }));
  const left = await openPage(page, 'Continue');
  await pressLast(left, 'Close');
  await page.getByText('Identity verification was cancelled.').waitFor();
  const finished = await openPage(page, 'Continue');
  await finished.getByText('Signed in as ida').waitFor();
  await pressLast(finished, 'Finish');

  await waitFor(page, "You're almost ready");
  expect((await readPerson('ida')).application.answers.id).toEqual({ document: 'passport' });
  await close();
});

it('a register that knows the applicant spares her the passport, unless it takes too long', async () => {
  // The broker's time stands still until it is told to go on.
  let now = Date.now();
  const { page, changePerson, setFaults, clearFaults, close } = await startApp({
    opensAccount: true,
    user: 'ida',
    path: '/home',
    // The page's own clock is replaced while the page is being prepared, so that its long wait can
    // be skipped. It is separate from the broker's `now`.
    prepare: (opening) => opening.clock.install(),
    world: { now: () => now },
  });
  await changePerson('ida', { user: { country: 'GB' } });
  const processing = page.getByText('Your data is processing');
  await resume(page);
  await processing.waitFor();
  await setFaults({ services: { 'api/users/me': { status: 503 } } });
  // Fifty seconds pass for the page alone, while the broker's time stands still and the request
  // for the user fails, so the page gives up waiting.
  await page.clock.fastForward(50_000);
  await page.getByText('We could not verify your identity').waitFor();

  await clearFaults();
  await press(page, 'Try again');
  await processing.waitFor();
  // Five seconds on the broker's side are enough for the register to confirm her; the page's clock
  // is not moved for it.
  now += 5000;
  await waitFor(page, "You're almost ready");
  await close();
});

/** Tess has chosen her first account. */
const startWithAccount = async () => {
  const app = await startApp({ opensAccount: true, user: 'tess', path: '/home' });
  await app.changePerson('tess', { parts: { legal: 'verified', tradingAccountPreferences: 'verified' } });
  await app.page.getByTestId('homeScreen.accountStatusWidget.ctaButton').waitFor();
  return app;
};

it('an account that the broker still has to open can be left for a demo account', async () => {
  const { page, close } = await startWithAccount();
  // Without a call of `approve` the application stays at the verification, where the demo account
  // is offered.
  await resume(page);
  await waitFor(page, 'We’re verifying your identity');
  await press(page, 'Create demo account');
  await waitFor(page, "You're almost ready");
  await close();
});

it('a new account is shown with its details, and takes the first money', async () => {
  const { page, approve, close } = await startWithAccount();
  await approve('tess');
  await resume(page);
  await waitFor(page, 'You’re ready to trade');
  await page.getByTestId('sca.onboarding.tradingAccountInfo.currency').getByText('USD').waitFor();
  // A page that does not open is no reason to leave.
  await page.route('**/connection-bridge/app', (route) => route.abort(), { times: 1 });
  await press(page, 'Deposit');
  await page.getByText('We’re having trouble opening My Account.').waitFor();
  const deposit = await openPage(page, 'Deposit');
  await deposit.getByLabel('Amount').fill('250');
  await pressLast(deposit, 'Finish');
  await page.getByText('$250.00').first().waitFor();
  await close();
});
