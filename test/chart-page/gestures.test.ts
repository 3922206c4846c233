/*
 * Tests panning, flinging, zooming and scaling of the chart, and the requests for older bars that
 * panning sets off. `open` extends the chart page with gestures: `swipe` sends raw touch events
 * for one or more fingers, `drag` uses the mouse, and both wait until the chart has settled. The
 * tests then compare where marks and candles stand, whether the surrounding screen has scrolled,
 * and what the app was told. Positions are pixels of the page, and x = 360 lies on the price axis.
 */
import { expect, onTestFinished, test } from 'vitest';
import type { MessageToPage } from '../../src/chart-page/messages/MessageToPage.ts';
import { readChart, recordPaintedTexts } from '../readChart.ts';
import { TEST_MOMENT } from '../testClock.ts';
import { inventBars } from './inventBars.ts';
import { openChartPage } from './openChartPage.ts';

type Point = [x: number, y: number];

const HOUR = 3_600_000;
const STEPS = 8;

const open = async (start: MessageToPage = {}) => {
  const chart = await openChartPage({
    start,
    prepare: recordPaintedTexts,
    device: { hasTouch: true },
  });
  onTestFinished(chart.close);
  const { page } = chart;
  // The screen around the chart scrolls.
  await page.evaluate(() => document.body.style.setProperty('height', '2000px'));
  // Touches go through the browser's debugging protocol, which takes several fingers and a time
  // for each event.
  const session = await page.context().newCDPSession(page);

  /** The events carry their own times, so that a busy machine does not slow the fingers. */
  const swipe = async (fingers: [from: Point, to: Point][], { isFlung = false } = {}) => {
    // The protocol expects seconds since the epoch. A swipe has eight steps of 12 milliseconds, 96
    // in all.
    const start = await page.evaluate(() => (performance.timeOrigin + performance.now()) / 1000);
    for (let step = 0; step <= STEPS; step++) {
      // Step 0 puts the fingers down at `from`, and the last step reaches `to` exactly.
      await session.send('Input.dispatchTouchEvent', {
        type: step === 0 ? 'touchStart' : 'touchMove',
        timestamp: start + step * 0.012,
        touchPoints: fingers.map(([from, to], id) => ({
          id,
          x: from[0] + ((to[0] - from[0]) * step) / STEPS,
          y: from[1] + ((to[1] - from[1]) * step) / STEPS,
        })),
      });
    }
    // Lifted 5 milliseconds after the last move, a finger still has its speed. After 200 it has
    // come to rest, and the chart must not run on.
    const timestamp = start + STEPS * 0.012 + (isFlung ? 0.005 : 0.2);
    await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
    await chart.settle();
  };
  const drag = async (from: Point, to: Point) => {
    await page.mouse.move(...from);
    await page.mouse.down();
    await page.mouse.move(...to, { steps: STEPS });
    await page.mouse.up();
    await chart.settle();
  };
  const read = () => readChart(chart.frame);
  // Undefined means that no such mark is in view, which the fling test below waits to change.
  const placeOf = async (text: string) => (await read()).timeMarks.find((mark) => mark.text === text)?.x;
  return { ...chart, swipe, drag, read, placeOf, scrolled: () => page.evaluate(() => scrollY) };
};

test('the bars follow mouse and finger, and run on after a fling', async () => {
  const chart = await open();
  const start = (await chart.placeOf('Mar 11'))!;
  await chart.drag([100, 100], [140, 110]);
  expect(await chart.placeOf('Mar 11')).toBeCloseTo(start + 40);
  await chart.swipe([
    [
      [100, 100],
      [180, 140],
    ],
  ]);
  // The mouse moved the bars by 40 and the finger by another 80. The finger also went down by 40,
  // yet the screen did not scroll, because the swipe was mostly sideways.
  expect(await chart.placeOf('Mar 11')).toBeCloseTo(start + 120);
  expect(await chart.scrolled()).toBe(0);

  await chart.swipe(
    [
      [
        [100, 100],
        [220, 100],
      ],
    ],
    { isFlung: true },
  );
  // The earlier day comes into view only if the bars go on moving after the finger has left.
  await expect.poll(() => chart.placeOf('Mar 8')).toBeDefined();
  expect((await chart.read()).livePrice).toBe('1.10904');
});

test('an upright swipe scrolls the screen and leaves the chart alone', async () => {
  const chart = await open();
  const before = await chart.read();
  await chart.swipe([
    [
      [150, 250],
      [160, 150],
    ],
  ]);
  await expect.poll(chart.scrolled).toBeGreaterThan(50);
  expect((await chart.read()).candles).toEqual(before.candles);
});

