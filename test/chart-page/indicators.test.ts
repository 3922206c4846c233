/*
 * Drives the chart page in a browser and checks what it paints once indicators are switched on:
 * legend texts, pixel sums, pane heights and edges. `open` puts the page into the shared `chart`,
 * which the other helpers read, so it has to come before `show` or a reading. `show` sends
 * settings for the full set of types, and sending waits until the page has drawn, so a reading may
 * follow at once. Expected legend values are worked out with `technicalindicators` from the same
 * invented bars. Closing the page after a test also fails that test if the page threw.
 */
import { RSI, SMA } from 'technicalindicators';
import { afterEach, expect, it } from 'vitest';
import { indicatorDefinitions } from '../../src/chart-page/indicators/indicatorDefinitions.ts';
import type {
  ChartIndicators,
  ChartIndicatorType,
  IndicatorCustomSettings,
  IndicatorField,
  IndicatorValue,
} from '../../src/chart-page/messages/ChartIndicatorSetting.ts';
import { customParameterKeys } from '../../src/features/charts/logic/indicators/customParameterKeys.ts';
import { getCustomSettingsFromDefault } from '../../src/features/charts/logic/indicators/getCustomSettingsFromDefault.ts';
import { readChart, recordPaintedTexts } from '../readChart.ts';
import { TEST_MOMENT } from '../testClock.ts';
import { inventBars } from './inventBars.ts';
import { type OpenChartPage, openChartPage } from './openChartPage.ts';
import { takePointer } from './takePointer.ts';

const HOUR = 3_600_000;
const TYPES = Object.keys(indicatorDefinitions) as ChartIndicatorType[];

let chart: OpenChartPage;
afterEach(() => chart.close());

/**
 * `prepare` runs before the page is opened, so the recorder is in place before the first text is
 * painted. A `prepare` among the options would replace it.
 */
const open = async (options?: Parameters<typeof openChartPage>[0]) => {
  chart = await openChartPage({ prepare: recordPaintedTexts, ...options });
};

/** Switches these on and the others off. */
const show = (customs: { [Type in ChartIndicatorType]?: IndicatorCustomSettings }) =>
  chart.send({
    indicators: Object.fromEntries(
      TYPES.map((type) => [type, { type, name: type, enabled: type in customs, custom: customs[type] }]),
    ) as ChartIndicators,
  });

/** A sum for each canvas, without the row of the legend: it would change even if nothing else did. */
const readPixels = () =>
  chart.frame.evaluate(() =>
    [...document.querySelectorAll('canvas')]
      .filter(({ width, height }) => width > 0 && height > 16)
      .map((canvas) => {
        // The copy is 16 pixels shorter and the canvas is drawn 16 pixels too high, so the top
        // rows fall outside. The filter on the height keeps the copy from having no rows, which
        // `getImageData` would refuse.
        const copy = new OffscreenCanvas(canvas.width, canvas.height - 16).getContext('2d')!;
        copy.drawImage(canvas, 0, -16);
        const { data } = copy.getImageData(0, 0, copy.canvas.width, copy.canvas.height);
        // The order of the bytes counts, not just their total: 1, 2 gives 33 and 2, 1 gives 63.
        // `Math.imul` and `| 0` keep the sum within 32 bits, where it stays exact.
        return data.reduce((sum, byte) => (Math.imul(sum, 31) + byte) | 0, 0);
      })
      .join(),
  );

const readTexts = async () => (await readChart(chart.frame)).texts;
const readPaneHeights = () =>
  chart.frame.evaluate(() =>
    [...document.querySelectorAll('tr:has(canvas)')].slice(0, -1).map((row) => row.clientHeight),
  );

/**
 * Choices give their other keys, a number its neighbours on both sides, and anything else is
 * flipped as a switch. A value of 14 with step 1 gives '15' and 13.
 */
const listOtherValues = ({ options, value }: IndicatorField, step = 1): IndicatorValue[] => {
  if (options) return Object.keys(options).filter((key) => key !== value);
  // A typed number may be stored as its text.
  return typeof value === 'number' ? [String(value + step), value - step] : [!value];
};

