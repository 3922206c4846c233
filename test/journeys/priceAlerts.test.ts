/*
 * Sets price alerts on EURUSD in a running app, moves the pinned price past them and waits for
 * what the user is then shown. `open` starts the app with a fixed price and a chosen notification
 * permission, and adds `setAlert` to the helpers that `startApp` gives. The order matters: the
 * first pin puts the price below the alerts, and a later pin carries it over them.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

/**
 * A hidden element with the same test id is neither clicked nor counted.
 */
const getPart = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });
const getRows = (page: Page) => getPart(page, 'priceAlerts.priceAlertRow.container');

/** Ann looks at an instrument whose price stands still. */
const open = async (permission = 'granted') => {
  const app = await startApp({
    user: 'ann',
    path: '/instrument/EURUSD',
    // An init script runs before the page's own scripts and again after each navigation, so
    // 'denied' still holds after a later `goto`.
    prepare: (page) =>
      page.addInitScript(`Object.defineProperty(Notification, 'permission', { get: () => '${permission}' })`),
  });
  const { page, pinPrice } = app;
  page.setDefaultTimeout(15_000);
  await pinPrice('EURUSD', 1.1, 1.1002);
  const setAlert = async (price: string) => {
    await getPart(page, 'priceAlerts.bell').first().click();
    await getPart(page, 'priceAlerts.priceAlertScreen.textInput').fill(price);
    await getPart(page, 'priceAlerts.priceAlertScreen.submitButton').click();
    // Waiting until the form has left the page lets calls follow one another; the next click on
    // the bell cannot meet the old form.
    await getPart(page, 'priceAlerts.priceAlertScreen.submitButton').waitFor({ state: 'detached' });
  };
  return { ...app, setAlert };
};

it('an alert fires at its price, its message leads to the instrument, and it is among the triggered', async () => {
  const { page, setAlert, pinPrice, close } = await open();
  await setAlert('1.105');
  await getRows(page).getByText('1.10500').waitFor();
  await page.getByRole('button', { name: 'Back' }).first().click();
  await page.getByRole('tab', { name: /Portfolio/ }).click();

  // Both prices lie above 1.105. The second is the one to buy at, which the instrument screen
  // shows as 1.10530.
  await pinPrice('EURUSD', 1.1051, 1.1053);
  await page.getByText('EURUSD reached 1.10500').click();
  await getPart(page, 'instrumentScreen.buySellButtons.buyPrice').getByText('1.10530').waitFor();
  await page.getByRole('tab', { name: /Triggered/ }).click({ force: true });
  await getRows(page).getByText('1.10500').waitFor();
  await close();
});

it('whoever blocks notifications is told that an alert shows in the app alone, and there it does', async () => {
  const { page, address, sandboxRequest, setAlert, pinPrice, close } = await open('denied');
  await setAlert('1.105');
  await page.getByText('you will see this alert only in the app').waitFor();
  await setAlert('1.11');
  await page.getByRole('button', { name: 'Back' }).first().click();
  // This passes 1.105 but not 1.11, so the second alert is left to fire after the new start.
  await pinPrice('EURUSD', 1.1051, 1.1053);
  await page.getByText('EURUSD reached 1.10500').waitFor();

  // Also after a new start, on a screen that shows no alerts.
  await page.goto(`${address}/discover`);
  const isListening = async () =>
    (await sandboxRequest('GET', '/sandbox/push')).some(
      (device: { isListening: boolean }) => device.isListening,
    );
  // The price may move only once a device listens; a message sent earlier could be missed.
  await expect.poll(isListening, { timeout: 10_000 }).toBe(true);
  await pinPrice('EURUSD', 1.1101, 1.1103);
  await page.getByText('EURUSD reached 1.11000').waitFor();
  await close();
});

it('all alerts that can be removed are, and the one that cannot stays with a word about it', async () => {
  const { page, setAlert, pinPrice, disturbCalls, close } = await open();
  for (const price of ['1.101', '1.102', '1.103']) await setAlert(price);
  await pinPrice('EURUSD', 1.104, 1.1042);
  await page.getByRole('tab', { name: /Triggered/ }).click({ force: true });
  await expect.poll(() => getRows(page).count(), { timeout: 10_000 }).toBe(3);

  // The error is set up after all three alerts have fired. Two removals then succeed and one
  // fails, which takes the rows from 3 to 1.
  await disturbCalls({ DELETE_ALERT_HISTORY: { error: 4 } });
  await getPart(page, 'priceAlerts.priceAlertWidget.removeAllButton').click();
  await getPart(page, 'priceAlerts.removal.primary.button').click();
  await page
    .getByText(/could not|failed|unable/i)
    .first()
    .waitFor();
  await expect.poll(() => getRows(page).count(), { timeout: 10_000 }).toBe(1);
  await close();
});
