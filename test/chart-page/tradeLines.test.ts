/*
 * Checks the tags and axis labels of positions and orders, which reach the page as messages built
 * by `tradeLines`. Each test opens its own page into the shared `chart`; `readTags` turns the tags
 * into text such as `Buy 0.5 Lots | +$12.30`, and `readChart` gives the labels and texts painted
 * on the chart. The layout tests compare the tops and bottoms of boxes, so only overlap in height
 * counts. The hook fails a test whose page reported an error.
 */
import { afterEach, expect, test } from 'vitest';
import { readChart, recordPaintedTexts } from '../readChart.ts';
import {
  mainLine,
  position,
  stopLossLine,
  takeProfitLine,
  tradeLines,
  tradingStart,
} from './lineMessages.ts';
import { type OpenChartPage, openChartPage } from './openChartPage.ts';

let chart: OpenChartPage;
afterEach(async () => {
  expect(await chart.heard('webViewError')).toEqual([]);
  await chart.close();
});

/** From the top down. */
const readTags = () =>
  chart.frame
    .locator('.trade-tag')
    .evaluateAll((tags) => tags.map((tag) => [...tag.children].map((cell) => cell.textContent).join(' | ')));

test('the trades that are switched on show side, lots and money, as text', async () => {
  chart = await openChartPage({ start: tradingStart });
  const buy = position('1', 1.1, {
    stopLoss: { id: '2', parentId: '1', price: 1.095, loss: '-$250.00' },
    takeProfit: { id: '3', parentId: '1', price: 1.105, profit: '<i>+$250</i>' },
  });
  // Neither of these gets a tag: 4 is listed in the third argument of `tradeLines`, and the price
  // 3 of the other is far out of view.
  const others = [position('4', 1.102), position('5', 3)];
  const order = { id: '1', price: 1.108, lots: '2', side: 'Sell', type: 'Limit' } as const;
  await chart.send(tradeLines([buy, ...others], [order], ['4']));
  expect(await readTags()).toEqual([
    'Sell Limit 2 Lots',
    'TP 0.5 Lots | <i>+$250</i>',
    'Buy 0.5 Lots | +$12.30',
    'SL 0.5 Lots | -$250.00',
  ]);

  // A message replaces the whole set, so the order and both protections of the one before are
  // gone.
  await chart.send(tradeLines([position('1', 1.1, { pl: '-$0.40' })]));
  expect(await readTags()).toEqual(['Buy 0.5 Lots | -$0.40']);
  // Switching off a position takes the tags of its stop loss and take profit with it.
  await chart.send(tradeLines([buy], [], ['1']));
  expect(await readTags()).toEqual([]);
});

test('money that is not known or hidden has not the colour of a gain', async () => {
  chart = await openChartPage({ start: tradingStart });
  const colors: string[] = [];
  for (const pl of ['+$1.00', '-$1.00', '-', '$•••••']) {
    await chart.send(tradeLines([position('1', 1.1, { pl })]));
    const money = chart.frame.locator('.trade-tag > :last-child');
    colors.push(await money.evaluate((cell) => getComputedStyle(cell).color));
  }
  // Gain, loss and neutral make three colours; the unknown and the masked amount share the third.
  expect(new Set(colors).size).toBe(3);
  expect(colors[3]).toBe(colors[2]);
});

test("hundreds share a few tags that count them all and cover neither each other nor the order's", async () => {
  chart = await openChartPage({ start: { ...tradingStart, ...mainLine(1.1) } });
  // The sine spreads the prices over 1.091 to 1.109, far too densely for a tag each.
  const positions = Array.from({ length: 500 }, (_, index) =>
    position(String(index), 1.1 + 0.009 * Math.sin(index), { side: index % 2 ? 'Buy' : 'Sell' }),
  );
  await chart.send(tradeLines(positions));
  const tags = await readTags();
  const counts = [...tags.join().matchAll(/×(\d+)/g)].map(([, count]) => Number(count));
  expect(tags.length).toBeLessThan(8);
  // A trade in a tag without `×` would be missing from this sum, and one counted twice would push
  // it over 500.
  expect(counts.reduce((sum, count) => sum + count)).toBe(500);

  const boxes = await chart.frame.locator('.trade-tag, .order-tag:visible').evaluateAll((all) =>
    all
      .map((tag) => tag.getBoundingClientRect())
      .sort((a, b) => a.top - b.top)
      .map(({ top, bottom }) => [top, bottom]),
  );
  // Top and bottom alternate down the list, so it ascends only without overlap: tags at 0 to 20
  // and 15 to 35 give 0, 20, 15, 35.
  expect(boxes.flat()).toEqual(boxes.flat().toSorted((a, b) => a - b));
});

