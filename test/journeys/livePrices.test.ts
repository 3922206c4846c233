/*
 * Checks that the prices on the market cards move, both at first and after the sandbox was stopped
 * and started again. readPrices takes the texts of the cards as one list, and waitForChange polls
 * until it differs. The list for the second check is read while the line is down.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { MARKET_CARD } from '../marketCards.ts';
import { startApp } from '../startApp.ts';

const readPrices = (page: Page) => page.getByTestId(MARKET_CARD).allInnerTexts();

/** Until any price on screen differs from what it was. */
const waitForChange = async (page: Page, before: string[]) => {
  await expect.poll(() => readPrices(page), { timeout: 10_000 }).not.toEqual(before);
};

it('a guest sees prices that move, also after the broker was gone', async () => {
  const app = await startApp();
  await expect.poll(async () => (await readPrices(app.page))[0], { timeout: 10_000 }).toContain('%');
  await waitForChange(app.page, await readPrices(app.page));

  await app.stopSandbox();
  await app.page.getByText('Reconnecting…').waitFor();
  const last = await readPrices(app.page);
  await app.restartSandbox();
  await app.page.getByText('Reconnecting…').waitFor({ state: 'detached' });
  await waitForChange(app.page, last);
  await app.close();
});
