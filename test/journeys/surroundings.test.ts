/*
 * Checks what `startApp` puts around a journey: a page clock that starts near `TEST_MOMENT` and
 * goes on across a reload, and a `close` that rejects when the page has asked for a foreign
 * address.
 */
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';
import { TEST_MOMENT } from '../testClock.ts';

const HALF_AN_HOUR = 1_800_000;

it('a journey takes place at the same time on every day, and its clock runs', async () => {
  const { page, close } = await startApp();
  const read = () => page.evaluate(() => Date.parse(new Date().toISOString()));
  const first = await read();
  expect(Math.abs(first - TEST_MOMENT)).toBeLessThan(HALF_AN_HOUR);
  await page.reload();
  const before = Date.now();
  const second = await read();
  expect(second).toBeGreaterThan(Math.max(first, before - 100));
  await close();
});

it.each(['http://localhost:8090/flags', 'https://elsewhere.test/'])(
  'a journey fails when its page asks %s',
  async (url) => {
    const { page, close } = await startApp();
    const failure = page.context().waitForEvent('requestfailed', (request) => request.url() === url);
    // The page swallows its own error, so the forbidden request comes to light in `close` alone.
    await page.evaluate((address) => void fetch(address).catch(() => {}), url);
    await failure;
    await expect(close()).rejects.toThrow(`The page tried to reach ${url}`);
  },
);
