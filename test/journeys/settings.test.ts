/*
 * Changes settings through the newer and the older profile menu and checks that they take effect
 * on other screens. Every test starts through `open`, which sets up a user with a pinned price and
 * a known book. The settings are clicked in the interface and their results read elsewhere: in the
 * portfolio's amounts, in an order that needs no dialog, in the chart's background. The last test
 * changes them in the older screens and reads them back in the newer one, so both must share the
 * same records.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const OLDER = { PROFILE_MENU_REDESIGN_2026_07: false, PROFILE_MENU_SETTINGS_REDESIGN_2026_07: false };
const NEWER = { PROFILE_MENU_REDESIGN_2026_07: true, PROFILE_MENU_SETTINGS_REDESIGN_2026_07: true };
const SETTINGS = 'profileMenuSettingsScreen';

/**
 * The caller's flags are spread last, so they win over the default here. The open position puts
 * the EURUSD row into the portfolio that `expectHiddenAmounts` looks for.
 */
const open = async (path: string, flags: object) => {
  const app = await startApp({
    path,
    user: 'ann',
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, ...flags },
  });
  app.page.setDefaultTimeout(15_000);
  // Bid and ask stay put: a buy is offered at 1.1002, drawn with five decimals as 1.10020, which
  // is the text `buyWithOneTap` waits for.
  await app.pinPrice('EURUSD', 1.1, 1.1002);
  await app.setBook({
    balance: 100_000,
    positions: [{ symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.09 }],
  });
  return { ...app, countOrders: async () => (await app.readBook()).ledger.length };
};

const openSettings = async (page: Page) => {
  await page.getByTestId('profileMenuScreen.account.actions.settings').click();
  await page.getByTestId(`${SETTINGS}.screen`).waitFor();
};
const getSwitch = (page: Page, name: string) => page.getByRole('switch', { name });
const acceptOneTapTrading = async (page: Page) => {
  await page.getByTestId('instrumentScreen.oneTapTrading.checkbox').click();
  await page.getByTestId('instrumentScreen.oneTapTrading.confirmButton').click();
  await page.getByTestId('instrumentScreen.oneTapTrading.modal').waitFor({ state: 'detached' });
};
/** Hidden amounts are drawn as dots. */
const expectHiddenAmounts = (page: Page) =>
  expect
    .poll(() => page.getByTestId('portfolioScreen.tradesView.scrollView').innerText(), { timeout: 10_000 })
    .toMatch(/Equity\s+\$\s+Positions.*EURUSD\s+@\s*$/s);

/** On the instrument's screen, which a reload has just brought. */
const buyWithOneTap = async ({ page, countOrders }: Awaited<ReturnType<typeof open>>) => {
  // The ledger is compared with its own earlier length, so entries it already holds do not matter.
  const before = await countOrders();
  await page
    .getByTestId('instrumentScreen.buySellButtons.buyPrice')
    .getByText(/1[.,]10020/)
    .waitFor();
  await page.waitForTimeout(600);
  await page.getByTestId('instrumentScreen.buySellButtons.buy').click();
  await expect.poll(countOrders).toBe(before + 1);
  expect(await page.getByRole('dialog').count()).toBe(0);
};

it('what the newer settings change holds elsewhere, at once and after a reload', async () => {
  const app = await open('/profile', NEWER);
  const { page, address } = app;
  await openSettings(page);
  await getSwitch(page, 'Private mode').click();
  await getSwitch(page, 'Dark mode').click();
  await getSwitch(page, 'One tap trading').click();
  // Turning it on first asks for consent, so the switch has to stay off until
  // `acceptOneTapTrading` has ticked the box and confirmed.
  await page.getByTestId('instrumentScreen.oneTapTrading.cancelButton').waitFor();
  expect(await getSwitch(page, 'One tap trading').isChecked()).toBe(false);
  await acceptOneTapTrading(page);
  expect(await getSwitch(page, 'One tap trading').isChecked()).toBe(true);

  await page.getByTestId(`${SETTINGS}.backButton`).click();
  await page.getByTestId('profileMenuScreen.backButton').click();
  await page.getByTestId('bottomNavigation.buttons.portfolio').click();
  await expectHiddenAmounts(page);
  await page.getByTestId('bottomNavigation.buttons.home').click();
  // Only white space may stand between the dollar sign and the next label, which begins with a
  // capital; a digit there would fail the match.
  await expect.poll(() => page.locator('#root').innerText()).toMatch(/Free margin\s+\$\s+[A-Z]/);

  // `goto` loads the app anew, so from here on the settings come from what was kept, not from
  // memory.
  await page.goto(`${address}/portfolio`);
  await expectHiddenAmounts(page);
  await page.goto(`${address}/instrument/EURUSD`);
  await buyWithOneTap(app);
  // The chart is a frame with its own document, so its background has to be read in there; the
  // styles of the app around it would not show whether the chart has followed.
  const chart = await page.getByTestId('instrumentScreen.chart.view').elementHandle();
  const frame = (await chart!.contentFrame())!;
  await expect
    .poll(() => frame.evaluate(() => getComputedStyle(document.body).backgroundColor))
    .toBe('rgb(0, 11, 28)');
  await app.close();
});

