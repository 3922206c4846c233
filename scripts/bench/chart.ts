/*
 * Drives the built app in a browser and measures its chart in three ways: the time from a tap to
 * the candles, the length of frames during a pan, and the memory held after many openings. The
 * first two record the messages that reach the chart's frame. The opening benchmark replays some
 * of them to the same page under a bare host, which gives a floor to compare the app with, and the
 * panning benchmark counts them to prove that candles and prices really arrived.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { MARKET_CARD, MARKET_CARD_SELECTOR } from '../../test/marketCards.ts';
import { launchBrowser, startApp } from '../../test/startApp.ts';
import { TEST_MOMENT } from '../../test/testClock.ts';
import { buildWeb } from '../buildWeb.ts';
import { readMegabytes, readMetrics } from './measureIdle.ts';
import { median } from './median.ts';
import { recordFrames } from './scrolling.ts';

const BROWSERS = 3;
/**
 * With three browsers this gives 3 first openings and 15 later ones for the medians.
 */
const OPENINGS = 6;
const PAUSE_MS = 1000;
/**
 * One stroke makes (280 - 40) / 8 = 30 moves at least 16 ms apart, so 16 strokes last 7.7 seconds
 * or more.
 */
const PAN = { y: 250, from: 40, to: 280, step: 8, everyMs: 16, strokes: 16 };

const start = async (path?: string, prepare?: (page: Page) => Promise<unknown>) => {
  await buildWeb();
  // A pixel ratio that is only emulated leaves the canvases at one pixel a point.
  const browser = await launchBrowser(['--force-device-scale-factor=2']);
  // A fixed shift rather than a fixed time: the app's world begins at the test moment and its
  // clock then runs on at normal speed.
  const shift = TEST_MOMENT - Date.now();
  const app = await startApp({
    browser,
    path,
    prepare,
    device: { deviceScaleFactor: 2, hasTouch: true },
    world: { now: () => Date.now() + shift },
  });
  // This `close` replaces the app's own, and ends the app before the browser it runs in.
  return { ...app, close: () => app.close().then(() => browser.close()) };
};

/**
 * Gives undefined while no such frame exists, in spite of its type, so call it only once a chart
 * is open.
 */
const findChart = (page: Page) => page.frames().find((frame) => frame.url().includes('chart.html'))!;

/** Has the chart's frame keep what it is told. */
const recordMessages = (page: Page) =>
  page.addInitScript(() => {
    // The script runs in every frame, and each gets its own array on `window`, where later calls
    // to `evaluate` find it by name. The top page is its own parent and therefore doesn't listen.
    const told: string[] = [];
    Object.assign(window, { told });
    if (window !== parent) addEventListener('message', ({ data }) => told.push(data));
  });

/** From the tap on a row until its candles are drawn and nothing covers them, in milliseconds. */
const openInstrument = async (page: Page, row: number): Promise<number> => {
  // The promise is wrapped in an object because a bare one would be awaited here, before the click
  // that settles it.
  const measuring = await page.evaluateHandle(() => ({
    time: new Promise<number>((resolve) => {
      // Counts from the event's own time stamp, so any delay before this listener runs is part of
      // the result.
      const measure = ({ timeStamp }: Event) => {
        const has = (id: string) => !!document.querySelector(`[data-testid="${id}"]`);
        const observer = new MutationObserver(() => {
          if (!has('instrumentScreen.chart.view') || has('chart.loading')) return;
          observer.disconnect();
          resolve(performance.now() - timeStamp);
        });
        observer.observe(document.body, { subtree: true, childList: true });
      };
      addEventListener('click', measure, { capture: true, once: true });
    }),
  }));
  await page.getByTestId(MARKET_CARD).nth(row).click();
  const time = await measuring.evaluate(({ time }) => time);
  await measuring.dispose();
  // An error on the screen ends the benchmark, so that its time never enters the results.
  if (await page.getByTestId(/chart\.error/).count()) throw new Error('The chart has failed');
  return time;
};

