/*
 * Lets sessions run out and checks how a client gets back: by itself after a passing failure, or
 * through the log-in after a refusal. Each test starts with tokens set to 3 seconds, logs in, sets
 * a fault, waits 3000 ms and then makes the app need its session. The fault has to be set before
 * the wait, or a renewal in between could still succeed.
 */
import { expect, it } from 'vitest';
import { logIn } from '../logIn.ts';
import { startApp } from '../startApp.ts';

const PATIENCE = { timeout: 20_000 };

it('a session that could not be renewed at the start comes back by itself, with its prices', async () => {
  const app = await startApp({
    path: '/login',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
    faults: { tokenSeconds: 3 },
  });
  const { page } = app;
  let renewals = 0;
  page.on('request', (request) => {
    // Counts the attempts to renew, by the grant type in the body. A request without a body gives
    // null and is passed over.
    if (request.postData()?.includes('grant_type=refresh_token')) renewals += 1;
  });
  const row = page.getByTestId('homeScreen.watchlistWidget.container');
  await logIn(page, 'ann');
  await expect.poll(() => row.innerText(), PATIENCE).toContain('%');

  await app.setFaults({ http502: true });
  await page.waitForTimeout(3000);
  await page.goto(app.address);
  await page.getByTestId('home-screen-restoring-session').waitFor();
  // Nothing is pressed after this, so the app has to try again of its own accord.
  await app.setFaults({ http502: false });

  await page.getByTestId('homeScreen.appBar.profileButton').waitFor();
  await expect.poll(() => row.innerText(), PATIENCE).toContain('%');
  await page.getByTestId('homeScreen.appBar.profileButton').click();
  await page.getByText('Hi, Ann').waitFor();
  // Tokens this short need several renewals, so the exact number is left open. The limit catches
  // an app that retries without pausing.
  expect(renewals).toBeLessThan(20);
  await app.close();
});

it('a client whose session is refused comes to the log-in, reads why, and gets back in', async () => {
  const app = await startApp({ path: '/login', faults: { tokenSeconds: 3 } });
  const { page } = app;
  await logIn(page, 'ann');
  // An open page might find out just before the next one is opened.
  await page.goto('about:blank');
  await app.setFaults({ refuseRenewals: true });
  await page.waitForTimeout(3000);
  await page.goto(`${app.address}/portfolio`);
  await page.getByRole('heading', { name: 'Log in' }).waitFor();
  await page.getByText('Your session has ended. Log in again.').last().waitFor();
  await app.clearFaults();
  await logIn(page, 'ann');
  await page.getByTestId('homeScreen.appBar.profileButton').waitFor();
  await app.close();
});

it('a client whose session ends on her demo account comes back to it, and after a log-out by hand to real money', async () => {
  const app = await startApp({
    path: '/login',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
    faults: { tokenSeconds: 3 },
  });
  const { page } = app;
  const openProfile = () => page.getByTestId('homeScreen.appBar.profileButton').click();
  await logIn(page, 'ann');
  await openProfile();
  await page.getByTestId('profileMenuScreen.account.actions.manageAccounts').click();
  await page.getByRole('tab', { name: 'Demo' }).click();
  await page.getByTestId('default:5004.accountCard').getByRole('button', { name: 'Switch' }).click();
  // The pattern fixes just the end of the test id, whatever stands before it.
  await page.getByTestId(/confirmActivation\.modal\.primary\.button$/).click();
  await page.getByText('Trading account 5004 is now your active account').waitFor();

  await app.setFaults({ refuseRenewals: true });
  await page.waitForTimeout(3000);
  // Opening the history makes the app find out that its session is refused, here without a reload.
  await page.getByRole('button', { name: 'History' }).click();
  await page.getByText('Your session has ended. Log in again.').last().waitFor();
  await app.clearFaults();
  await logIn(page, 'ann');
  // No account is chosen after this log-in, so the demo account must have been remembered through
  // the refusal.
  await page.getByText('Demo #4').waitFor();

  await openProfile();
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByTestId('profileMenuScreen.logOutDialog.logOutButton').click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await logIn(page, 'ann');
  // A log-out by hand forgets the demo account: the same log-in now leads to the main one.
  await page.getByText('Main', { exact: true }).waitFor();
  await app.close();
});
