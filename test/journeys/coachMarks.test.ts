/*
 * Opens the instrument screen in an English and an Arabic locale and checks its two tips: where
 * each one stands, that it takes the focus, and that neither returns after a reload. Their order
 * is not fixed, so expectTip reads which one is up, finds its control in TIPS and returns its id.
 * The two ids together must make up the whole table.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { startApp } from '../startApp.ts';

/** Each tip, and the control that it is about. */
const TIPS = {
  'instrumentScreen.crosshairTip': 'chart.options.view',
  'instrumentScreen.header.rightSide.priceAlertsTip': 'priceAlerts.bell',
};
type Tip = keyof typeof TIPS;

const getBox = async (page: Page, id: string) => (await page.getByTestId(id).boundingBox())!;
const getMiddle = ({ x, width }: { x: number; width: number }) => x + width / 2;

it.each(['en-US', 'ar-EG'])(
  'in %s, tips point at the chart and at the bell, and come once',
  async (locale) => {
    const { page, close } = await startApp({
      path: '/instrument/EURUSD',
      user: 'ann',
      coachMarks: true,
      flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
      device: { locale },
    });

    /** Whichever control stands still first is pointed at first. */
    const expectTip = async (): Promise<Tip> => {
      // The ids of the tongue and the dismiss button go on after "Tip", so the pattern finds the
      // tip alone. With two tips up at once, getAttribute would throw, as it wants a single match.
      const shown = page.getByTestId(/Tip$/);
      const tip = (await shown.getAttribute('data-testid')) as Tip;
      const [box, tongue, target] = await Promise.all([
        getBox(page, tip),
        getBox(page, `${tip}.tongue`),
        getBox(page, TIPS[tip]),
      ]);
      // From the bottom edge of the control to the top of the tip: a control at 100 that is 40
      // high puts the tip at 164.
      expect(box.y - target.y - target.height).toBeCloseTo(24, 0);
      expect(getMiddle(tongue)).toBeCloseTo(getMiddle(target), 0);
      await expect
        .poll(() => page.evaluate(() => document.activeElement?.getAttribute('data-testid')))
        .toBe(`${tip}.dismiss`);
      return tip;
    };

    const first = await expectTip();
    await page.keyboard.press('Escape');
    // Without this wait, the next expectTip could read the tip that is still closing.
    await page.getByTestId(first).waitFor({ state: 'detached' });
    // Whoever has closed a tip to trade is not stopped by the next one.
    await page.getByTestId('instrumentScreen.buySellButtons.buyPrice').click();
    const confirmation = page.getByRole('dialog');
    await confirmation.waitFor();
    await page.keyboard.press('Escape');
    await confirmation.waitFor({ state: 'detached' });
    const second = await expectTip();
    expect([first, second].toSorted()).toEqual(Object.keys(TIPS).toSorted());
    await page.getByTestId(`${second}.dismiss`).click();
    await page.getByTestId(second).waitFor({ state: 'detached' });

    await page.reload();
    await page.getByTestId('instrumentScreen.buySellButtons.sellPrice').waitFor();
    // There is no event for a tip that does not come, so it gets five seconds in which it could.
    await page.waitForTimeout(5000);
    expect(await page.getByTestId(/Tip$/).count()).toBe(0);
    await close();
  },
);
