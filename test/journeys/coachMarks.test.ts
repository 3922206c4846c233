import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchBrowser, startApp } from '../startApp.ts';

let browser: Browser;
beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser.close());

const CHART = 'instrumentScreen.crosshairTip';
const BELL = 'instrumentScreen.header.rightSide.priceAlertsTip';

const getBox = async (page: Page, id: string) => (await page.getByTestId(id).boundingBox())!;
const getMiddle = ({ x, width }: { x: number; width: number }) => x + width / 2;

it.each(['en-US', 'ar-EG'])(
  'in %s, tips point at the chart and at the bell, and come once',
  async (locale) => {
    const { page, close } = await startApp(browser, {
      path: '/instrument/EURUSD',
      user: 'ann',
      coachMarks: true,
      flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
      device: { locale },
    });

    const expectTipBelow = async (tip: string, control: string) => {
      await page.getByTestId(tip).waitFor();
      const [box, tongue, target] = await Promise.all([
        getBox(page, tip),
        getBox(page, `${tip}.tongue`),
        getBox(page, control),
      ]);
      expect(box.y - target.y - target.height).toBeCloseTo(24, 0);
      expect(getMiddle(tongue)).toBeCloseTo(getMiddle(target), 0);
      await expect
        .poll(() => page.evaluate(() => document.activeElement?.getAttribute('data-testid')))
        .toBe(`${tip}.dismiss`);
    };

    await expectTipBelow(CHART, 'chart.options.view');
    await page.keyboard.press('Escape');
    await expectTipBelow(BELL, 'priceAlerts.bell');
    await page.getByTestId(`${BELL}.dismiss`).click();
    await page.getByTestId(BELL).waitFor({ state: 'detached' });

    await page.reload();
    await page.getByTestId('instrumentScreen.buySellButtons.sellPrice').waitFor();
    await page.waitForTimeout(1500);
    expect(await page.getByTestId(/Tip$/).count()).toBe(0);
    await close();
  },
);
