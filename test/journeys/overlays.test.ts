/*
 * Checks what lies over the app: the notices of a lost network and of refused calls, the sheet for
 * an expired account, the question for notifications, the offer of a newer build and the restart
 * for a language. Each journey brings about the condition through flags, faults or changes to the
 * page made in `prepare`, waits for the overlay, and then follows the way out of it. `isReachable`
 * tells whether the app underneath can be used, and `isGone` waits until an element has left the
 * page.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { MARKET_CARD } from '../marketCards.ts';
import { pressLast } from '../pressLast.ts';
import { startApp } from '../startApp.ts';

/**
 * Keeps the question for notifications from lying over journeys that are about something else.
 */
const NO_PROMPT = { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false };

const priceRow = (page: Page) => page.getByTestId(MARKET_CARD).first();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const isGone = (element: Locator) => element.waitFor({ state: 'detached' });

/** Whether a finger or the keyboard gets to it. */
const isReachable = (element: Locator) =>
  element.evaluate((node) => {
    // The answer is false only if the element is inert, itself or through an ancestor, and
    // something else is hit at its centre. With x 20 and width 100 the probe is at x 70. A centre
    // outside the window hits nothing, which `contains` takes as false.
    const { x, y, width, height } = node.getBoundingClientRect();
    return (
      !node.closest('[inert]') || node.contains(document.elementFromPoint(x + width / 2, y + height / 2))
    );
  });

it('a lost network is told until it is back, also before the code for sheets has come', async () => {
  const sheetCode = /SheetView-[\w-]+\.js$/;
  let isOffline = false;
  // The script for sheets is cut from the start, so the first notice has to do without it.
  let isSheetHeldBack = true;
  // The browser's own pretence of being offline lets a request through now and then.
  const isCut = (address: string) => isOffline || (isSheetHeldBack && sheetCode.test(address));
  const app = await startApp({
    prepare: (page) =>
      page.route('**', (route) => (isCut(route.request().url()) ? route.abort() : route.continue())),
  });
  const { page } = app;
  // The browser itself is online and fires no event, so the event is sent by hand. The variable
  // changes first, so that requests made in response already meet the new state.
  const setOffline = (value: boolean) => {
    isOffline = value;
    return page.evaluate((name) => window.dispatchEvent(new Event(name)), value ? 'offline' : 'online');
  };
  const message = page.getByText('Internet connection lost');
  await priceRow(page).waitFor();

  await setOffline(true);
  await message.waitFor();
  await setOffline(false);
  await isGone(message);

  // Aborted requests have no response, so the first one to arrive is the app's own new attempt
  // after the script is let through. The wait starts before that, and `finished` holds until the
  // body is there.
  const sheetResponse = page.waitForResponse(sheetCode);
  isSheetHeldBack = false;
  await (await sheetResponse).finished();
  await setOffline(true);
  // With its code loaded, the same message now has to stand in a dialog.
  await page.getByRole('dialog').getByText('Internet connection lost').waitFor();
  await setOffline(false);
  await isGone(message);
  expect(await isReachable(priceRow(page))).toBe(true);
  await app.close();
});

it('a connector that refuses calls covers the app, offers help in time, and lets go by itself', async () => {
  // The limit of ten minutes outlasts the journey, so calls are let through again only when the
  // faults are cleared.
  const app = await startApp({
    faults: { rateLimitMs: 600_000 },
    flags: { RATE_LIMITING_2026_03: { enabled: true, backoffDurationsMs: [300] } },
    prepare: (page) => page.clock.install(),
  });
  const { page } = app;
  const waiting = page.getByText("We're getting you back online…");
  await waiting.waitFor();
  expect(await isReachable(button(page, 'Refresh'))).toBe(false);

  // The page's clock jumps 15 seconds ahead without a real wait, and the button for help is due by
  // then.
  await page.clock.fastForward(15_000);
  await button(page, 'Contact support').click();
  await page.frameLocator('iframe').getByText('/contact-us').waitFor();
  await isGone(page.getByTestId('rate-limit-overlay.container'));
  // The cover made way for the help page. The connector still refuses, so going back brings the
  // cover again.
  await page.goBack();
  await waiting.waitFor();

  await app.clearFaults();
  await isGone(page.getByTestId('rate-limit-overlay.container'));
  // The list that it has held back comes too.
  await priceRow(page).waitFor();
  await app.close();
});

