/*
 * Follows a user's feature flags from log-in to log-out by reading the browser's storage. The
 * sandbox changes flags while the app runs and again while their service fails, and polls wait
 * until the stored entry has caught up. Request addresses are collected along the way, to tell at
 * the end where the app has asked.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { logIn } from '../logIn.ts';
import { startApp } from '../startApp.ts';

const flags = { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false };
const SOON = { timeout: 20_000 };

/** The entries of a storage that have to do with flags. */
const readStorage = (page: Page, name: 'localStorage' | 'sessionStorage') =>
  page.evaluate((name) => {
    // What waits to be written is written when the page is left.
    window.dispatchEvent(new Event('pagehide'));
    return Object.fromEntries(
      Object.entries(window[name]).filter(([key]) => /flag|launchdarkly|^ld/i.test(key)),
    );
  }, name);

it("a user's flags follow the service, outlast its failure, and go with the log-out", async () => {
  const addresses: string[] = [];
  const app = await startApp({
    path: '/login',
    flags,
    prepare: async (page) => page.on('request', (request) => addresses.push(request.url())),
  });
  const { page } = app;
  const readUsersFlags = async () => (await readStorage(page, 'sessionStorage'))['last-flags/user'];
  await logIn(page, 'ann');
  await expect.poll(readUsersFlags, SOON).toBeDefined();
  await app.sandboxRequest('POST', '/flags', { WHILE_RUNNING: true });
  await expect.poll(readUsersFlags, SOON).toContain('WHILE_RUNNING');

  // The page loaded next meets a failing service and has only stored flags to go by;
  // sessionStorage outlives a new load in the same tab.
  await page.route('**/flags/**', (route) => route.fulfill({ status: 502 }));
  await page.goto(`${app.address}/discover`);
  await page.getByRole('button', { name: 'Open profile menu' }).click();
  // The menu that is built into the app is a drawer, without this button.
  const logOut = page.getByTestId('profileMenuScreen.logOut');
  await logOut.waitFor();

  await app.sandboxRequest('POST', '/flags', { WHILE_AWAY: true });
  await page.unroute('**/flags/**');
  // Nothing reloads the page here, so the app has to ask again by itself.
  await expect.poll(readUsersFlags, SOON).toContain('WHILE_AWAY');
  expect(Object.keys(await readStorage(page, 'localStorage'))).toEqual(['last-flags/guest']);

  await logOut.click();
  const confirm = page.getByTestId('profileMenuScreen.logOutDialog.logOutButton');
  // Listening starts before the click, or a quick load could be missed.
  await Promise.all([page.waitForEvent('load'), confirm.click()]);
  await page.getByRole('button', { name: 'Log in' }).waitFor();
  expect(await readStorage(page, 'sessionStorage')).toEqual({});
  // The pattern takes the whole rest of an address, so an added query string would break the
  // equality.
  expect(new Set(addresses.flatMap((address) => address.match(/\/flags\/.*/) ?? []))).toEqual(
    new Set(['/flags/sdk/evalx/sandbox/context', '/flags/ping/sandbox']),
  );
  expect(addresses.filter((address) => /^https?:\/\/(?!localhost:)/.test(address))).toEqual([]);
  await app.close();
});
