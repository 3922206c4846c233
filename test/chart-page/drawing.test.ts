/*
 * Checks what the chart page paints and how it treats the messages it gets. Each test opens a page
 * of its own, sends messages, and reads candles, labels and axis marks back through readChart, or
 * compares screenshots. The tests range from candle colours and number formats to spoilt bars,
 * broken messages, foreign senders, time zones, languages and frame sizes. Their expected numbers
 * rest on the invented bars and on TEST_MOMENT, so a change to either moves many of them.
 */
import { expect, onTestFinished, test } from 'vitest';
import type { ChartBar } from '../../src/chart-page/messages/ChartBar.ts';
import type { ChartType } from '../../src/chart-page/messages/MessageToPage.ts';
import { findAccessibilityFaults } from '../findAccessibilityFaults.ts';
import { readChart, recordPaintedTexts } from '../readChart.ts';
import { TEST_MOMENT } from '../testClock.ts';
import { chartThemes } from './chartThemes.ts';
import { inventBars } from './inventBars.ts';
import { mainLine, stopLossLine, tradingStart } from './lineMessages.ts';
import { openChartPage } from './openChartPage.ts';
import { takePointer } from './takePointer.ts';

/**
 * recordPaintedTexts is handed over as `prepare`, because text on a canvas cannot be read back
 * from the document. Closing is registered at once, so the page also goes away when a test fails.
 */
const open = async (options: Parameters<typeof openChartPage>[0] = {}) => {
  const chart = await openChartPage({ prepare: recordPaintedTexts, ...options });
  onTestFinished(chart.close);
  return { ...chart, read: () => readChart(chart.frame) };
};

/**
 * The first test compares these with the candles on screen, so they must equal the bars that the
 * page opens with.
 */
const bars = inventBars();
const after = (minutes: number) => new Date(TEST_MOMENT + minutes * 60_000).toISOString();
const textsOf = (marks: { text: string }[]) => marks.map(({ text }) => text);
const DAILY = { period: 1, interval: 1, timeUnit: 'day' } as const;

test('each candle stands at its prices and has the colour of its direction, in both themes', async () => {
  const chart = await open();
  // Nothing but these four messages may be sent at the start, and in this order.
  expect((await chart.readMessages()).flatMap(Object.keys)).toEqual([
    'webViewLoaded',
    'chartLoaded',
    'themeLoaded',
    'candlesLoaded',
  ]);
  for (const theme of [chartThemes.light, chartThemes.dark]) {
    await chart.send({ chartTheme: theme });
    const { candles, pricePerPixel } = await chart.read();
    expect(candles.length).toBeGreaterThan(30);
    // Only the newest bars fit into the view, so the tail of the list is matched with the candles
    // one by one.
    for (const [index, bar] of bars.slice(-candles.length).entries()) {
      const { high, low, color } = candles[index]!;
      // Edges fall on whole pixels, so a price may be off by less than two pixels' worth.
      expect(Math.abs(high - bar.High)).toBeLessThan(2 * pricePerPixel);
      expect(Math.abs(low - bar.Low)).toBeLessThan(2 * pricePerPixel);
      // A bar that closes where it opened has no direction, so its colour is left open.
      if (bar.Close !== bar.Open) expect(color).toBe(bar.Close > bar.Open ? theme.upColor : theme.downColor);
    }
    expect(await findAccessibilityFaults(chart.frame)).toEqual([]);
  }
  expect(await chart.frame.getByRole('img', { name: 'Mar 11 15:00: 1.10904' }).count()).toBe(1);
});

test('each of the six types looks different, and an unknown one changes nothing', async () => {
  const chart = await open();
  const pictures: string[] = [];
  for (const type of [
    'candle',
    'hollow_candle',
    'volume_candle',
    'colored_bar',
    'colored_line',
    'colored_mountain',
    'toString',
  ]) {
    // 'toString' is a name that every plain object inherits. A bare lookup in a table of types
    // would find a function there instead of nothing.
    await chart.send({ chartType: type as ChartType });
    pictures.push((await chart.page.screenshot()).toString('base64'));
  }
  expect(new Set(pictures).size).toBe(6);
  // Seven pictures with six different ones: the last repeats the one before. Comparing to a
  // boolean keeps long base64 strings out of the failure message.
  expect(pictures[6] === pictures[5]).toBe(true);
});

