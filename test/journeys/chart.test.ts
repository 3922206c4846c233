/*
 * Compares the candles that the chart has drawn with those that the sandbox's market really has,
 * on both chart hosts. `readChart` turns the frame into candles, texts and a price scale;
 * `listTrueCandles` asks a second world made from the same settings; `locate` finds where the
 * drawn ones lie among the true ones. Everything drawn arrives with a delay, so the checks poll.
 * What passes through the frame's messages is recorded by listeners that must be added before the
 * step they watch.
 */
import type { Frame, Page } from 'playwright-core';
import { describe, expect, it } from 'vitest';
import { listCandles } from '../../sandbox/world/listCandles.ts';
import { World } from '../../sandbox/world/World.ts';
import { ProtoOrvoCandleType } from '../../src/protocol/generated/enums.ts';
import type { ProtoOrvoCandle } from '../../src/protocol/generated/market-data.ts';
import { readChart, recordPaintedTexts } from '../readChart.ts';
import { startApp } from '../startApp.ts';

const SOON = { timeout: 15_000 };
const DAY = 86_400_000;
/**
 * The app and `listTrueCandles` both get this object. Were their seeds to differ, the true candles
 * would no longer be those of the app.
 */
const world = { instruments: 0, seed: 7, now: () => Date.now() };
const ONE_HOUR = 'chart.options.timeIntervals.oneHour.chart.options.timeIntervals.item.view';

type Chart = Awaited<ReturnType<typeof readChart>>;

/** The frame of the chart in front, once it has drawn candles. */
const findChart = async (page: Page): Promise<Frame> => {
  // Only the visible chart counts, because two can be on the stack at once.
  const element = page.getByTestId('instrumentScreen.chart.view').filter({ visible: true });
  await element.waitFor();
  await page.getByTestId('chart.loading').filter({ visible: true }).waitFor({ state: 'detached' });
  const frame = (await (await element.elementHandle()).contentFrame())!;
  await expect.poll(async () => (await readChart(frame)).candles.length, SOON).toBeGreaterThan(10);
  return frame;
};

/** What the broker has, asked past the app. The newest one still moves, and is left out. */
const listTrueCandles = (symbol: string, type: ProtoOrvoCandleType): ProtoOrvoCandle[] => {
  const now = Date.now();
  const range = { type, from: now - 400 * DAY, to: now, now, limit: 3000 };
  return listCandles(new World(world).find(symbol)!, range).slice(0, -1);
};

/**
 * The places among the true candles of the first and the last one that is drawn. Every candle in view must be the
 * true one that its distance from the first says, so a gap or a double anywhere in view finds nothing.
 */
const locate = ({ candles, pricePerPixel }: Chart, truth: ProtoOrvoCandle[]) => {
  const gaps = candles.slice(1).map(({ x }, index) => x - candles[index]!.x);
  // The middle gap stands for one bar. Gaps of 8, 8, 24 and 8 sort to 8, 8, 8, 24, and index 2
  // gives 8. The places then become 0, 1, 2, 5 and 6, so the wide gap counts as three steps.
  const usualGap = gaps.toSorted((a, b) => a - b)[gaps.length >> 1]!;
  const places = [0];
  for (const gap of gaps) places.push(places.at(-1)! + Math.round(gap / usualGap));
  const isNear = (drawn: number, price: number) => Math.abs(drawn - price) <= 2.5 * pricePerPixel;
  // Tries each true candle as the start and takes the first where all drawn highs and lows fit.
  // With 100 true candles the last place may be up to 101: places 100 and 101 have no true candle
  // and pass unchecked, which leaves room for the moving candle and for one that begins meanwhile.
  const first = truth.findIndex(
    (_, start) =>
      start + places.at(-1)! <= truth.length + 1 &&
      candles.every(({ high, low }, index) => {
        const candle = truth[start + places[index]!];
        return !candle || (isNear(high, candle.high) && isNear(low, candle.low));
      }),
  );
  // Without a fit the result is undefined, which satisfies no comparison, so a poll goes on until
  // the chart is right.
  return first < 0 ? undefined : { first, last: first + places.at(-1)! };
};

