/*
 * Measures the instrument page where room is scarce: narrow screens, large text, a raised keyboard
 * and a click that lands on a screen just opened. Most checks compare boxes in the page, so
 * openNarrow first waits for a price and for the fonts, both of which change widths. Text size and
 * keyboard are set from outside the page through helpers, and a test that changes them for later
 * steps puts them back.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { findMarketTile } from '../marketCards.ts';
import { isWhole, showKeyboard } from '../pageKeyboard.ts';
import { startApp } from '../startApp.ts';

/**
 * Uses a DevTools session, which Chromium alone offers, to change the browser's standard font
 * size. Text sized relative to it grows, while sizes fixed in pixels stay.
 */
const setTextSize = async (page: Page, standard: number) => {
  const session = await page.context().newCDPSession(page);
  await session.send('Page.enable');
  await session.send('Page.setFontSizes', { fontSizes: { standard } });
};

/**
 * The clock is handed over as a function and not as a time, so it can go on running in the app's
 * world.
 */
const openNarrow = async (symbol: string, locale: string, textSize: number, now = Date.now) => {
  const app = await startApp({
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
    // A range measures the text itself, even where its box clips it. The narrower of the element
    // and its parent is the room: text of 108 pixels in a box of 100 gives 8, and text that fits
    // gives 0. Callers allow less than 1, since clientWidth is rounded and the range is not.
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
  await expect.poll(() => getExcess(name), { timeout: 10_000 }).toBeLessThan(1);
  // The next test has the same page.
  await setTextSize(page, 16);
  await close();
});

it('neither the countdown, a ring of focus nor a tile of the settings is cut with large text', async () => {
  // Sets the world's clock three days ahead, as 86,400,000 ms are one day.
  const { page, close } = await openNarrow('XAUUSD', 'de-DE', 24, () => Date.now() + 3 * 86_400_000);
  await expect.poll(() => getExcess(page.getByText(/^Öffnet in \d/))).toBeLessThan(1);

  const button = page.getByTestId('chart.settings.button');
  await button.focus();
  // The outline is read while the button has the focus, so focus() must come first. If the button
  // ends at 600, with an offset of 2 and a width of 2, the ring reaches 604; a chart that ends at
  // 604 gives 0.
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
  // A label can fit in width because it has wrapped. The limit on its height rules out a second
  // line.
  expect((await label.boundingBox())!.height).toBeLessThan(30);
  await close();
});

it('the keyboard of a small phone leaves the whole field in sight, with the toolbar below it', async () => {
  const { page, close } = await openNarrow('EURUSD', 'en-US', 16);
  const done = page.getByRole('toolbar').getByRole('button', { name: 'Done' });
  // The keyboard takes 430 of the 640 pixels, so the container has to fit into the rest. It is
  // lowered again at the end, and the toolbar awaited as gone, so that the next field starts from
  // the same state.
  const expectRoom = async (id: string) => {
    await page.getByTestId(`${id}.input`).click();
    await showKeyboard(page, 430);
    await done.waitFor();
    await expect.poll(() => isWhole(page.getByTestId(`${id}.container`))).toBe(true);
    await showKeyboard(page, 0);
    await done.waitFor({ state: 'detached' });
  };
  await expectRoom('numericStepper');
  await page.getByTestId('instrumentScreen.lotInput.settingsButton').click();
  await expectRoom('orderEntryScreen.lots');
  await close();
});

/** Clicks on whatever lies over the element, as soon as that is there. */
const clickAtOnce = (page: Page, testId: string) =>
  page.evaluate((id) => {
    // Looks again in each frame until the element exists, then clicks what is topmost 4 pixels
    // inside its corner. A layer that shields the new screen therefore receives the click, as it
    // would from a finger.
    const look = (): unknown => {
      const box = document.querySelector(`[data-testid="${id}"]`)?.getBoundingClientRect();
      if (!box) return requestAnimationFrame(look);
      return (document.elementFromPoint(box.x + 4, box.y + 4) as HTMLElement).click();
    };
    look();
  }, testId);

it('a double click on a row neither presses nor selects what it opens, and still selects a word elsewhere', async () => {
  const { page, close } = await startApp();
  await (await findMarketTile(page, 'EURUSD')).click();
  // The second half is late enough for the screen to be under it.
  await clickAtOnce(page, 'instrumentScreen.buySellButtons.sell');
  const { x, y } = (await page.getByTestId('instrumentScreen.tabs').getByText('Overview').boundingBox())!;
  // Pressing with a click count of 2 is the second half of a double click, at which a browser
  // selects the word under the pointer. The text has only just appeared there, so nothing may be
  // selected.
  await page.mouse.move(x + 4, y + 4);
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  const readSelection = () => page.evaluate(() => String(getSelection()));
  expect(await readSelection()).toBe('');

  // The position is near the start of the box, where the letters are. The centre of a wide heading
  // may be empty, and a double click there would not select the word.
  await page.getByRole('heading', { name: 'Portfolio' }).dblclick({ position: { x: 12, y: 8 } });
  expect(await readSelection()).toBe('Portfolio');

  await page.goBack();
  await page.getByTestId('discoverScreen.searchInput').click();
  const field = page.getByRole('textbox').or(page.getByRole('searchbox'));
  await field.fill('gold');
  // In Chromium the page's selection, turned into a string, also gives the selected text of a
  // focused field, so the same reader serves here.
  await field.dblclick({ position: { x: 12, y: 8 } });
  expect(await readSelection()).toBe('gold');
  await close();
});