it.each(TYPES)('draws %s differently for each value of each setting', async (type) => {
  await open();
  const definition = indicatorDefinitions[type];
  const defaults = getCustomSettingsFromDefault(definition, undefined, type);
  const changes = new Map<string, IndicatorCustomSettings>([['the defaults', defaults]]);
  for (const field of [...definition.inputs, ...definition.parameters]) {
    const key = customParameterKeys[field.name as keyof typeof customParameterKeys] ?? field.name;
    // The key alone does not tell where a setting is stored, so the group is the one whose
    // defaults already hold it. A field without a default would find none.
    const group = (['inputs', 'parameters', 'otherParameters'] as const).find(
      (name) => key in (defaults[name] ?? {}),
    )!;
    // Parameters move by five of their steps, other settings by one: with a step of 1, a parameter
    // of 80 is tried as '85' and 75.
    const step = (definition.attributes[key]?.step ?? 1) * (group === 'parameters' ? 5 : 1);
    for (const value of listOtherValues(field, step)) {
      changes.set(`${field.name} ${value}`, { ...defaults, [group]: { ...defaults[group], [key]: value } });
    }
  }
  const colors = type === 'Stochastics' ? ['Fast', 'Slow'] : definition.outputs.map(({ name }) => name);
  for (const name of colors)
    changes.set(`colour of ${name}`, { ...defaults, outputs: { [name]: '#FF00FF' } });

  const bare = await readPixels();
  // Starting with the bare chart makes a change fail if it draws nothing, not only if it looks
  // like an earlier change.
  const seen = new Map([[bare, 'no indicator']]);
  for (const [change, custom] of changes) {
    await show({ [type]: custom });
    const pixels = await readPixels();
    // A soft expectation lets the loop go on, so one run names the other lookalikes too.
    expect.soft(seen.get(pixels), `${change} looks like another`).toBeUndefined();
    seen.set(pixels, change);
  }

  // Without this, a picture that never comes out the same twice would pass.
  await show({ [type]: undefined });
  // An undefined setting still switches the indicator on, because `show` asks whether the key is
  // there, not what it holds.
  expect(seen.get(await readPixels())).toBe('the defaults');
  await show({});
  expect(await readPixels()).toBe(bare);
  expect(await chart.heard('webViewError')).toEqual([]);
});

it('reports each definition once, also of indicators that are off', async () => {
  await open();
  await show({});
  const reports = TYPES.map((type) => ({ indicator: { type, settings: indicatorDefinitions[type] } }));
  expect(await chart.heard('indicatorLoaded')).toEqual(reports);
  // `heard` returns the messages since the page opened, so an equal list here means that switching
  // one on has added no second report.
  await show({ rsi: undefined });
  expect(await chart.heard('indicatorLoaded')).toEqual(reports);
});

it('reports them too when no candles come, and so no indicators', async () => {
  // The undefined value overrides the usual bars, and `JSON.stringify` then drops the key, so the
  // page gets a start message without bars.
  await open({ start: { initialBars: undefined } });
  await expect.poll(() => chart.heard('indicatorLoaded')).toHaveLength(TYPES.length);
});

it("follows the price, a new bar and an older page, in the user's separators", async () => {
  const bars = inventBars({ count: 100 });
  const closes = bars.map((bar) => bar.Close);
  const legendOf = (values: number[]) =>
    RSI.calculate({ period: 21, values }).at(-1)!.toFixed(2).replace('.', ',');
  const tick = (Close: number, at: number) =>
    chart.send({ latestBar: { Close, Volume: 1, DT: new Date(at).toISOString() } });
  const separatorConfig = { decimalSeparator: ',', thousandSeparator: '.' };
  // With 21 bars there are only 20 price changes, one too few for an RSI of 21, hence the dash in
  // the legend. The first tick lies an hour later and opens bar 22, which gives the first value;
  // the second has the same time and replaces that bar's close.
  await open({ start: { initialBars: bars.slice(-21), separatorConfig } });

  await show({ rsi: { inputs: { Period: '21' } } });
  expect(await readTexts()).toEqual(expect.arrayContaining(['RSI (21)', '–', '70', '30']));
  await tick(1.11, TEST_MOMENT + HOUR);
  expect(await readTexts()).toContain(legendOf([...closes.slice(-21), 1.11]));
  await tick(1.1, TEST_MOMENT + HOUR);
  expect(await readTexts()).toContain(legendOf([...closes.slice(-21), 1.1]));
  // This page holds bars 0 to 79 and the chart already has 79 to 99, so bar 79 comes twice and
  // must count once. RSI carries earlier closes along in its smoothing, so older bars change even
  // the latest value.
  await chart.send({ bars: bars.slice(0, -20) });
  expect(await readTexts()).toContain(legendOf([...closes, 1.1]));
});

it("shows the values of the crosshair's bar, below that bar's prices", async () => {
  const closes = inventBars().map((bar) => bar.Close);
  // The offset shifts the average to the right: at index 150 with offset 3 it covers the closes
  // 141 to 147.
  const legendsAt = (index: number, offset = 0) => [
    RSI.calculate({ period: 14, values: closes.slice(0, index + 1) })
      .at(-1)!
      .toFixed(2),
    SMA.calculate({ period: 7, values: closes.slice(0, index - offset + 1) })
      .at(-1)!
      .toFixed(5),
  ];
  await open({ start: { crosshair: { isOn: true } } });
  await show({ rsi: undefined, ma: { inputs: { Period: 7, Offset: 3 } } });
  const mouse = await takePointer(chart, 'mouse');
  await mouse.drag(chart.frame.locator('.crosshair-time'), -60, 0);
  const barValues = chart.frame.locator('.crosshair-bar');
  // The bar under the crosshair is found by its printed close; if several bars share that close,
  // the newest is taken.
  const index = closes.lastIndexOf(Number((await barValues.textContent())!.split('C ')[1]));
  const { texts, paneTexts } = await readChart(chart.frame);
  expect(texts).toEqual(expect.arrayContaining(legendsAt(index, 3)));
  const { y, height } = (await barValues.boundingBox())!;
  expect(paneTexts.find(({ text }) => text === 'SMA (7)')!.y).toBeGreaterThan(y + height + 5);

  await mouse.tap(chart.frame.getByRole('button', { name: 'Close: Crosshair' }));
  // Without the crosshair the legend shows the newest average, which ends at the last close. That
  // is why the offset of 3 is not passed here.
  expect(await readTexts()).toEqual(expect.arrayContaining(legendsAt(closes.length - 1)));
});