const leaveInstrument = async (page: Page) => {
  await page.goBack();
  // The old screen has to be gone before the next tap, or its chart would pass at once for the new
  // one.
  await page.waitForFunction(() => !document.querySelector('[data-testid="instrumentScreen.screen"]'));
};

const waitForMarkets = async (page: Page) => {
  await page.waitForFunction(
    (card) => document.querySelector(card)?.textContent?.includes('%'),
    MARKET_CARD_SELECTOR,
  );
  // As long as a person looks at the first screen.
  await wait(4000);
};

type Opening = { address: string; height: number; messages: string[] };

/** The same page and the same messages up to the first candles, under a host that has nothing else to do. */
const openPageAlone = (page: Page, opening: Opening): Promise<number> =>
  page.evaluate(
    ({ address, height, messages }) =>
      new Promise<number>((resolve) => {
        // The clock starts before the frame exists, so loading the page is included.
        const startedAt = performance.now();
        const frame = Object.assign(document.createElement('iframe'), { src: address, width: 386, height });
        // Without `allow-same-origin` the frame has an opaque origin, which is why messages to it
        // are posted to '*'.
        frame.sandbox.add('allow-scripts');
        window.onmessage = ({ data }) => {
          const { webViewLoaded, candlesLoaded } = JSON.parse(data);
          // The messages wait until the page reports itself loaded and then go out in their
          // recorded order, settings before candles.
          if (webViewLoaded) for (const message of messages) frame.contentWindow!.postMessage(message, '*');
          if (candlesLoaded) resolve(performance.now() - startedAt);
        };
        document.body.append(frame);
      }),
    opening,
  );