test('bars that are unsorted, doubled, zero or unreadable draw as the sound ones do', async () => {
  const chart = await open();
  const sound = await chart.read();
  const zero = { Open: 0, High: 0, Low: 0, Close: 0, Volume: 0 };
  // Here are a missing bar, an unreadable time, an old bar without a close, all bars backwards,
  // the last nine again, and finally a zero copy of a bar that is already there. The copy comes
  // after the sound one and still must not replace it.
  const spoilt = [
    null,
    { ...bars[195], DT: 'yesterday' },
    { DT: after(-60_000), Close: null, Volume: 0 },
    ...bars.toReversed(),
    ...bars.slice(-9),
    { ...bars[190], ...zero },
  ];
  await chart.send({ initialBars: spoilt as ChartBar[] });
  expect((await chart.read()).candles).toEqual(sound.candles);
  expect(await chart.heard('webViewError')).toEqual([]);
});

test('garbage is ignored, a bad key spoils no other, and all bars are answered', async () => {
  const chart = await open();
  for (const text of ['{}', 'null', '[1]', '7', '{"bars', '{"unknown":1}']) await chart.sendText(text);
  // These are still the four messages of the start, so none of the texts drew an answer or an
  // error.
  expect(await chart.readMessages()).toHaveLength(4);

  // `bars` is unusable, yet `latestBar` in the same message must be applied, and the error names
  // only the bad key.
  await chart.sendText(JSON.stringify({ bars: 7, latestBar: { Close: 1.1095, Volume: 1, DT: after(1) } }));
  expect((await chart.read()).livePrice).toBe('1.10950');
  expect(await chart.heard('webViewError')).toMatchObject([{ message: 'Could not apply bars' }]);

  await chart.send({ bars: [] });
  await chart.send({ initialBars: [] });
  // One answer belongs to the start and one to each of the three messages with bars, including the
  // failed one and the empty lists.
  expect(await chart.heard('candlesLoaded')).toHaveLength(4);
  expect(await chart.read()).toMatchObject({ candles: [], livePrice: undefined });
});

test.each([
  { priceLine: { price: 1.1 } },
  { stopLossPriceLine: { ...stopLossLine('1.1').stopLossPriceLine, profitLossTag: {} } },
])('a broken message spoils neither the picture nor the next message: %#', async (broken) => {
  const chart = await open({ start: tradingStart });
  await chart.sendText(JSON.stringify(broken));
  const told = await chart.heard('webViewError');
  // The page may either cope with the broken line or report it under its key, so both no error and
  // that error pass. `broken` has a single key, which is what its array of keys turns into inside
  // the text.
  expect(told.filter(({ message }) => message !== `Could not apply ${Object.keys(broken)}`)).toEqual([]);
  await chart.send({ ...mainLine(1.105), strings: tradingStart.strings });
  expect(await chart.frame.getByRole('slider', { name: 'Buy' }).count()).toBe(1);
  // The sound message has drawn its line and added no error to those already told.
  expect(await chart.heard('webViewError')).toEqual(told);
});

test('in a frame only the parent is heard', async () => {
  const chart = await open();
  const forged = JSON.stringify({ initialBars: [] });
  // The first message has the frame's own window as its source, the second has no source at all.
  // Had either been obeyed, the chart would be empty.
  await chart.frame.evaluate((data) => {
    window.postMessage(data, '*');
    document.dispatchEvent(new MessageEvent('message', { data }));
  }, forged);
  await chart.settle();
  expect((await chart.read()).candles).not.toEqual([]);
});