test("trades out of view get no tag, also when the order's lines leave no room for one", async () => {
  const order = { ...mainLine(1.1), ...stopLossLine('1.095'), ...takeProfitLine('1.105') };
  chart = await openChartPage({
    start: { ...tradingStart, ...order, ...tradeLines([position('1', 3)]) },
    device: { viewport: { width: 386, height: 220 } },
  });
  expect(await readTags()).toEqual([]);
  expect(await chart.frame.getByRole('slider').count()).toBe(3);
});

test("on the axis no trade's label looks like the bid's", async () => {
  const trades = tradeLines([position('1', 1.105), position('2', 1.095, { side: 'Sell' })]);
  chart = await openChartPage({
    start: { ...tradingStart, ...trades },
    prepare: recordPaintedTexts,
  });
  const { livePrice, priceLabels } = await readChart(chart.frame);
  expect(livePrice).toBe('1.10000');
  // A trade's label in the bid's colour, or buy and sell in the same one, would leave fewer than
  // three grounds.
  expect(new Set(priceLabels.map(({ ground }) => ground)).size).toBe(3);
});

test.each([
  ['between the bid and the ask', 1.10005],
  ['among the trades', 1.0995],
  ['at the edge', 1.11],
])('on the narrowest phone nothing covers anything with the crosshair %s', async (_, price) => {
  // Everything crowds into 1.099 to 1.1009, with the bid and the ask in between.
  const held = position('1', 1.0997, {
    stopLoss: { id: '2', parentId: '1', price: 1.099, loss: '-$50.00' },
    takeProfit: { id: '3', parentId: '1', price: 1.1009, profit: '+$70.00' },
  });
  const order = { id: '4', price: 1.0993, lots: '0.1', side: 'Buy', type: 'Limit' } as const;
  const indicators = ['Bollinger Bands', 'ma'].map((type) => [type, { type, enabled: true }]);
  chart = await openChartPage({
    start: { ...tradingStart, ...tradeLines([held], [order]), showAskPrice: true, lastAsk: { Last: 1.1001 } },
    device: { viewport: { width: 320, height: 310 } },
    prepare: recordPaintedTexts,
  });
  await chart.send({ indicators: Object.fromEntries(indicators), crosshair: { isOn: true, price } });
  await chart.settle();

  const readBoxes = (selector: string) =>
    chart.frame.locator(selector).evaluateAll((all) =>
      all.map((each) => {
        const { top, bottom } = each.getBoundingClientRect();
        return { top, bottom };
      }),
    );
  const findOverlaps = (boxes: { top: number; bottom: number }[]) => {
    const sorted = boxes.toSorted((a, b) => a.top - b.top);
    // After sorting, comparing neighbours is enough to find whether anything overlaps; boxes that
    // just touch pass.
    return sorted.filter(({ top }, index) => index > 0 && top < sorted[index - 1]!.bottom);
  };
  const { priceLabels, paneTexts } = await readChart(chart.frame);
  const labels = priceLabels.map(({ y }) => ({ top: y - 10, bottom: y + 10 }));
  const ownLabel = await readBoxes('.crosshair-price > .face');
  expect([labels.length > 2, ownLabel.length]).toEqual([true, 1]);
  expect(findOverlaps([...labels, ...ownLabel])).toEqual([]);

  const legends = paneTexts.map(({ y }) => y + 5);
  const tags = await readBoxes('.trade-tag');
  expect(tags).toHaveLength(4);
  // The legends count as one box from the top edge to the lowest of them, so a tag between two
  // legends fails too.
  expect(findOverlaps([{ top: 0, bottom: Math.max(...legends) }, ...tags])).toEqual([]);
});