const timeApp = async () => {
  const { page, close } = await start(undefined, recordMessages);
  await waitForMarkets(page);
  const times: number[] = [];
  let opening!: Opening;
  for (let row = 0; row < OPENINGS; row += 1) {
    times.push(await openInstrument(page, row));
    const chart = findChart(page);
    const told = await chart.evaluate<string[]>('told');
    const bars = told.findIndex((message) => message.includes('"initialBars"'));
    opening = {
      address: chart.url().replace(/^http:\/\/[^/]+/, ''),
      height: await chart.evaluate<number>('innerHeight'),
      messages: [
        ...told.filter((message) => /^\{"(chartTheme|chartType)"/.test(message)).slice(0, 2),
        told[bars]!,
      ],
    };
    await leaveInstrument(page);
    await wait(PAUSE_MS);
  }
  await close();
  return { times, opening };
};

const timePageAlone = async (opening: Opening) => {
  // The recorder is installed here too, so that both sides of the comparison carry its cost.
  const { page, close } = await start('/WebChart.bundle/licenses.html', recordMessages);
  const times: number[] = [];
  for (let round = 0; round < OPENINGS; round += 1) {
    // Removes the frame of the round before, and the pause lets that work end outside the measured
    // time.
    await page.evaluate(() => document.body.replaceChildren());
    await wait(PAUSE_MS);
    times.push(await openPageAlone(page, opening));
  }
  await close();
  return times;
};

/** How long the first chart of a visit takes to its candles, and how long the later ones: in the app, and alone. */
export const measureChartOpening = async () => {
  const runs: Record<'app' | 'floor', number[]>[] = [];
  for (let run = 0; run < BROWSERS; run += 1) {
    const { times, opening } = await timeApp();
    runs.push({ app: times, floor: await timePageAlone(opening) });
  }
  const summarise = (pick: (times: number[]) => number[]) => ({
    app: median(runs.flatMap(({ app }) => pick(app))),
    floor: median(runs.flatMap(({ floor }) => pick(floor))),
  });
  return { first: summarise((times) => times.slice(0, 1)), later: summarise((times) => times.slice(1)) };
};

/** What 95 of 100 frames stay under while a finger pans 5,000 candles with three indicators and ten prices a second. */
export const measurePanning = async (): Promise<number> => {
  const { page, setFaults, close } = await start('/instrument/US500.247', recordMessages);
  await page.getByTestId(/timeIntervals\.oneMinute.*item\.view$/).click();
  await page.getByTestId('chart.options.indicators.button').click();
  for (const type of ['Bollinger Bands', 'rsi', 'macd']) {
    await page.getByTestId(`chart.options.indicators.row.${type}.toggleSwitch`).click();
  }
  await page.keyboard.press('Escape');
  await setFaults({ pricesPerSecond: 10 });
  await wait(3000);

  const chart = findChart(page);
  // Takes the messages out as it reads them, so the next call sees only what came since. It
  // empties the array in place, because the listener goes on pushing to that same one.
  const takeMessages = async () =>
    (await chart.evaluate<string[]>('told.splice(0)')).map((text) => JSON.parse(text));
  // The last message with bars counts, as earlier ones may belong to the interval shown before the
  // switch.
  const candles = (await takeMessages()).findLast(({ initialBars }) => initialBars).initialBars.length;
  if (candles < 5000) throw new Error(`The chart has only ${candles} candles`);
  // The picture is only compared with a later one: if it is the same after all strokes, nothing
  // has moved.
  const readTimeAxis = () =>
    chart.evaluate(() =>
      [...document.querySelectorAll('canvas')]
        .filter(({ width }) => width > 400)
        .at(-2)!
        .toDataURL(),
    );
  const before = await readTimeAxis();

  await chart.evaluate(recordFrames);
  const input = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    input.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y: PAN.y }] });
  for (let stroke = 0; stroke < PAN.strokes; stroke += 1) {
    await touch('touchStart', PAN.from);
    // Move and pause run side by side, so 16 ms is the least between two moves, and a slow reply
    // from the browser stretches it.
    for (let x = PAN.from; x < PAN.to; x += PAN.step)
      await Promise.all([touch('touchMove', x), wait(PAN.everyMs)]);
    await touch('touchEnd');
  }
  const times = await chart.evaluate<number[]>('frames');
  const prices = (await takeMessages()).filter(({ latestBar }) => latestBar).length;
  // Frame times are in milliseconds: 80 prices over 8,000 ms make 10 a second. With fewer prices
  // the chart would have less to draw and the frames would look better than they are.
  const pricesPerSecond = (1000 * prices) / (times.at(-1)! - times[0]!);
  if (pricesPerSecond < 9.5) throw new Error(`The chart got only ${pricesPerSecond} prices a second`);
  if ((await readTimeAxis()) === before) throw new Error('The chart does not pan');
  await close();
  // Frame times of 0, 16 and 40 give lengths of 16 and 24. The index is right because `slice(1)`
  // moves each time one place ahead of its predecessor.
  const lengths = times.slice(1).map((time, index) => time - times[index]!);
  // Of 200 sorted lengths this picks index 190.
  return lengths.sort((a, b) => a - b)[Math.floor(lengths.length * 0.95)]!;
};

/** What the app holds after so many instruments were opened and left. The first ones bring the screen's code. */
export const measureChartMemory = async () => {
  const { page, close } = await start();
  await page.setViewportSize({ width: 390, height: 2000 });
  await waitForMarkets(page);
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable');
  const held = new Map<number, { megabytes: number; nodes: number }>();
  for (let count = 1; count <= 45; count += 1) {
    // The feed decides how many there are.
    await openInstrument(page, count % (await page.getByTestId(MARKET_CARD).count()));
    await leaveInstrument(page);
    // Lets 5, 25 and 45 through, so the readings are 20 openings apart and the first comes after
    // five.
    if (count % 20 !== 5) continue;
    await wait(3000);
    held.set(count, { megabytes: await readMegabytes(browser), nodes: (await readMetrics(browser)).Nodes! });
  }
  await close();
  return held;
};
