/*
 * Checks the order and protection lines of the chart page in a browser: messages go in through
 * `chart.send`, pointers and keys act on the tags, and `chart.heard` tells what the page reported
 * back. A test first fills the shared `chart`, mostly through `open`, because the locator helpers
 * read that variable when they are called. They find a line either by the title on its tag, such
 * as `SL`, or by its key, such as `stopLoss`. After a test the hook checks that the page reported
 * no error, and closes it.
 */
import { afterEach, describe, expect, test } from 'vitest';
import type { MessageToPage } from '../../src/chart-page/messages/MessageToPage.ts';
import type { ChartOrderLine } from '../../src/chart-page/messages/tradeLines.ts';
import { readChart, recordPaintedTexts } from '../readChart.ts';
import {
  levelBars,
  mainLine,
  position,
  stopLossLine,
  takeProfitLine,
  tradeLines,
  tradingStart,
} from './lineMessages.ts';
import { type OpenChartPage, openChartPage } from './openChartPage.ts';
import { middleOf, takePointer } from './takePointer.ts';

let chart: OpenChartPage;
afterEach(async () => {
  expect(await chart.heard('webViewError')).toEqual([]);
  await chart.close();
});

/**
 * `start` is laid over `tradingStart` key by key and not deeply, so a test that changes one string
 * has to spread `tradingStart.strings` itself.
 */
const open = async (start: MessageToPage) => {
  chart = await openChartPage({
    start: { ...tradingStart, ...start },
    device: { hasTouch: true },
    prepare: recordPaintedTexts,
  });
};
const tag = (name: string) => chart.frame.getByRole('slider', { name });
/**
 * Exact, because a name otherwise matches as a part: `SL` would also find `Remove: SL`.
 */
const button = (name: string) => chart.frame.getByRole('button', { name, exact: true });
const priceOn = (name: string) => tag(name).locator('.order-price').innerText();
const level = (line: string) => chart.frame.locator(`[data-line=${line}] .order-level`);
const yOf = async (line: string) => (await middleOf(level(line))).y;

describe.each(['mouse', 'finger'] as const)('with a %s', (kind) => {
  test('a line follows the drag, and the app hears once the price that the tag shows', async () => {
    await open({
      ...mainLine(1.1),
      ...stopLossLine('1.092'),
      ...takeProfitLine('1.108'),
      separatorConfig: { decimalSeparator: ',', thousandSeparator: '.' },
    });
    const pointer = await takePointer(chart, kind);
    // The two levels are 1.108 - 1.092 = 0.016 apart in price. Since y grows downwards, the stop
    // loss has the larger y and the quotient is positive.
    const pricePerPoint = 0.016 / ((await yOf('stopLoss')) - (await yOf('takeProfit')));
    const startY = await yOf('stopLoss');

    // A tap must not count as a drag: `draggedLine` below holds the two entries of a single drag,
    // though the tag was pressed twice.
    await pointer.tap(tag('SL'));
    await pointer.press(tag('SL'));
    await pointer.moveBy(20, -20);
    // A price from the app in the middle of a drag must not pull the line from the hand. The line
    // still ends 20 + 20 = 40 points higher, and the 20 points sideways count for nothing.
    await chart.send(stopLossLine('1.091'));
    await pointer.moveBy(0, -20);
    expect(await yOf('stopLoss')).toBeCloseTo(startY - 40);
    expect(await tag('SL').innerText()).not.toContain('Est. loss');
    expect(await chart.heard('priceLineMoved')).toEqual([]);
    await pointer.lift();

    const shown = await priceOn('SL');
    expect(shown).toMatch(/^1,\d{5}$/);
    const price = Number(shown.replace(',', '.'));
    expect(price).toBeCloseTo(1.092 + 40 * pricePerPoint, 4);
    expect(await chart.heard('priceLineMoved')).toEqual([{ stopLoss: price }]);
    expect(await chart.heard('draggedLine')).toEqual(['stopLoss', '']);
    // The amount that the tag has is that of the price before.
    expect(await tag('SL').innerText()).not.toContain('Est. loss');

    // With `overwritePrice: false` the message brings the amount, while the dragged price stays
    // although the message says 1.092. The next message, without that option, does replace it.
    await chart.send(stopLossLine('1.092', { overwritePrice: false }));
    expect(await priceOn('SL')).toBe(shown);
    expect(await tag('SL').innerText()).toMatch(/Est. loss\s-\$50.00/);
    await chart.send(stopLossLine('1.093'));
    expect(await priceOn('SL')).toBe('1,09300');
  });

  test('the buttons add and remove protections, and the bin removes the order', async () => {
    await open({ ...mainLine(1.1), ...stopLossLine('-', { isOn: false }) });
    const pointer = await takePointer(chart, kind);
    await pointer.tap(button('SL'));
    // The line had no price to keep, so this one is taken in spite of `overwritePrice: false`.
    await chart.send(stopLossLine('1.092', { overwritePrice: false }));
    expect(await priceOn('SL')).toBe('1.09200');
    await pointer.tap(button('Remove: SL'));
    await pointer.tap(button('TP'));
    expect(await chart.heard('stopLossPriceLineToggled')).toEqual([{ isOn: true }, { isOn: false }]);
    expect(await chart.heard('takeProfitPriceLineToggled')).toEqual([{ isOn: true }]);

    await pointer.tap(button('Remove: Buy'));
    expect(await chart.heard('mainPriceLineRemoved')).toEqual([true]);
    expect(await chart.heard('mainPriceLineConfirmCancel')).toEqual([]);
    // No message follows the tap, so the page takes the lines away by itself.
    expect(await chart.frame.getByRole('slider').count()).toBe(0);
  });
});

