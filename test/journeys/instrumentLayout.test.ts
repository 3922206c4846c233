import type { Browser, Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { launchBrowser, startApp } from '../startApp.ts';

let browser: Browser;
beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser.close());

const setTextSize = async (page: Page, standard: number) => {
  const session = await page.context().newCDPSession(page);
  await session.send('Page.enable');
  await session.send('Page.setFontSizes', { fontSizes: { standard } });
};

const openNarrow = async (symbol: string, locale: string, textSize: number, now = Date.now) => {
  const app = await startApp(browser, {
    path: `/instrument/${symbol}`,
    user: 'ann',
    world: { now },
    flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false },
    device: { locale, viewport: { width: 320, height: 640 } },
    prepare: (page) => setTextSize(page, textSize),
  });
  await app.page.getByTestId('instrumentScreen.buySellButtons.buyPrice').getByText(/\d/).waitFor();
  await app.page.evaluate(() => document.fonts.ready);
  return app;
};

/** By how much a text is wider than its own box or the one around it. */
const getExcess = (text: Locator) =>
  text.evaluate((element) => {
    const range = document.createRange();
    range.selectNodeContents(element);
    const room = Math.min(element.clientWidth, element.parentElement!.clientWidth);
    return Math.max(range.getBoundingClientRect().width, element.scrollWidth) - room;
  });

// Cut short, "XAUUSD.247" reads as another instrument.
it.each([
  ['BTCUSD', 'en-US', 16],
  ['XAUUSD.247', 'de-DE', 24],
])('on a narrow phone the prices leave room for all of %s (%s, text of %i)', async (...setting) => {
  const { page, close } = await openNarrow(...setting);
  const name = page.getByTestId('instrumentScreen.header.leftSide.symbol').getByText(setting[0]);
  await expect.poll(() => getExcess(name)).toBeLessThan(1);
  await close();
});

it('neither the countdown, a ring of focus nor a tile of the settings is cut with large text', async () => {
  const { page, close } = await openNarrow('XAUUSD', 'de-DE', 24, () => Date.now() + 3 * 86_400_000);
  await expect.poll(() => getExcess(page.getByText(/^Öffnet in \d/))).toBeLessThan(1);

  const button = page.getByTestId('chart.settings.button');
  await button.focus();
  const ringOverhang = await button.evaluate((element) => {
    const { outlineOffset, outlineWidth } = getComputedStyle(element);
    const ring = Number.parseFloat(outlineOffset) + Number.parseFloat(outlineWidth);
    const chart = element.closest('[data-testid="instrumentScreen"]')!;
    return element.getBoundingClientRect().bottom + ring - chart.getBoundingClientRect().bottom;
  });
  expect(ringOverhang).toBeLessThan(1);

  await button.click();
  const label = page.getByText('Volumenkerze');
  await label.waitFor();
  await expect.poll(() => getExcess(label)).toBeLessThan(1);
  expect((await label.boundingBox())!.height).toBeLessThan(30);
  await close();
});

it('a double click on a row selects no text of the screen that it opens, and still a word in a field', async () => {
  const { page, close } = await startApp(browser);
  await page.getByTestId('price-row.EURUSD').getByText('%').click();
  // The second half is late enough for the screen to be under it.
  const price = page.getByTestId('instrumentScreen.buySellButtons.sellPrice').getByText(/\d/);
  const { x, y } = (await price.boundingBox())!;
  await page.mouse.move(x + 4, y + 4);
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  const readSelection = () => page.evaluate(() => String(getSelection()));
  expect(await readSelection()).toBe('');

  await price.dblclick();
  expect(await readSelection()).toMatch(/\d/);

  await page.goBack();
  await page.getByTestId('discoverScreen.searchInput').click();
  const field = page.getByRole('textbox').or(page.getByRole('searchbox'));
  await field.fill('gold');
  await field.dblclick({ position: { x: 12, y: 8 } });
  expect(await readSelection()).toBe('gold');
  await close();
});