it('an expired account keeps its owner from the app until there is a new one', async () => {
  const app = await startApp({ user: 'eve', flags: NO_PROMPT });
  const { page } = app;
  const sheet = page.getByRole('dialog', { name: 'Account expired' });
  await sheet.waitFor();
  // The list has to be there behind the sheet, or the check for reachability would have no element
  // to look at.
  await priceRow(page).waitFor();
  // Escape and a press outside would close an ordinary sheet. This one has to stay.
  await page.keyboard.press('Escape');
  await page.mouse.click(200, 100);
  expect(await isReachable(priceRow(page))).toBe(false);

  const clientArea = page.waitForEvent('popup');
  await button(page, 'Create account').click();
  // The sheet also goes while the accounts are read anew, which does not count yet.
  const switched = page.waitForEvent('console', (line) => line.text().includes('Switching to account'));
  await Promise.all([switched, pressLast(await clientArea, 'Finish')]);
  await isGone(sheet.first());
  await expect.poll(() => isReachable(priceRow(page)), { timeout: 10_000 }).toBe(true);
  await app.close();
});

it('the question for notifications has the text that came over the air, and leads to the browser’s', async () => {
  const app = await startApp({
    user: 'ann',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: true },
    // A browser without a window refuses before it is asked.
    prepare: (page) =>
      page.addInitScript(() => {
        // The getter reads this variable, so granting also changes what `Notification.permission`
        // says. Only a call of `requestPermission` sets it, which the last wait of the journey
        // relies on.
        let permission: NotificationPermission = 'default';
        Object.defineProperty(Notification, 'permission', { get: () => permission });
        Notification.requestPermission = async () => (permission = 'granted');
      }),
  });
  const { page } = app;
  const prompt = page.getByRole('dialog', { name: 'Never miss a price' });
  // Where the account comes in after the question, the question is asked anew while the first one fades.
  await expect.poll(() => prompt.count(), { timeout: 15_000 }).toBe(1);
  await button(page, 'Enable notifications').click();
  await isGone(prompt);
  await page.waitForFunction(() => Notification.permission === 'granted');
  await app.close();
});

it('whoever comes back to the page after a newer build is offered it', async () => {
  const app = await startApp({ prepare: (page) => page.clock.install() });
  const { page } = app;
  await priceRow(page).waitFor();
  // Set after the first load, so the running page is the older one and the next look at the start
  // page finds another script.
  await page.route(`${app.address}/`, (route) =>
    route.fulfill({ contentType: 'text/html', body: '<link rel="preload" as="script" href="/newer.js">' }),
  );
  // Moves the time ten minutes on without firing timers, as if the user had been away.
  await page.clock.setSystemTime(Date.now() + 600_000);
  await page.evaluate(() => {
    for (const value of ['hidden', 'visible']) {
      // The property is defined twice, which throws unless it is configurable.
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });

  const prompt = page.getByRole('dialog', { name: 'Update available' });
  await prompt.waitFor();
  // The refresh needs the real start page; the replaced one has no app in it.
  await page.unroute(`${app.address}/`);
  // A press while it slides in may begin on the button and end beside it.
  const readTop = async () => (await page.getByTestId('otaUpdateDialog.modal').boundingBox())?.y;
  await expect.poll(readTop, { timeout: 10_000 }).toBe(0);
  await Promise.all([page.waitForEvent('load'), prompt.getByRole('button', { name: 'Refresh' }).click()]);
  await priceRow(page).waitFor();
  expect(await prompt.count()).toBe(0);
  await app.close();
});

it('a language from the list applies at once, and one of the other direction after a restart', async () => {
  const app = await startApp({ path: '/language', user: 'ann', flags: NO_PROMPT });
  const { page } = app;
  // Counts loads after the start. It has to stay at 0 for German, which reads in the same
  // direction.
  let loads = 0;
  page.on('load', () => loads++);
  await page.getByRole('radio', { name: 'Deutsch' }).click();
  await isGone(page.getByRole('radiogroup'));
  await page.getByText('Entdecken').first().waitFor();
  expect(loads).toBe(0);

  // A full load, after which the chosen language still has to be marked.
  await page.goto(`${app.address}/language`);
  await page.getByRole('radio', { name: 'Deutsch', checked: true }).waitFor();
  await page.getByRole('radio', { name: 'العربية' }).click();
  await page.getByTestId('localisationModal.restartConfirmButton').click();
  // The direction on the root element shows that the restart has taken effect, beyond the choice
  // being stored.
  await page.locator('html[dir=rtl]').getByRole('radio', { name: 'العربية', checked: true }).waitFor();
  await app.close();
});
