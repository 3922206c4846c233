/*
 * Takes the RSI settings of the chart through leaving, saving, reloading and a failing storage, in
 * both the newer and the older version. The path is always the same: the chart button opens the
 * modal, an indicator's icon opens its settings, and leaving these brings the modal back. The
 * period in the modal's row is therefore what shows whether a change was kept. Reloads tell what
 * was stored from what was merely in memory.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

const RSI = 'chart.options.indicators.row.rsi';
const SCREEN = 'tradingScreen.chartIndicators.settingsModal';
const MODAL = 'chart.options.indicators.view';

const getPeriod = (page: Page) => page.getByRole('textbox', { name: 'Period' });

/** One flag chooses both the modal and the settings screen. */
const startAtChart = (version: 'newer' | 'older') =>
  startApp({
    path: '/instrument/EURUSD',
    flags: { CHART_INDICATORS_MODAL_MVVM_2026_08: version === 'newer' },
  });

/**
 * Needs the modal to be open. It waits for the modal to be gone as well as for the field, since a
 * later look-up or press could otherwise meet the modal while it is closing.
 */
const openSettings = async (page: Page) => {
  await page.getByTestId(`${RSI}.icon`).click();
  await getPeriod(page).waitFor();
  await page.getByTestId(MODAL).waitFor({ state: 'detached' });
};

/**
 * Each of these leaves without saving. The keys serve as messages in the assertion, so a failure
 * names the way that caused it.
 */
const WAYS_BACK: Record<string, (page: Page) => Promise<unknown>> = {
  arrow: (page) => page.getByTestId('tradingScreen.chartIndicators.settings.header.backButton').click(),
  cancel: (page) => page.getByRole('button', { name: 'Cancel' }).click(),
  escape: (page) => page.keyboard.press('Escape'),
  browser: (page) => page.goBack(),
};

it.each(['newer', 'older'] as const)(
  'every way back from an indicator’s %s settings leads to its modal, and only Save changes it',
  async (version) => {
    const { page, close } = await startAtChart(version);
    const readPeriod = () => page.getByTestId(`${RSI}.period`).textContent();
    await page.getByTestId('chart.options.indicators.button').click();
    // Turns on the one indicator that this test uses. The count of checked switches after the save
    // relies on it being 1.
    await page.getByTestId(`${RSI}.toggleSwitch`).click();

    for (const [way, goBack] of Object.entries(WAYS_BACK)) {
      await openSettings(page);
      // The 9 is typed but not saved, so the row must still read (14) after each way back. A value
      // that leaked through would also spoil the rounds after it.
      await getPeriod(page).fill('9');
      await goBack(page);
      await page.getByTestId(SCREEN).waitFor({ state: 'detached' });
      expect(await readPeriod(), way).toBe('(14)');
    }
    expect(await page.getByText('Settings saved').count()).toBe(0);

    await openSettings(page);
    // The two versions give the period field different test ids, though it has the same accessible
    // name in both.
    await page.getByTestId(version === 'newer' ? 'Period.input' : 'Period.inputView').fill('21');
    await page.getByRole('button', { name: 'Field, Close' }).click();
    await page.getByRole('dialog').getByText('High', { exact: true }).click();
    await page.getByRole('button', { name: 'Field, High' }).waitFor();
    // The delay holds the mouse button down for 60 ms in each click, which gives the screen time
    // to close before the second click is complete.
    await page.getByRole('button', { name: 'Save' }).dblclick({ delay: 60 });
    await page.getByText('Settings saved').waitFor();
    expect(await readPeriod()).toBe('(21)');
    // The second tap has switched nothing in the modal that rose under it.
    expect(await page.getByRole('switch', { checked: true }).count()).toBe(1);
    // Many steps back have been made by now. An entry too many taken from the history would have
    // led away from the instrument.
    expect(new URL(page.url()).pathname).toBe('/instrument/EURUSD');

    // The modal is open now, and the screen is after the first reload. Neither comes back by itself.
    for (let reloads = 0; reloads < 2; reloads += 1) {
      await page.reload();
      await page.getByTestId('chart.options.indicators.button').waitFor();
      expect(await page.getByRole('dialog').count()).toBe(0);
      await page.getByTestId('chart.options.indicators.button').click();
      // After a reload nothing is left in memory, so (21) has to come from storage.
      expect(await readPeriod()).toBe('(21)');
      await openSettings(page);
    }
    await close();
  },
);

it.each(['newer', 'older'] as const)(
  'a full storage refuses a save of the %s settings and keeps what was saved before',
  async (version) => {
    const { page, close } = await startAtChart(version);
    // Does not wait for an outcome, because the first save is expected to succeed and the second
    // to be refused, with different messages.
    const save = async (period: string) => {
      await getPeriod(page).fill(period);
      await page.getByRole('button', { name: 'Save' }).click();
    };
    const readPeriodAfterReload = async () => {
      await page.reload();
      await page.getByTestId('chart.options.indicators.button').click();
      return page.getByTestId(`${RSI}.period`).textContent();
    };
    await page.getByTestId('chart.options.indicators.button').click();
    await openSettings(page);
    await save('21');
    await page.getByText('Settings saved').waitFor();

    await openSettings(page);
    await page.evaluate(() => {
      // Replacing the method on the prototype makes every later write to local or session storage
      // throw. It is done after the first save, and lasts until the reload, which brings the
      // browser's own method back.
      Storage.prototype.setItem = () => {
        throw new DOMException('Full', 'QuotaExceededError');
      };
    });
    await save('9');
    await page.getByText('We couldn’t save your settings').waitFor();
    await page.getByRole('button', { name: 'Cancel' }).click();
    await page.getByTestId(MODAL).waitFor();
    // The message of the first save must be gone by now too, so a refused save cannot be taken for
    // a successful one.
    expect(await page.getByText('Settings saved').count()).toBe(0);
    expect(await readPeriodAfterReload()).toBe('(21)');
    await close();
  },
);