test('pinch and wheel zoom, and each tells the app once', async () => {
  const chart = await open();
  await chart.swipe([
    [
      [130, 130],
      [110, 110],
    ],
    [
      [170, 170],
      [190, 190],
    ],
  ]);
  await expect.poll(() => chart.heard('zoomLevelChanged')).not.toEqual([]);
  await chart.page.waitForTimeout(300);
  const { candles } = await chart.read();
  // The fingers go from 40 to 80 pixels apart on both axes, which doubles the distance between
  // candles from 8.5 to 17.
  expect(candles.at(-1)!.x - candles.at(-2)!.x).toBeCloseTo(17, 0);
  const told = await chart.heard('zoomLevelChanged');
  // A negative precision widens the tolerance: half of 10 to the power of 0.6, so about 2 candles
  // either way.
  expect(told.at(-1)!.maxCandles).toBeCloseTo(20, -0.6);

  await chart.page.mouse.move(150, 150);
  await chart.page.mouse.wheel(0, 400);
  // The count taken after the pinch is the base, so the wheel must add exactly one message.
  await expect.poll(() => chart.heard('zoomLevelChanged')).toHaveLength(told.length + 1);
  expect((await chart.read()).candles.length).toBeGreaterThan(36);
  expect(await chart.scrolled()).toBe(0);
});

test('a drag on the price axis scales it until a double tap or the button undoes that', async () => {
  const chart = await open();
  const automatic = await chart.read();
  const button = chart.frame.locator('.reset');
  expect(await button.isVisible()).toBe(false);

  await chart.swipe([
    [
      [360, 200],
      [360, 100],
    ],
  ]);
  // Dragging up the axis stretches the candles, so each pixel covers less of the price.
  expect((await chart.read()).pricePerPixel).toBeLessThan(automatic.pricePerPixel * 0.6);
  expect(await chart.scrolled()).toBe(0);
  await chart.page.mouse.dblclick(360, 100);
  await chart.settle();
  expect((await chart.read()).candles).toEqual(automatic.candles);

  await chart.drag([360, 100], [360, 200]);
  const scaled = await chart.read();
  await chart.drag([50, 100], [250, 130]);
  // Once scaled by hand, the chart also moves up and down. The drag went from 100 to 130, so the
  // price from the one height is now found at the other.
  expect((await chart.read()).priceAt(130)).toBeCloseTo(scaled.priceAt(100), 4);
  await button.click();
  await chart.settle();
  expect((await chart.read()).candles).toEqual(automatic.candles);
  expect(await button.isVisible()).toBe(false);
});

test('other bars bring back the automatic axis, also when they come during a long press', async () => {
  const chart = await open();
  await chart.drag([360, 100], [360, 200]);
  await chart.page.mouse.move(100, 100);
  await chart.page.mouse.down();
  // The slider is the crosshair's handle. Waiting for it makes sure that the new bars arrive in
  // the middle of the long press.
  await chart.frame.getByRole('slider').waitFor();
  await chart.send({ initialBars: inventBars({ count: 199 }) });
  await chart.page.mouse.up();
  await chart.send({ latestBar: { Close: 1.2, Volume: 1 } });
  // An axis still fixed by hand would not follow the jump to 1.2. The top of the chart lies above
  // it only if the scale fits itself again.
  expect((await chart.read()).priceAt(0)).toBeGreaterThan(1.2);
});

test('older bars are asked for once at the edge, and neither they nor newer ones move the view', async () => {
  const chart = await open({ initialBars: inventBars({ count: 70 }), hasMoreData: true });
  // This first drag stops short of the oldest bar. The second reaches it, and the third must not
  // ask again while the request is unanswered.
  await chart.drag([20, 100], [120, 100]);
  await chart.page.waitForTimeout(300);
  expect(await chart.heard('scrollEnded')).toEqual([]);
  await chart.drag([20, 100], [200, 100]);
  await chart.drag([20, 100], [30, 100]);
  expect(await chart.heard('scrollEnded')).toHaveLength(1);

  const place = await chart.placeOf('Mar 9');
  expect(place).toBeDefined();
  // Each batch overlaps what is there by one bar: the older one ends at the first of the 70 hourly
  // bars, 69 hours back, and the newer one starts at the last. The mark stays in place only if the
  // doubles are merged and the view is held.
  await chart.send({ bars: inventBars({ count: 100, lastAt: TEST_MOMENT - 69 * HOUR }) });
  await chart.send({ bars: inventBars({ count: 4, lastAt: TEST_MOMENT + 3 * HOUR }) });
  await chart.send({
    latestBar: { Close: 1.11, Volume: 1, DT: new Date(TEST_MOMENT + 4 * HOUR).toISOString() },
  });
  expect(await chart.placeOf('Mar 9')).toBeCloseTo(place!);
  await chart.page.waitForTimeout(300);
  expect(await chart.heard('scrollEnded')).toHaveLength(1);
});

test('a history that does not fill the view is paged until it ends', async () => {
  const chart = await open({ initialBars: inventBars({ count: 10 }), hasMoreData: true });
  // No gesture is needed here. Ten bars leave room at the left, so the page asks by itself, and
  // again when twenty are still too few.
  await expect.poll(() => chart.heard('scrollEnded')).toHaveLength(1);
  await chart.send({ bars: inventBars({ count: 20 }) });
  await expect.poll(() => chart.heard('scrollEnded')).toHaveLength(2);
  // With `hasMoreData` false, even a drag to the edge brings no third request.
  await chart.send({ hasMoreData: false, bars: [] });
  await chart.drag([20, 100], [200, 100]);
  await chart.page.waitForTimeout(300);
  expect(await chart.heard('scrollEnded')).toHaveLength(2);
  expect((await chart.read()).candles).toHaveLength(20);
});
