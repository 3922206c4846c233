/*
 * Checks that the app goes on working, or says what is wrong, when its storage, socket, server,
 * version or window is out of the ordinary. Each test brings about its condition through prepare,
 * a fault, a route or the viewport, and takes a market card on screen as the sign that the app
 * works.
 */
import { expect, it } from 'vitest';
import { MARKET_CARD } from '../marketCards.ts';
import { startApp } from '../startApp.ts';

it('garbage in the storage and on the socket leaves the prices running', async () => {
  const app = await startApp({
    prepare: (page) =>
      page.addInitScript(() => {
        // An init script runs before the page's own scripts, so the app meets these values at its
        // first read. Each is cut off and makes JSON.parse throw.
        for (const key of ['default/symbol-list', 'default/symbol-tree', 'theme-store/theme-key']) {
          localStorage.setItem(key, '{"broken');
        }
        localStorage.setItem('kelvo-config-store/kelvo-config-key', '[1');
      }),
  });
  // Open markets come first, so this one moves on any day.
  const row = app.page.getByTestId(MARKET_CARD).first();
  await expect.poll(() => row.innerText(), { timeout: 10_000 }).toContain('%');
  await app.setFaults({ garbageFrame: true });
  // Read after the fault is set, so that the change awaited next comes later than the garbage.
  const before = await row.innerText();
  await expect.poll(() => row.innerText(), { timeout: 10_000 }).not.toBe(before);
  await app.close();
});

it('a list that cannot be loaded says so, and comes by itself', async () => {
  const app = await startApp({ faults: { http502: true } });
  await app.page.getByText('Could not load list').waitFor();
  await app.clearFaults();
  await app.page.getByTestId(MARKET_CARD).first().waitFor();
  await app.close();
});

it('a retired build shows nothing but the way to the new one, also without a network', async () => {
  // The route handler reads this variable at each request, so a new value changes the next answer
  // without a new route.
  let minVersionCode = 99;
  const app = await startApp({
    prepare: (page) =>
      page.route('**/v1/version-update/current', (route) => route.fulfill({ json: { minVersionCode } })),
  });
  const title = app.page.getByText('Update required');
  await title.waitFor();
  expect(await app.page.getByTestId(MARKET_CARD).count()).toBe(0);
  // The page that is there by now is new enough.
  minVersionCode = 1;
  await app.page.getByText('Update now').click();
  await app.page.getByTestId(MARKET_CARD).first().waitFor();

  minVersionCode = 99;
  await app.page.reload();
  await title.waitFor();
  // With the faked answer and the sandbox both gone, the message can only come from what the
  // browser has kept.
  await app.page.unroute('**/v1/version-update/current');
  await app.stopSandbox();
  await app.page.reload();
  await title.waitFor();
  await app.close();
});

it('a wide window shows the app in the frame of a phone, but a phone on its side does not', async () => {
  const app = await startApp();
  const page = await app.page.context().newPage();
  await page.setViewportSize({ width: 1200, height: 900 });
  await page.goto(`${app.address}/discover`);
  await page.frameLocator('iframe').getByTestId(MARKET_CARD).first().waitFor();
  expect(await page.locator('iframe').evaluate((frame) => frame.clientWidth)).toBe(390);
  await page.setViewportSize({ width: 780, height: 360 });
  await page.reload();
  // A locator of the page does not look into an iframe, so a card found here stands outside the
  // frame.
  await page.getByTestId(MARKET_CARD).first().waitFor();
  await page.close();
  await app.close();
});
