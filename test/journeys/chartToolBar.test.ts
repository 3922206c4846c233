/*
 * Chooses an interval by keyboard and a chart type by pointer, then reloads and expects both to be
 * kept. It runs once in a language read from left to right and once in one read from right to
 * left, where the arrow towards the start is the other one.
 */
import { expect, test } from 'vitest';
import { startApp } from '../startApp.ts';

const PATIENT = { timeout: 10_000 };

test.each([
  { locale: 'de-DE', towardsStart: 'ArrowLeft', isSheetRedesigned: false },
  { locale: 'ar', towardsStart: 'ArrowRight', isSheetRedesigned: true },
])('in $locale the chosen interval stays in sight, and the settings survive a reload', async (row) => {
  const app = await startApp({
    path: '/instrument/EURUSD',
    device: { locale: row.locale },
    flags: { BASE_MODAL_BOTTOMSHEET_2026_08: row.isSheetRedesigned },
  });
  const { page } = app;
  const strip = page.getByTestId('chart.options.timeIntervals.list');
  const selected = strip.getByRole('tab', { selected: true });
  const expectInSight = async (interval: string) => {
    await expect.poll(() => selected.getAttribute('data-testid'), PATIENT).toContain(interval);
    // How far the chosen tab sticks out at its worse side. A strip from 0 to 300 and a tab from
    // 280 to 320 give 20, so the poll goes on; a value below 0 means room on both sides, and below
    // 1 allows for fractions of a pixel.
    const getOverhang = async () => {
      const [outer, inner] = [(await strip.boundingBox())!, (await selected.boundingBox())!];
      return Math.max(outer.x - inner.x, inner.x + inner.width - outer.x - outer.width);
    };
    await expect.poll(getOverhang, PATIENT).toBeLessThan(1);
  };
  await selected.waitFor();
  await expectInSight('oneDay');

  await selected.focus();
  // The arrows are pressed from the focused tab, three steps from one day to one hour, and Enter
  // makes the choice.
  for (let step = 0; step < 3; step++) await page.keyboard.press(row.towardsStart);
  await page.keyboard.press('Enter');
  await expectInSight('oneHour');

  const area = page.getByTestId('chart.settings.types.area');
  await page.getByTestId('chart.settings.button').click();
  await area.click();
  await page.getByTestId('chart.settings.buttons.confirm').click();
  // The sheet must have closed after the confirmation before the reload cuts the page off.
  await area.waitFor({ state: 'detached' });

  await page.reload();
  await selected.waitFor();
  await expectInSight('oneHour');
  await page.getByTestId('chart.settings.button').click();
  expect(await area.getAttribute('aria-checked')).toBe('true');
  await app.close();
});
