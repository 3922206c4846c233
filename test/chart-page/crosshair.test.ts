/*
 * Drives the crosshair of the chart page in a real browser, by pointer, by keyboard and by
 * messages such as the app sends. Each test opens the page through `open`, which fills the shared
 * `chart` that the locators and readers below use. It then compares what the page shows with the
 * messages it has sent back. Much of this concerns which changes are reported: the user's are,
 * those that the app itself sent are not.
 */
import { afterEach, expect, test } from 'vitest';
import type { MessageToPage } from '../../src/chart-page/messages/MessageToPage.ts';
import { levelBars, mainLine, tradingStart } from './lineMessages.ts';
import { type OpenChartPage, openChartPage } from './openChartPage.ts';
import { middleOf, takePointer } from './takePointer.ts';

let chart: OpenChartPage;
// Every test also asserts that the page reported no error of its own. The hook uses the shared
// `chart`, so each test has to call `open` first.
afterEach(async () => {
  expect(await chart.heard('webViewError')).toEqual([]);
  await chart.close();
});

const open = async (start: MessageToPage = {}) => {
  // Keys in `start` replace those of `tradingStart` whole; they are not merged deeply. That is why
  // the last test spreads the strings itself.
  chart = await openChartPage({ start: { ...tradingStart, ...start }, device: { hasTouch: true } });
};
const handle = () => chart.frame.getByRole('slider', { name: 'Crosshair' });
const plus = () => chart.frame.getByRole('button', { name: 'Create new order' });
const readPrice = async () => Number(await chart.frame.locator('.crosshair-price').innerText());
const readTime = () => chart.frame.locator('.crosshair-time').innerText();

test.each(['mouse', 'finger'] as const)('a %s holds, drags, pans beside it and closes it', async (kind) => {
  await open();
  const pointer = await takePointer(chart, kind);
  await pointer.press({ x: 150, y: 120 });
  await handle().waitFor();
  const first = await readPrice();
  // The app echoes the price at which the crosshair opened while the pointer is still down. The
  // drag that follows must not be undone by it.
  await chart.send({ crosshair: { isOn: true, price: first } });
  await pointer.moveBy(-40, 60);
  await pointer.lift();
  const [second, time] = [await readPrice(), await readTime()];
  // The press was at 120 and moved down by 60, which gives 180. With precision 0 the centre may be
  // up to half a pixel away from 180.5.
  expect((await middleOf(handle())).y).toBeCloseTo(180.5, 0);
  expect(await chart.heard('crosshairToggled')).toEqual([{ isOn: true, price: first }]);

  await pointer.drag(handle(), 40, -30);
  const third = await readPrice();
  // Going 30 pixels back up after 60 down ends between the two earlier prices.
  expect([second < third, third < first]).toEqual([true, true]);
  expect(await readTime()).not.toBe(time);
  // One report for each finished drag, not one for every move. The opening price is told by
  // `crosshairToggled` alone.
  expect(await chart.heard('crosshairPriceUpdated')).toEqual([{ price: second }, { price: third }]);

  const timeBeforePan = await readTime();
  // This drag starts away from the handle, so it moves the bars under a crosshair that stays:
  // another time, the same price.
  await pointer.drag({ x: 40, y: 260 }, 200, 0);
  expect(await readTime()).not.toBe(timeBeforePan);
  expect(await readPrice()).toBe(third);

  await pointer.tap(chart.frame.getByRole('button', { name: 'Close: Crosshair' }));
  expect(await handle().count()).toBe(0);
  expect((await chart.heard('crosshairToggled')).slice(1)).toEqual([{ isOn: false }]);
});

test('neither a tap nor a slow pan is a long press', async () => {
  await open();
  const finger = await takePointer(chart, 'finger');
  await finger.tap({ x: 100, y: 100 });
  // The waits give a wrongly started long press time to fire: first after the finger has gone,
  // then while it rests at the end of a pan.
  await chart.page.waitForTimeout(600);
  await finger.press({ x: 100, y: 200 });
  await finger.moveBy(60, 0);
  await chart.page.waitForTimeout(600);
  await finger.lift();
  expect(await chart.heard('crosshairToggled')).toEqual([]);
});