test('a drag that is cancelled, or whose line is switched off, moves nothing', async () => {
  await open({ ...mainLine(1.1), ...stopLossLine('1.092') });
  const finger = await takePointer(chart, 'finger');
  await finger.press({ x: 300, y: await yOf('price') });
  await finger.moveBy(0, -50);
  // Shows that the drag had taken hold, without which the return to 1.10000 would prove nothing.
  expect(await priceOn('Buy')).not.toBe('1.10000');
  await finger.cancel();
  expect(await priceOn('Buy')).toBe('1.10000');

  await finger.press(tag('SL'));
  await finger.moveBy(0, -30);
  await chart.send(stopLossLine('1.092', { isOn: false }));
  await finger.lift();
  expect(await chart.heard('priceLineMoved')).toEqual([]);
  expect(await chart.heard('draggedLine')).toEqual(['price', '', 'stopLoss', '']);
});

test('a second pointer on the tag does not move the line that the first one holds', async () => {
  await open(mainLine(1.1));
  const finger = await takePointer(chart, 'finger');
  await finger.press(tag('Buy'));
  await finger.moveBy(0, -30);
  const held = Number(await priceOn('Buy'));
  // The mouse comes in beside the finger, near the top of the tag and not at its middle. A line
  // that followed it would end at another price than `held`.
  await tag('Buy').hover({ position: { x: 20, y: 8 } });
  await finger.lift();
  expect(await chart.heard('priceLineMoved')).toEqual([{ price: held }]);
});

test("a position's line is fixed, and its bin only asks", async () => {
  await open({
    tradingFromChartFlags: { enabled: true, showCrosshairPlus: false, confirmMainPriceLineBinClick: true },
    ...mainLine(1.1, {
      hasFixedPosition: true,
      isBuy: false,
      sideTag: { title: '<b>0.5</b>', color: 'black', textColor: 'white' },
    }),
  });
  const mouse = await takePointer(chart, 'mouse');
  await mouse.drag(tag('Sell'), 0, 40);
  await tag('Sell').press('ArrowUp');
  // The title is shown as text: read as markup, it would lose its angle brackets here and in the
  // tag.
  await mouse.tap(button('Remove: Sell <b>0.5</b>'));
  expect(await tag('Sell').innerText()).toMatch(/^Sell <b>0.5<\/b>\s+1.10000$/);
  expect(await chart.heard('priceLineMoved')).toEqual([]);
  // `confirmMainPriceLineBinClick` turns the tap on the bin into a question to the app, so the tag
  // is still there to be read above.
  expect(await chart.heard('mainPriceLineConfirmCancel')).toEqual([true]);
  expect(await chart.heard('mainPriceLineRemoved')).toEqual([]);
});

