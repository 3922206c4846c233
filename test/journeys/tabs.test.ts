/*
 * Checks how tabs share a session, or do not. `duplicate` makes a tab that begins with a copy of
 * the session storage, while a page opened from the context begins without one and needs its own
 * log-in. Copies must renew their session together and end together; a separate log-in must
 * outlive them.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { logIn } from '../logIn.ts';
import { startApp } from '../startApp.ts';

const TOKEN_SECONDS = 4;

/** The browser copies the storage of the tab, as when a user duplicates it. */
const duplicate = async (page: Page): Promise<Page> => {
  const copy = page.context().waitForEvent('page');
  // `window.open` without `noopener` is what makes the browser copy the session storage. `void`
  // keeps the window itself from being returned to the test.
  await page.evaluate(() => void window.open(location.href));
  return copy;
};

const findProfile = (page: Page) => page.getByTestId('homeScreen.appBar.profileButton');

it('a tab and its copy go on with one session, whichever of them renews it', {
  timeout: 120_000,
}, async () => {
  const app = await startApp({
    path: '/login',
    faults: { tokenSeconds: TOKEN_SECONDS, refuseUsedTokens: true },
  });
  const { page } = app;
  await logIn(page, 'ann');
  const copy = await duplicate(page);
  await findProfile(copy).waitFor();
  for (let round = 0; round < 2; round++) {
    // Waits out the 4 seconds a token lasts, so that both tabs, reloaded at once, need a new one
    // while used ones are refused.
    await page.waitForTimeout(TOKEN_SECONDS * 1000);
    await Promise.all([page.reload(), copy.reload()]);
    for (const tab of [page, copy]) await findProfile(tab).waitFor();
  }
  await app.close();
});

it('a log-out ends the copies of its tab, and no other log-in of the same user', {
  timeout: 120_000,
}, async () => {
  const app = await startApp({ path: '/login' });
  const { page } = app;
  await logIn(page, 'ann');
  const copy = await duplicate(page);
  const closed = await duplicate(page);
  await findProfile(copy).click();
  // The app does not run in this tab during the log-out, so it has to find out when it comes back.
  await closed.goto('about:blank');
  const other = await page.context().newPage();
  await other.goto(`${app.address}/login`);
  await logIn(other, 'ann');

  await copy.getByRole('button', { name: 'Log out' }).click();
  await copy.getByTestId('profileMenuScreen.logOutDialog.logOutButton').click();
  await findProfile(page).waitFor({ state: 'detached' });
  await closed.goBack();
  for (const tab of [copy, page, closed]) {
    await tab.getByRole('button', { name: 'Log in' }).first().waitFor();
    expect(await tab.evaluate(() => JSON.stringify(sessionStorage))).not.toMatch(/accessToken|ann@/);
  }
  await other.reload();
  await findProfile(other).waitFor();
  await app.close();
});