it('leaves the candles half of the height beside three panels, and gives it all back', async () => {
  await open();
  const [whole = 0] = await readPaneHeights();
  await show({ rsi: undefined, macd: undefined, Stochastics: undefined });
  const [candles, ...panels] = await readPaneHeights();
  const { height } = chart.page.viewportSize()!;
  expect(candles).toBeGreaterThanOrEqual(height / 2);
  expect(panels.map((height) => height > 45)).toEqual([true, true, true]);
  await show({ macd: undefined });
  // Only the legends with settings contain a bracket, so this shows that the other two panels no
  // longer paint theirs.
  expect((await readTexts()).filter((text) => text.includes('('))).toEqual(['MACD (12, 26, 9)']);
  await show({});
  expect(await readPaneHeights()).toEqual([whole]);
});

/** How many edges run through each pane from side to side, and from top to bottom. A line has two. */
const countEdges = () =>
  chart.frame.evaluate(() => {
    const panes = [...document.querySelectorAll('tr')].flatMap(
      ({ cells }) => cells[1]?.querySelector('canvas') ?? [],
    );
    return panes.slice(0, -1).map((canvas) => {
      const { width, height } = canvas;
      const copy = new OffscreenCanvas(width, height).getContext('2d')!;
      copy.drawImage(canvas, 0, 0);
      // One 32-bit number for each pixel lets a single comparison cover its colour and opacity.
      const pixels = new Uint32Array(copy.getImageData(0, 0, width, height).data.buffer);
      // Compares neighbouring lines pixel by pixel. `step` leads from one line to the next and
      // `stride` along a line, so the same code counts rows (`width`, 1) and columns (1, `width`).
      const count = (lines: number, step: number, length: number, stride: number) => {
        const differs = (line: number, place: number) =>
          pixels[line * step + place * stride] !== pixels[(line + 1) * step + place * stride];
        // Two lines form an edge when over 40% of their pixels differ, for example more than 120
        // of 300. A dashed line can still reach that, while a candle's short side does not.
        const isEdge = (line: number) =>
          Array.from({ length }, (_, place) => differs(line, place)).filter(Boolean).length > length * 0.4;
        return Array.from({ length: lines - 1 }, (_, line) => isEdge(line)).filter(Boolean).length;
      };
      return [count(height, width, width, 1), count(width, 1, height, width)];
    });
  });

it("the crosshair's lines cross the candles, and the upright one the panels too", async () => {
  await open();
  await show({ rsi: undefined });
  const [[levels = 0, moments = 0] = [], [panelLevels = 0, panelMoments = 0] = []] = await countEdges();
  await chart.send({ crosshair: { isOn: true, price: 1.115 } });
  await chart.settle();
  expect(await countEdges()).toEqual([
    [levels + 2, moments + 2],
    [panelLevels, panelMoments + 2],
  ]);
});

it('lets no line that lies far away flatten the candles', async () => {
  // The older bars end 100 hours before the test moment and the newer ones begin 99 hours before
  // it, so they join without overlapping.
  const older = inventBars({ price: 3, lastAt: TEST_MOMENT - 100 * HOUR });
  await open({ start: { initialBars: [...older, ...inventBars({ count: 100 })] } });
  const { pricePerPixel } = await readChart(chart.frame);
  // A period of 200 reaches back to the bars near 3: halfway through the newer ones the average is
  // still about 2.5, far above candles near 1.1.
  await show({ ma: { inputs: { Period: 200 } }, 'Bollinger Bands': { inputs: { Period: 200 } } });
  expect((await readChart(chart.frame)).pricePerPixel / pricePerPixel).toBeLessThan(1.45);
});

it('draws all six over a single bar without volume, and over none', async () => {
  const [bar] = inventBars({ count: 1 });
  await open({ start: { initialBars: [{ ...bar!, Volume: 0 }] } });
  await show(Object.fromEntries(TYPES.map((type) => [type, undefined])));
  const texts = await readTexts();
  expect(texts).toEqual(expect.arrayContaining(['BB (20, 2)', 'Vol', '0']));
  expect(texts.join()).not.toMatch(/NaN|Infinity|undefined/);
  await chart.send({ initialBars: [] });
  expect(await chart.heard('webViewError')).toEqual([]);
});