test('the page runs no script but its own', async () => {
  const { frame } = await open();
  await frame.evaluate(() => {
    // An inline script added to the document would run at once, unless the page's policy forbids
    // it.
    document.body.append(Object.assign(document.createElement('script'), { text: 'window.hasRun = true' }));
  });
  expect(await frame.evaluate('window.hasRun')).toBeUndefined();
});

test("figures are written in the app's font, each as wide as the others", async () => {
  const { frame } = await open();
  // The family is taken from the computed style of the controls, and each digit is measured on a
  // canvas. One single width means that a changing price does not shift its neighbours. Browsers
  // may keep quotes around a family name, hence the replaceAll.
  const [families, widths] = await frame.evaluate(() => {
    const canvas = document.createElement('canvas').getContext('2d')!;
    canvas.font = `40px ${getComputedStyle(document.querySelector('.controls')!).fontFamily}`;
    const widthOf = (digit: string) => canvas.measureText(digit).width;
    const loaded = [...document.fonts].filter(({ status }) => status === 'loaded');
    return [loaded.map(({ family }) => family.replaceAll('"', '')), [...'0123456789'].map(widthOf)];
  });
  expect(families).toEqual(['PlusJakartaSans-Medium']);
  expect(new Set(widths).size).toBe(1);
});

test.each(['document', 'window'] as const)('a web view is heard on the %s, and answered', async (target) => {
  const { page, frame } = await open({ start: null });
  await page.addInitScript('heard = []; ReactNativeWebView = { postMessage: (text) => heard.push(text) }');
  await page.goto(frame.url());
  const data = JSON.stringify({ chartTheme: chartThemes.dark });
  // The event bubbles, so one sent to the document reaches the window as well. The single
  // `themeLoaded` below shows that it is handled once.
  await page.evaluate(
    `${target}.dispatchEvent(new MessageEvent('message', ${JSON.stringify({ data, bubbles: true })}))`,
  );
  // What a window posts does not come from the app.
  await page.evaluate(
    `dispatchEvent(new MessageEvent('message', { source: window, data: ${JSON.stringify(data)} }))`,
  );
  expect(await page.evaluate('heard')).toEqual([
    '{"webViewLoaded":true}',
    '{"chartLoaded":true}',
    '{"themeLoaded":true}',
  ]);
});

test('the last candle and the label follow the bid, and the ask shows when it is asked for', async () => {
  const chart = await open();
  // The ask lies 0.00002 above the bid. It is sent each time, but shown only when the flag is set.
  const price = (Close: number, minutes: number, showAskPrice = false) =>
    chart.send({
      latestBar: { Close, Volume: 1, DT: after(minutes) },
      lastAsk: { Last: Close + 0.00002 },
      showAskPrice,
    });
  // Minute 59 still belongs to the last hourly bar, minute 60 opens a new one, and minute 61
  // changes that. The new candle goes from 1.124 to 1.12, hence 'down'.
  await price(1.125, 59);
  const risen = await chart.read();
  expect(textsOf(risen.priceLabels)).toEqual(['1.12500']);
  expect(risen.candles.at(-1)!.high).toBeCloseTo(1.125, 3);

  await price(1.124, 60);
  await price(1.12, 61, true);
  const next = await chart.read();
  expect(next.candles.slice(-2).map(({ direction }) => direction)).toEqual(['up', 'down']);
  // The view has moved on by one bar, so the newest candle stands where the previous one stood.
  expect(next.candles.at(-1)!.x).toBe(risen.candles.at(-1)!.x);
  expect(textsOf(next.priceLabels)).toEqual(['1.12000', '1.12002']);
  // Two hundred-thousandths apart, the labels would cover each other. They are pushed apart, with
  // the ask above, as y grows downwards.
  expect(next.priceLabels[0]!.y - next.priceLabels[1]!.y).toBeGreaterThan(18);
});