const expectCandlesOf = async (frame: Frame, symbol: string, type: ProtoOrvoCandleType) => {
  const truth = listTrueCandles(symbol, type);
  // The chart must also have reached the newest end: with 100 true candles, `last` has to be 98 or
  // more.
  await expect
    .poll(async () => locate(await readChart(frame), truth)?.last, SOON)
    .toBeGreaterThan(truth.length - 3);
};

/** No screen leads from one instrument to another yet, as a link does on phones. So the stack itself is asked. */
const pushInstrument = (page: Page, symbolId: string) =>
  page.getByTestId('instrumentScreen.screen').evaluate((screen, symbol) => {
    // React adds a random ending to this key, so only its beginning can be looked for.
    const key = Object.keys(screen).find((name) => name.startsWith('__reactFiber'))!;
    let fiber = Reflect.get(screen, key);
    // Climbs from the screen's element to the first ancestor that holds both the route and its
    // navigation. If the stack's name changes, the climb runs past the root and throws.
    while (fiber.memoizedProps?.route?.name !== 'InstrumentStack' || !fiber.memoizedProps.navigation)
      fiber = fiber.return;
    // `push` puts a second screen of the same name on the stack, where `navigate` might reuse the
    // one in front.
    fiber.memoizedProps.navigation.push('InstrumentStack', {
      screen: 'InstrumentTabs',
      params: { screen: 'Chart', params: { symbolId: symbol } },
    });
  }, symbolId);

