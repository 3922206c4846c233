/*
 * Checks that a build without the developers' menu neither shows it nor fetches its code, and that
 * the menu works once it is switched on. watchForTools searches the arriving scripts for MARK,
 * which tells whether the drawer's code was loaded at all, and not just whether it is drawn. The
 * first test begins with settings left in localStorage, the second without them.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

/** Stands in the code of the developers' drawer. */
const MARK = 'toggle-feature-flags-accordion';

/** What a developer's build has left on this device: the menu is on, and the app plays offline. */
const leaveDeveloperSettings = (page: Page) =>
  page.addInitScript(() => {
    // Init scripts run in every frame, and the settings are to be written from the top one alone.
    if (window.top !== window) return;
    localStorage.setItem('mock-api-store/debug-menu-enabled-key', 'true');
    localStorage.setItem(
      'mock-api-store/mock-state-key-v2',
      JSON.stringify({ version: 2, isMockNetworkErrorEnabled: true, isMockSubscriptionError: true }),
    );
  });

/**
 * Hears only the responses that come after it is called, so call it before the page load or the
 * click in question. The function that it returns waits for the bodies of the scripts noted so
 * far. A body that cannot be read counts as one without the mark.
 */
const watchForTools = (page: Page) => {
  const scripts: Promise<boolean>[] = [];
  page.on('response', (response) => {
    if (!response.url().includes('.js')) return;
    scripts.push(
      response.text().then(
        (text) => text.includes(MARK),
        () => false,
      ),
    );
  });
  return async () => (await Promise.all(scripts)).some(Boolean);
};

const getHandle = (page: Page) => page.getByTestId('errorSettings.floatingButton');

const openMenu = async (page: Page) => {
  await page.getByRole('button', { name: 'Open profile menu' }).click();
  await page.getByText('Log out').waitFor();
};

it('a build without the developers’ menu has none of it, whatever an earlier build has left', async () => {
  const app = await startApp({ user: 'ann', prepare: leaveDeveloperSettings });
  const { address, page } = app;
  // Both leftovers must show first, or their absence further down would prove nothing.
  await getHandle(page).waitFor();
  await page.getByText('Internet connection lost').waitFor();

  const hasLoadedTools = watchForTools(page);
  // The init script runs again with this load, so the old settings are in place here too.
  await page.goto(`${address}/discover?launch.DEV_DEBUG_MENU_ENABLED=false`);
  await openMenu(page);
  expect(await page.getByText('Debug Menu').count()).toBe(0);
  expect(await getHandle(page).count()).toBe(0);
  expect(await page.getByText('Internet connection lost').count()).toBe(0);
  expect(await hasLoadedTools()).toBe(false);
  await app.close();
});

it('a developer switches the menu on, a flag over and the app offline', async () => {
  const app = await startApp({ user: 'ann', path: '/home' });
  const { page } = app;
  const hasLoadedTools = watchForTools(page);
  await openMenu(page);
  expect(await hasLoadedTools()).toBe(false);
  await page.getByRole('switch', { name: 'Debug Menu' }).click();
  await getHandle(page).click();

  const press = (testId: string) => page.getByTestId(`${testId}.switch`).click();
  const bell = page.getByTestId('appBarComponent.notificationButton');
  expect(await bell.count()).toBe(1);
  await press('toggle-feature-flags-accordion');
  await press('toggle-NOTIFICATIONS_2025_03');
  await expect.poll(() => bell.count()).toBe(0);
  // What was switched holds while the section is open.
  await press('toggle-feature-flags-accordion');
  await expect.poll(() => bell.count()).toBe(1);

  await press('toggle-settings-accordion');
  await press('errorSettings.errors.networkError');
  await page.getByText('Internet connection lost').waitFor();
  // Closes the sheet alone, and not the drawer under it.
  await page.keyboard.press('Escape');
  await press('errorSettings.errors.networkError');
  await app.close();
});