test("prices have the instrument's digits and the user's separators", async () => {
  const chart = await open({
    start: { initialBars: inventBars({ price: 2650, digits: 2 }), decimalPlaces: 2 },
  });
  const expectAll = async (pattern: RegExp) => {
    // The label of the live price and a mark of the axis are both checked, as both have to follow
    // the same format.
    const { livePrice, priceMarks } = await chart.read();
    for (const text of [livePrice, priceMarks[0]?.text]) expect(text).toMatch(pattern);
  };
  await expectAll(/^2,\d{3}\.\d\d$/);
  await chart.send({ separatorConfig: { decimalSeparator: ',', thousandSeparator: '.' } });
  await expectAll(/^2\.\d{3},\d\d$/);
});

test("hours are the user's, days are the same everywhere, and the language follows the address", async () => {
  const chart = await open({ device: { timezoneId: 'America/New_York' } });
  // Turns the distance between a mark and the last candle into a number of bars, at 8.5 pixels
  // each.
  const barsBack = async (text: string) => {
    const { timeMarks, candles } = await chart.read();
    return Math.round((candles.at(-1)!.x - timeMarks.find((mark) => mark.text === text)!.x) / 8.5);
  };
  // The last bar begins at 11:00 in New York.
  expect(await barsBack('Mar 11')).toBe(11);
  // Changing only the hash does not reload the page, so it has to notice the new language itself.
  // `\s` also matches the narrow no-break space that some locale data puts before AM.
  await chart.frame.evaluate(() => location.replace('#en-u-hc-h12'));
  await expect.poll(async () => textsOf((await chart.read()).timeMarks).join()).toMatch(/0\d:00\sAM/);

  await chart.send({
    initialBars: inventBars({ minutes: 1440, lastAt: Date.parse('2026-03-11') }),
    periodicity: DAILY,
  });
  // The last daily bar is dated March 11 in UTC, and March 1 lies ten bars before it. Read in New
  // York time, each bar would fall on the evening before and the answer would be nine.
  expect(await barsBack('Mar')).toBe(10);

  await chart.frame.evaluate(() => location.replace('#ar'));
  await expect.poll(async () => textsOf((await chart.read()).timeMarks).join()).toMatch(/\d فبراير/);
});

test('the chart fills a frame of another size', async () => {
  const chart = await open();
  await chart.page.setViewportSize({ width: 800, height: 500 });
  // The page adapts in its own time after the resize, so the number of candles is polled.
  await expect.poll(async () => (await chart.read()).candles.length).toBeGreaterThan(75);
  const { candles, timeMarks } = await chart.read();
  expect(candles.at(-1)!.x).toBeGreaterThan(690);
  expect(timeMarks[0]!.y).toBeGreaterThan(475);
});

test("no label of the time axis is cut by an edge or by the crosshair's", async () => {
  const chart = await open({ start: { crosshair: { isOn: true } } });
  const mouse = await takePointer(chart, 'mouse');
  const seen = new Set<string>();
  await mouse.press({ x: 20, y: 260 });
  // Twelve moves of 9 pixels shift the marks by 108 in all, past both edges and the crosshair's
  // label.
  for (let step = 0; step < 12; step++) {
    await mouse.moveBy(9, 0);
    const { timeMarks } = await chart.read();
    const label = (await chart.frame.locator('.crosshair-time .face').boundingBox())!;
    const axisEnd = (await chart.frame.locator('canvas').first().boundingBox())!.width;
    for (const { text } of timeMarks) seen.add(text);
    // No label is narrower than 28 pixels.
    for (const { x } of timeMarks) {
      // Half of 28 is 14, so a centre at least that far from an obstacle is the least that keeps a
      // label whole. The inner maximum is the distance to the nearer side of the crosshair's
      // label, and negative when the centre lies inside it.
      expect(Math.min(x, axisEnd - x, Math.max(label.x - x, x - label.x - label.width))).toBeGreaterThan(14);
    }
  }
  await mouse.lift();
  // Proves that the loop has met marks of both kinds, hours and days, and did not pass for want of
  // labels.
  expect([...seen]).toEqual(expect.arrayContaining(['12:00', 'Mar 10']));
});
