/*
 * Drives the watchlist and price alert cards of Home in a browser page, from what a card shows to
 * where its links lead. Every test starts an app of its own, brings a card into view with
 * showCard, acts on it and closes the app at the end. Look-ups through getPart keep visible
 * matches alone, so a hidden element with the same test id cannot be hit. Prices are pinned before
 * the step that depends on them, and polling covers what arrives late.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { ProtoOrvoErrorCodes } from '../../src/protocol/generated/envelope.ts';
import { startApp } from '../startApp.ts';

const getPart = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
const getCard = (page: Page, name: 'watchlistWidget' | 'priceAlertsWidget') =>
  getPart(page, `homeScreen.${name}.container`);

/** What is in it loads once the card can be seen. */
const showCard = async (page: Page, name: Parameters<typeof getCard>[1]) => {
  const card = getCard(page, name);
  await card.waitFor();
  await card.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  return card;
};

it("another list's chip shows its instruments with prices, and the whole list is one press away", async () => {
  const { page, close } = await startApp({ path: '/', user: 'ann' });
  const card = await showCard(page, 'watchlistWidget');
  // The closing $ keeps the match to the name cell of a row, so other cells of the same row do not
  // add texts to the list.
  const rows = card.getByTestId(/marketData\.symbolRow\..*\.name$/);
  await expect.poll(() => rows.allInnerTexts()).toContain('NVDA');

  await card.getByRole('tab', { name: 'FX', exact: true }).click();
  await expect.poll(() => rows.allInnerTexts()).toContain('GBPUSD');
  const names = await rows.allInnerTexts();
  // GBPUSD has shown that the FX list is in, so the names are counted once. The percent signs are
  // polled, because prices may come after the names: five rows, five changes.
  expect(names).toHaveLength(5);
  await expect.poll(() => card.getByText('%').count()).toBe(5);

  await card.getByText('View more').click();
  const tab = getPart(page, 'watchlistScreen.root');
  await tab.getByRole('tab', { name: 'FX', selected: true }).waitFor();
  await tab.getByText(names[0]!, { exact: true }).waitFor();
  await close();
});

it('an alert made from Home waits there, and is among the triggered as soon as its price is reached', async () => {
  const { page, pinPrice, close } = await startApp({
    path: '/',
    user: 'ann',
    // An init script runs before the page's own scripts, so the app already finds the permission
    // granted at its first look.
    prepare: (page) =>
      page.addInitScript(`Object.defineProperty(Notification, 'permission', { get: () => 'granted' })`),
  });
  await pinPrice('EURUSD', 1.1, 1.1002);
  const card = await showCard(page, 'priceAlertsWidget');
  await card.getByText('Create price alert').click();
  await page.getByTestId('searchScreen.symbolList.symbolRow.EURUSD').click();
  await getPart(page, 'priceAlerts.bell').first().click();
  await getPart(page, 'priceAlerts.priceAlertScreen.textInput').fill('1.105');
  await getPart(page, 'priceAlerts.priceAlertScreen.submitButton').click();
  // Going back before the form has closed by itself would race with that closing, and the two
  // goBack calls could end on another screen.
  await getPart(page, 'priceAlerts.priceAlertScreen.submitButton').waitFor({ state: 'detached' });
  await page.goBack();
  await getPart(page, 'searchScreen.input').waitFor();
  await page.goBack();

  const row = card.getByTestId('homeScreen.priceAlertsWidget.instrumentRow.container');
  await row.getByText('EURUSD').waitFor();
  await row.getByText('1.10020').waitFor();
  // The alert waits at 1.105, above the first pair of 1.1 and 1.1002. Now both 1.1051 and 1.1053
  // are past it, so it is reached whichever side is compared.
  await pinPrice('EURUSD', 1.1051, 1.1053);
  await card.getByText('You have no pending price alerts').waitFor();
  await card.getByRole('tab', { name: 'Triggered' }).click({ force: true });
  await row.getByText('1 alert').waitFor();
  await close();
});

it('lists that cannot be read are missed in their own card alone, and come back by themselves', async () => {
  const { page, clearFaults, close } = await startApp({
    path: '/',
    user: 'ann',
    faults: {
      calls: { WATCHLIST: { error: ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL, times: 1000 } },
    },
  });
  const card = await showCard(page, 'watchlistWidget');
  await card.getByText('We couldn’t load your watchlists').waitFor();
  expect(await page.getByRole('alert').filter({ visible: true }).count()).toBe(1);
  await getCard(page, 'priceAlertsWidget').getByText('Create price alert').waitFor();
  await clearFaults();
  // Nothing is pressed after the faults are cleared, so the list can only appear through the app's
  // own new attempt.
  await card.getByText('NVDA').waitFor();
  await close();
});