test('an echo, an old price, one out of view and 0 leave it where it is', async () => {
  await open({ crosshair: { isOn: true, price: 1.105 } });
  expect(await readPrice()).toBe(1.105);
  await handle().press('ArrowDown');
  await handle().press('ArrowDown');
  // Two presses of the arrow key took the price from 1.105 to 1.10498. In turn come the echo of
  // the first step, the price from before, one outside the view, zero and no price.
  for (const price of [1.10499, 1.105, 7, 0, undefined]) {
    await chart.send({ crosshair: { isOn: true, price } });
    expect(await readPrice()).toBe(1.10498);
  }
  // A price that is in view and is no echo does move it.
  await chart.send({ crosshair: { isOn: true, price: 1.095 } });
  expect(await readPrice()).toBe(1.095);

  await chart.send({ crosshair: { isOn: false } });
  expect(await handle().count()).toBe(0);
  await chart.send({ crosshair: { isOn: true, price: 7 } });
  // Opened with a price out of view, it takes a place inside the view, here within 0.0005 of 1.1.
  expect(await readPrice()).toBeCloseTo(1.1, 3);
  expect(await chart.heard('crosshairPriceUpdated')).toEqual([{ price: 1.10499 }, { price: 1.10498 }]);
  expect(await chart.heard('crosshairToggled')).toEqual([]);
});

test('it waits for the bars, reads the one under it, and its plus tells its price and the bid', async () => {
  // Without bars there is no scale to stand on, so the crosshair stays hidden although it is on.
  // The price has more digits than the instrument and is read as 1.105 later.
  await open({ initialBars: [], crosshair: { isOn: true, price: 1.1050049 } });
  expect(await handle().count()).toBe(0);
  await chart.send({ initialBars: levelBars, decimalPlaces: 5 });
  const finger = await takePointer(chart, 'finger');
  await finger.drag(chart.frame.locator('.crosshair-time'), 200, 0);
  // With the time of the last bar this changes that bar instead of adding one, so the new price
  // shows up as its close.
  await chart.send({ latestBar: { Close: 1.10123, Volume: 1, DT: levelBars.at(-1)!.DT } });
  expect(await chart.frame.locator('.crosshair-bar').allTextContents()).toEqual([
    'O 1.09699H 1.11000L 1.09000C 1.10123',
  ]);

  await finger.tap(plus());
  // Neither dragging the time label sideways nor tapping the plus has changed the price.
  expect(await readPrice()).toBe(1.105);
  await expect
    .poll(() => chart.heard('crosshairPlusIconClicked'))
    .toEqual([{ crosshairPrice: 1.105, currentPrice: 1.10123 }]);
  await chart.send({ tradingFromChartFlags: { enabled: true, showCrosshairPlus: false } });
  expect(await plus().count()).toBe(0);
});

test("it gives way to an order's line, and leaves the user's setting alone", async () => {
  await open({ crosshair: { isOn: true } });
  // A hidden order line takes no room, so the crosshair stays. Once the line is visible, not even
  // a long press brings the crosshair up.
  await chart.send({ ...mainLine(1.1), hideMainPriceLine: true });
  expect(await handle().count()).toBe(1);
  await chart.send({ ...mainLine(1.1), hideMainPriceLine: false, crosshair: { isOn: false } });
  const finger = await takePointer(chart, 'finger');
  await finger.press({ x: 150, y: 60 });
  await chart.page.waitForTimeout(700);
  await finger.lift();
  expect(await handle().count()).toBe(0);

  await chart.send(mainLine(null));
  // Only the button's availability is reported, once when the line appears and once when it goes.
  // A `crosshairToggled` here would change the user's own setting.
  expect(await chart.heard('crosshairDisabled')).toEqual([
    { isCrosshairBtnDisabled: true },
    { isCrosshairBtnDisabled: false },
  ]);
  expect(await chart.heard('crosshairToggled')).toEqual([]);
});

test('its controls have the names that the app sends', async () => {
  const names = { crosshair: 'Fadenkreuz', close: 'Schließen' };
  await open({ crosshair: { isOn: true }, strings: { ...tradingStart.strings!, ...names } });
  expect(await chart.frame.getByRole('button', { name: 'Schließen: Fadenkreuz' }).count()).toBe(1);
  expect(await plus().count()).toBe(1);
});