test('errors, hiding and the flags apply when they come on their own', async () => {
  await open({
    priceLineError: { priceIsValid: false, errorColor: 'rgb(255, 0, 0)' },
    ...stopLossLine('1.092'),
  });
  // The error came with the start, before there was a main line, and has to be kept until this one
  // arrives.
  await chart.send(mainLine(1.1, { overwritePrice: false }));
  const readColor = () =>
    tag('Buy')
      .locator('.order-title')
      .evaluate((title) => getComputedStyle(title).backgroundColor);
  expect(await readColor()).toBe('rgb(255, 0, 0)');
  // `errorColor` has no effect while the price is valid, so the tag goes back to its own colour.
  await chart.send({ priceLineError: { priceIsValid: true, errorColor: 'red' } });
  expect(await readColor()).toBe('rgb(0, 100, 250)');

  await chart.send({ hideMainPriceLine: true });
  expect([await tag('Buy').count(), await tag('SL').count()]).toEqual([0, 1]);
  // A line that comes back from hiding takes the price of the message, even with `overwritePrice:
  // false`.
  await chart.send({ hideMainPriceLine: false, ...mainLine(1.105, { overwritePrice: false }) });
  expect(await priceOn('Buy')).toBe('1.10500');

  await chart.send({ tradingFromChartFlags: { enabled: false, showCrosshairPlus: false } });
  await (await takePointer(chart, 'mouse')).drag(tag('SL'), 0, -30);
  expect(await chart.heard('priceLineMoved')).toEqual([]);
  expect(await chart.frame.getByRole('button').count()).toBe(0);
  await chart.send(mainLine(null));
  expect(await tag('Buy').count()).toBe(0);
});

test('a line without a price and one far out of view are dragged in by their tags', async () => {
  await open({ ...mainLine(1.1), ...stopLossLine('-'), ...takeProfitLine('11.08') });
  expect([await priceOn('SL'), await priceOn('TP')]).toEqual(['-', '11.08000']);
  const finger = await takePointer(chart, 'finger');
  await finger.drag(tag('TP'), 0, 30);
  await finger.drag(tag('SL'), 0, 30);
  const [takeProfit, stopLoss] = [Number(await priceOn('TP')), Number(await priceOn('SL'))];
  expect(await chart.heard('priceLineMoved')).toEqual([{ takeProfit }, { stopLoss }]);
  // Equal to its sorted copy, the list proves that the stop loss lies from 1.09 to 1.1 and the
  // take profit from 1.1 to 1.11. `toSorted` compares as text, which for figures that begin with
  // `1.` gives the numeric order.
  expect([1.09, stopLoss, 1.1, takeProfit, 1.11]).toEqual([1.09, stopLoss, 1.1, takeProfit, 1.11].toSorted());
});

test('the scale makes room for the lines at the present, but not in the past', async () => {
  await open({ ...mainLine(1.1), ...takeProfitLine('1.16') });
  expect(await level('takeProfit').isVisible()).toBe(true);
  // Dragging to the right brings older bars into view. The scale then no longer reaches up to
  // 1.16, but the tag stays visible.
  await (await takePointer(chart, 'mouse')).drag({ x: 20, y: 150 }, 280, 0);
  expect([await level('takeProfit').isVisible(), await tag('TP').isVisible()]).toEqual([false, true]);
});

test('a line that is dragged below zero stops at the smallest price', async () => {
  // With bars that reach down to 0.01, 170 points below 0.5 lead past zero. At two decimals the
  // smallest price above zero is 0.01.
  const initialBars = levelBars.map((bar) => ({ ...bar, Open: 1, Low: 0.01 }));
  await open({ initialBars, decimalPlaces: 2, ...mainLine(0.5) });
  await (await takePointer(chart, 'mouse')).drag(tag('Buy'), 0, 170);
  expect(await chart.heard('priceLineMoved')).toEqual([{ price: 0.01 }]);
});

test('tags of one price lie apart, each as high as a finger needs, and work by keyboard', async () => {
  await open({ ...mainLine(1.1), ...stopLossLine('1.1'), ...takeProfitLine('1.1') });
  const boxes = await Promise.all(['Buy', 'SL', 'TP'].map(async (name) => (await tag(name).boundingBox())!));
  // Sorted, since the order of the tags at one price is left open. Tops 44 apart with a height of
  // 44 mean that they touch without overlapping.
  const tops = boxes.map(({ y }) => y).sort((a, b) => a - b);
  expect(boxes.map(({ height }) => height)).toEqual([44, 44, 44]);
  expect([tops[1]! - tops[0]!, tops[2]! - tops[1]!]).toEqual([44, 44]);

  // One step is the last decimal, 0.00001, and Shift makes it ten: 1.1, 1.10001, 1.10011. Each key
  // press reports its own price.
  await tag('TP').press('ArrowUp');
  await tag('TP').press('Shift+ArrowUp');
  await button('Remove: SL').press('Enter');
  // Key presses through a locator do not wait for the page as the pointer's `lift` does.
  await chart.settle();
  expect(await chart.heard('priceLineMoved')).toEqual([{ takeProfit: 1.10001 }, { takeProfit: 1.10011 }]);
  expect(await chart.heard('stopLossPriceLineToggled')).toEqual([{ isOn: false }]);
});

