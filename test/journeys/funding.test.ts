/*
 * Presses through deposits, a withdrawal and a demo top-up, and checks the money paid in both on
 * the screen and in the sandbox's book. Requests are counted as well, since a second one could go
 * out without a trace on the screen. Payments and withdrawals finish in a page of their own, a
 * popup or an iframe, and the journeys also send the app a false message of completion from
 * another page, which must change nothing.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { pressLast } from '../pressLast.ts';
import { startApp } from '../startApp.ts';

/** As an impatient finger does it, before anything is drawn again. */
const pressTwice = async (page: Page, testId: string) => {
  // The trial waits until the button can be clicked, which the bare DOM clicks would not do. Both
  // clicks then run in one script, leaving no frame between them.
  await page.getByTestId(testId).click({ trial: true });
  await page.getByTestId(testId).evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
};

/**
 * Counts from this call on, so it has to come before the press. A request counts when it is sent,
 * even if it fails later, and only if its address ends with the path, so one with a query is left
 * out.
 */
const countRequests = (page: Page, method: string, path: string) => {
  let count = 0;
  page.on('request', (request) => {
    if (request.method() === method && request.url().endsWith(path)) count += 1;
  });
  return () => count;
};

it('ann deposits 250: once, although she presses twice, loads the page of the payment anew and comes back', async () => {
  const { page, address, readBook, close } = await startApp({ user: 'ann', path: '/profile' });
  const countDeposits = countRequests(page, 'POST', '/api/fundings');
  const total = page.getByTestId('quickDepositScreen.total');
  const balance = page.getByTestId('quickDepositScreen.availableBalance');
  await page.getByTestId('profileMenuScreen.depositCta').click();
  await balance.getByText('$12,480.35').waitFor();

  const amount = page.getByTestId('quickDepositScreen.amountInput');
  await amount.pressSequentially('10.5');
  await page.getByText('Enter a whole number').waitFor();
  expect(await page.getByTestId('quickDepositScreen.confirmButton').isDisabled()).toBe(true);
  // Without the 5 the amount is 10 and the total 10.15. The e-wallet adds 2.50 instead, to 10 as
  // well as to 250.
  await amount.press('Backspace');
  await total.getByText('$10.15', { exact: true }).waitFor();
  await page.getByTestId('quickDepositScreen.fundingMethodChip').click();
  await page.getByRole('radio', { name: 'E-wallet' }).click();
  await total.getByText('$12.50', { exact: true }).waitFor();
  await amount.fill('250');
  await total.getByText('$252.50', { exact: true }).waitFor();

  // The wait is set up before the press, or the popup could open unnoticed.
  const opening = page.waitForEvent('popup');
  await pressTwice(page, 'quickDepositScreen.confirmButton');
  const payment = await opening;
  await payment.getByRole('button', { name: 'Finish' }).waitFor();
  await payment.reload();
  // A page of another origin, such as a bank's, may speak too, and is not heard.
  await payment.goto(`${address}/metadata.json`);
  await payment.evaluate(() => window.opener.postMessage({ returnAddress: 'zelvarin://done' }, '*'));
  await payment.goBack();
  // Neither opening the payment nor the foreign message may have booked anything.
  expect((await readBook()).deposits).toBe(0);
  await pressLast(payment, 'Finish');
  // This is 12,480.35 and 250 once; a second booking would make it 12,980.35.
  await balance.getByText('$12,730.35').waitFor();
  await page.getByText('A deposit to account 5001 shows there once it has arrived').waitFor();
  // What has been paid cannot be paid again by one more press.
  expect(await amount.inputValue()).toBe('');
  expect(await page.getByTestId('quickDepositScreen.confirmButton').isDisabled()).toBe(true);

  await page.reload();
  await page.getByTestId('profileMenuScreen.depositCta').click();
  await balance.getByText('$12,730.35').waitFor();
  expect([countDeposits(), (await readBook()).deposits]).toEqual([1, 250]);
  await close();
});