describe.each([
  ['newer', true],
  ['older', false],
])('on the %s host', (_generation, isNewer) => {
  // The options come last and are not merged: a test that passes `flags` replaces both flags here,
  // the host's included.
  const open = (options: Parameters<typeof startApp>[0] = {}) =>
    startApp({
      world,
      prepare: recordPaintedTexts,
      flags: { PUSH_NOTIFICATIONS_PERMISSION_2025_11: false, CHART_MVVM_2026_07: isNewer },
      ...options,
    });

  it('a guest opens gold, and the last candle follows the bid', async () => {
    const { page, pinPrice, close } = await open({ path: '/discover/search' });
    await page.getByRole('textbox').or(page.getByRole('searchbox')).fill('gold');
    await page.getByText('XAUUSD', { exact: true }).filter({ visible: true }).first().click();
    const frame = await findChart(page);
    await expectCandlesOf(frame, 'XAUUSD', ProtoOrvoCandleType.CANDLE_TYPE_DAY_1);
    const { high, low } = (await readChart(frame)).candles.at(-1)!;

    // Each bid lies beyond an end of the candle as first read. A high of 4000 and a low of 3950
    // give 4080 and 3871, so the candle must turn up with a new high and then down with a new low.
    for (const [bid, direction, end] of [
      [Math.round(high * 1.02), 'up', 'high'],
      [Math.round(low * 0.98), 'down', 'low'],
    ] as const) {
      await pinPrice('XAUUSD', bid, bid + 40);
      const text = bid.toLocaleString('en-US', { minimumFractionDigits: 2 });
      // The price is awaited first, so that the candle is read from a chart that already knows the
      // bid.
      await expect.poll(async () => (await readChart(frame)).livePrice, SOON).toBe(text);
      const { candles, pricePerPixel } = await readChart(frame);
      expect(candles.at(-1)!.direction).toBe(direction);
      expect(Math.abs(candles.at(-1)![end] - bid)).toBeLessThan(3 * pricePerPixel);
    }
    await close();
  });

  it('another interval goes three pages back without a gap or a double', { timeout: 150_000 }, async () => {
    const { page, close } = await open({ path: '/instrument/XAUUSD' });
    const frame = await findChart(page);
    await page.getByTestId(ONE_HOUR).click();
    await expectCandlesOf(frame, 'XAUUSD', ProtoOrvoCandleType.CANDLE_TYPE_HOUR_1);
    // Notes the time of the first bar in each message with more than 50 bars; without bars the
    // comparison is false and nothing is added. The array hangs on `window`, so the test can read
    // it later by its name.
    await frame.evaluate(() => {
      const pages: string[] = [];
      Object.assign(window, { pages });
      addEventListener(
        'message',
        ({ data }) => JSON.parse(data).bars?.length > 50 && pages.push(JSON.parse(data).bars[0].DT),
      );
    });

    // Listed once, so that the places of all views count from the same candle.
    const truth = listTrueCandles('XAUUSD', ProtoOrvoCandleType.CANDLE_TYPE_HOUR_1);
    const look = async () => locate(await readChart(frame), truth);
    let seenFrom = (await look())!.first;
    const isPastThreePages = async () => {
      const [, , third] = await frame.evaluate<string[]>('pages');
      // The end is reached when the oldest candle in view is older than the first bar of the third
      // page.
      return third !== undefined && truth[seenFrom]!.time < third;
    };
    // The wheel acts where the pointer is, so it has to rest on the chart first.
    await page.mouse.move(150, 300);
    while (!(await isPastThreePages())) {
      await page.mouse.wheel(-150, 0);
      await expect.poll(async () => (await look())?.first, SOON).toBeLessThan(seenFrom);
      const { first, last } = (await look())!;
      // Each view overlaps the one before, so no bar lies unseen between them.
      expect(last).toBeGreaterThanOrEqual(seenFrom);
      seenFrom = first;
    }
    await close();
  });

  it('RSI with another period survives a reload', async () => {
    const { page, pinPrice, close } = await open({ path: '/instrument/XAUUSD' });
    // RSI depends on the latest close. With the price held, the two readings can differ only
    // through the period, and the one after the reload can be the same again.
    await pinPrice('XAUUSD', 4000);
    // Finds the frame anew, since a reload replaces it, and waits for price and label before it
    // reads. The value is the text painted right after the label.
    const readRsi = async (period: number) => {
      const frame = await findChart(page);
      await expect.poll(async () => (await readChart(frame)).livePrice, SOON).toBe('4,000.00');
      await expect.poll(async () => (await readChart(frame)).texts, SOON).toContain(`RSI (${period})`);
      const { texts } = await readChart(frame);
      return texts[texts.indexOf(`RSI (${period})`) + 1];
    };
    const row = 'chart.options.indicators.row.rsi';
    await page.getByTestId('chart.options.indicators.button').click();
    await page.getByTestId(`${row}.toggleSwitch`).click();
    const usual = await readRsi(14);

    await page.getByTestId(`${row}.icon`).click();
    await page.getByTestId('Period.input').fill('5');
    await page.getByRole('button', { name: 'Save' }).click();
    await page.getByText('Settings saved').waitFor();
    const changed = await readRsi(5);
    expect(changed).toMatch(/^\d+\.\d\d$/);
    // A label alone could change while the calculation kept its old period; the value shows that
    // it did not.
    expect(changed).not.toBe(usual);

    await page.reload();
    expect(await readRsi(5)).toBe(changed);
    await close();
  });

  it("two charts on one stack never show each other's candles", async () => {
    const { page, close } = await open({ path: '/instrument/XAUUSD' });
    const gold = await findChart(page);
    await gold.evaluate(() => {
      const prices: number[] = [];
      Object.assign(window, { prices });
      // Collects the closing prices of all bars sent to the gold chart. A missing `latestBar`
      // becomes an empty array, which `flat` removes.
      addEventListener('message', ({ data }) => {
        const { initialBars = [], bars = [], latestBar } = JSON.parse(data);
        prices.push(...[...initialBars, ...bars, latestBar ?? []].flat().map(({ Close }) => Close));
      });
    });

    await pushInstrument(page, 'EURUSD');
    await page.getByTestId('instrumentScreen.header.leftSide.symbol').getByText('EURUSD').waitFor();
    const euro = await findChart(page);
    await expectCandlesOf(euro, 'EURUSD', ProtoOrvoCandleType.CANDLE_TYPE_DAY_1);
    // The interval belongs to both. The answer for the euro is still on its way when its screen goes.
    await page.route('**/connector', (call) => void setTimeout(() => call.continue(), 700));
    await page.getByTestId(ONE_HOUR).filter({ visible: true }).click();
    await page.getByTestId('instrumentScreen.header.leftSide.backButton').filter({ visible: true }).click();

    await expectCandlesOf(gold, 'XAUUSD', ProtoOrvoCandleType.CANDLE_TYPE_HOUR_1);
    const prices = await gold.evaluate<number[]>('prices');
    // The gold price runs in the thousands and the euro's near 1, so a single stray euro bar would
    // pull the minimum far below 1000.
    expect(Math.min(...prices)).toBeGreaterThan(1000);
    await close();
  });
});