test('a line stands at its price on the axis, and long words give way to the amount', async () => {
  const estimatedLoss = 'Geschätzter Verlust bei diesem Kurs';
  await open({
    strings: { ...tradingStart.strings!, estimatedLoss },
    ...stopLossLine('1.093', {
      profitLossTag: { title: `${estimatedLoss} -11.150,00 €`, color: 'black', textColor: 'white' },
    }),
  });
  const { priceAt, priceLabels } = await readChart(chart.frame);
  expect(priceAt(await yOf('stopLoss'))).toBeCloseTo(1.093, 3);
  expect(priceLabels.map(({ text }) => text)).toContain('1.09300');

  const [amount, bin, line] = await Promise.all(
    [tag('SL').getByText('-11.150,00 €'), button('Remove: SL'), level('stopLoss')].map((part) =>
      part.boundingBox(),
    ),
  );
  expect(amount!.x + amount!.width).toBeLessThan(bin!.x);
  expect(bin!.x + bin!.width).toBeLessThanOrEqual(line!.width);
});

test.each([320, 390])('%i points wide, no tag reaches over a long price on the axis', async (width) => {
  const scale = 60_000;
  const initialBars = levelBars.map(({ Open, High, Low, Close, ...bar }) => ({
    ...bar,
    Open: Open * scale,
    High: High * scale,
    Low: Low * scale,
    Close: Close * scale,
  }));
  const kinds = [['Buy'], ['Sell'], ['Buy', 'Limit'], ['Sell', 'Stop'], ['Buy', 'Stop'], ['Sell', 'Limit']];
  // Makes 6 kinds × 12 = 72 trades, all at 1.093 × 60,000 = 65,580. The four kinds with a second
  // entry are given the key `type`, by which `isOrder` parts them later.
  const trades = kinds.flatMap(([side, type], kind) =>
    Array.from({ length: 12 }, (_, index) => {
      const trade = position(`${kind}.${index}`, 1.093 * scale, { side: side as 'Buy' | 'Sell' });
      return type ? { ...trade, type: type as 'Limit' | 'Stop' } : trade;
    }),
  );
  const isOrder = (trade: (typeof trades)[number]) => 'type' in trade;
  chart = await openChartPage({
    start: {
      ...tradingStart,
      initialBars,
      decimalPlaces: 2,
      ...mainLine(1.1 * scale, { sideTag: { title: '0.01', color: 'black', textColor: 'white' } }),
      ...tradeLines(
        trades.filter((trade) => !isOrder(trade)),
        trades.filter(isOrder) as ChartOrderLine[],
      ),
    },
    device: { viewport: { width: width - 4, height: 360 } },
  });
  // Also of each cell, since a figure that is cut short reads as another. What has no room lies below its tag, unseen.
  const getReach = () =>
    chart.frame.locator('.order-tag:visible, .trade-tag').evaluateAll((tags) =>
      Math.max(
        ...tags.flatMap((each) =>
          [each, ...each.querySelectorAll('.face, span')]
            .map((part) => part.getBoundingClientRect())
            .filter(({ top }) => top < each.getBoundingClientRect().bottom)
            .map(({ right }) => right),
        ),
      ),
    );
  const { width: pane } = (await level('price').boundingBox())!;
  expect(await getReach()).toBeLessThanOrEqual(pane);

  await chart.send(
    takeProfitLine(String(1.108 * scale), {
      profitLossTag: { title: 'Est. profit +$12,345.67', color: 'black', textColor: 'white' },
    }),
  );
  expect(await getReach()).toBeLessThanOrEqual(pane);
  // A tag that fits because its figure was cut would pass the check of the reach, so the whole
  // amount has to be there.
  expect(await tag('TP').innerText()).toContain('+$12,345.67');
});