it('a deposit that fails says so, and nothing is sent again unasked', async () => {
  const { page, readBook, close } = await startApp({ user: 'ann', path: '/profile' });
  const countDeposits = countRequests(page, 'POST', '/api/fundings');
  await page.route('**/api/fundings', async (route) => {
    // The request reaches the service and only the answer is lost. The app cannot tell this from a
    // request that never arrived, so sending it again unasked could pay twice.
    await route.fetch();
    await route.abort();
  });
  await page.getByTestId('profileMenuScreen.account.actions.funding').click();
  await page.getByTestId('profileMenuScreen.funding.actions.deposit').click();
  await page.getByTestId('quickDepositScreen.amountInput').fill('250');
  await page.getByTestId('quickDepositScreen.confirmButton').click();
  await page.getByText('Deposit failed. Please try again.').waitFor();
  expect(await page.getByTestId('quickDepositScreen.amountInput').inputValue()).toBe('250');
  expect([countDeposits(), (await readBook()).deposits]).toEqual([1, 0]);
  await close();
});

it('a page of the client area that is finished does not come back with the browser’s back button', async () => {
  const flags = { SCA_WEBVIEW_VARIANT_2026_01: 'scaWebView' };
  const { page, address, close } = await startApp({ user: 'ann', path: '/home', flags });
  // Matches by the src attribute, which stays as it is when the content of the frame is led
  // elsewhere.
  const frame = page.locator('iframe[src*="/wallet/withdrawal/method"]');
  const withdraw = page.getByRole('button', { name: 'Withdraw' });
  await withdraw.click();
  const finish = frame.contentFrame().getByRole('button', { name: 'Finish' });
  await finish.waitFor();
  // Only the client area itself says that its page is finished.
  const content = page.frames().find((other) => other.url().includes('/wallet/withdrawal/method'))!;
  const start = content.url();
  await content.goto(`${address}/metadata.json`);
  await content.evaluate(() => window.parent.postMessage({ returnAddress: 'zelvarin://done' }, '*'));
  await content.goto(start);
  await finish.click();
  await frame.waitFor({ state: 'detached' });
  // Index 0 means that the app has gone back to its first history entry instead of adding one, so
  // the withdrawal does not lie behind the profile that is opened next.
  await page.waitForFunction(() => window.navigation.currentEntry?.index === 0);
  await page.getByTestId('homeScreen.appBar.profileButton').click();
  await page.getByTestId('profileMenuScreen.depositCta').waitFor();
  await page.goBack();
  await withdraw.waitFor();
  expect(await frame.count()).toBe(0);
  await close();
});

it('a demo account is topped up by 10,000, once', async () => {
  const { page, readBook, close } = await startApp({ user: 'ann', path: '/profile' });
  const countTopUps = countRequests(page, 'PATCH', '/api/accounts/demo/deposit');
  await page.getByTestId('profileMenuScreen.account.actions.manageAccounts').click();
  await page.getByRole('tab', { name: 'Demo' }).click();
  await page.getByTestId('default:5004.accountCard').getByRole('button', { name: 'Switch' }).click();
  await page.getByTestId(/confirmActivation\.modal\.primary\.button$/).click();
  await page.getByText('Trading account 5004 is now your active account').waitFor();

  await page.getByTestId('profileMenuScreen.demoTopUpCta').click();
  await page.getByRole('radio', { name: '$10,000', checked: true }).waitFor();
  await pressTwice(page, 'profileMenuScreen.demoTopUp.title.primaryButton');
  // The account held 50,000 before, so two top-ups would show 70,000.
  await page.getByText('Account 5004 now has a balance of $60,000.00').waitFor();
  await page.getByRole('radio', { name: '$10,000' }).waitFor({ state: 'detached' });
  expect(await page.getByTestId('profileMenuScreen.depositCta').count()).toBe(0);
  expect([countTopUps(), (await readBook('5004')).deposits]).toEqual([1, 10_000]);
  await close();
});