it('a language changes in place, and one of the other direction with one restart', async () => {
  const app = await open('/profile', NEWER);
  const { page } = app;
  // Counted from after the first start, so 0 later means that the page was not loaded again.
  let loads = 0;
  page.on('load', () => loads++);
  await openSettings(page);
  const pick = async (name: string) => {
    await page.getByTestId(`${SETTINGS}.preferences.actions.language`).click();
    await page.getByRole('radio', { name, exact: true }).click();
  };
  await pick('Deutsch');
  await page.getByRole('heading', { name: 'Einstellungen', exact: true }).waitFor();
  await page.getByRole('radiogroup').waitFor({ state: 'detached' });
  expect(loads).toBe(0);

  await pick('العربية');
  await page.getByTestId('profileMenuSettings.languagePicker.confirmButton').click();
  await page.locator('html[dir=rtl]').getByTestId('profileMenuSettingsScreen.screen').waitFor();
  expect(loads).toBe(1);
  // One load was the app's own restart and this one is the test's, which makes 2; another restart
  // would make it 3.
  await page.reload();
  await page.locator('html[dir=rtl]').getByText('العربية').waitFor();
  expect(loads).toBe(2);
  await app.close();
});

it('the older settings change the same records', async () => {
  const app = await open('/discover', OLDER);
  const { page, address } = app;
  await page.getByRole('button', { name: 'Open profile menu' }).click();
  await page.getByTestId('profileDrawerMenu.settings').click();
  await getSwitch(page, 'Dark mode').click();
  await getSwitch(page, 'One tap trading').click();
  await acceptOneTapTrading(page);
  await page.getByRole('dialog', { name: 'One tap trading is on' }).getByRole('button').click();
  await page.getByRole('button', { name: 'About' }).click();
  expect(await page.getByTestId('app-update-id').innerText()).toMatch(/^[\w-]{10}$/);
  await page.keyboard.press('Escape');
  await page.getByTestId('tradingSettingsScreen.options.languageSettings').click();
  await page.getByRole('radio', { name: 'Deutsch' }).click();
  await page.getByRole('heading', { name: 'Einstellungen', exact: true }).waitFor();

  await page.getByRole('button', { name: 'Zurück' }).click();
  await page.getByTestId('profileDrawerMenu.settings').click({ trial: true });

  await page.goto(`${address}/instrument/EURUSD`);
  await buyWithOneTap(app);

  // A start begins with the flags that the last one ended with. Others would turn its screens over as they come.
  await Promise.all([
    page.waitForResponse((reply) => reply.url().includes('/flags/sdk/')),
    app.sandboxRequest('POST', '/flags', NEWER),
  ]);
  // The reply has arrived, but that does not tell when the page has dealt with it, and the next
  // start depends on the flags it kept.
  await page.waitForTimeout(1000);
  await page.goto(`${address}/profile`);
  await openSettings(page);
  await page.getByTestId(`${SETTINGS}.preferences.actions.language.value`).getByText('Deutsch').waitFor();
  // `all` does not wait for anything, so the line before must have seen the screen first. The
  // answers are compared by position.
  const switches = await page.getByRole('switch').all();
  // One-tap trading, private mode and dark mode.
  expect(await Promise.all(switches.map((one) => one.isChecked()))).toEqual([true, false, true]);
  await app.close();
});
