import type { IPrimitivePaneRenderer, ISeriesPrimitiveAxisView } from 'lightweight-charts';
import { TOUCH_SIZE } from '../controls/addControlsRoot';
import { setShown } from '../controls/elements';
import { Pane } from '../controls/Pane';
import type { Layer } from '../Layer';
import { createOrderLines } from './createOrderLines';
import { listTradeLines } from './listTradeLines';
import { placeAxisLabels } from './placeAxisLabels';
import { spreadRows } from './spreadRows';
import { TradeLines } from './TradeLines';
import { widenRange } from './widenRange';

/** The top of the pane belongs to the legends. */
const LEGEND_HEIGHT = 29;

/** How many times the bars' range the scale may grow to show the order's lines: at the present, and in the past. */
const WIDENING = { present: 8, past: 1.5 };

/** The lines of the order and of the user's trades. They share one column of tags, so that none covers another. */
export const linesLayer: Layer = (context) => {
  const pane = new Pane(context);
  const trades = new TradeLines(context, pane);
  const order = createOrderLines(context, pane);

  const getOrderHeight = () => order.lines.filter((line) => line.isShown).length * TOUCH_SIZE;

  // The tags are placed here too: only while the library draws is it sure that the scale is that of this frame.
  const renderer: IPrimitivePaneRenderer = {
    draw: (target) =>
      target.useBitmapCoordinateSpace(({ context: canvas, verticalPixelRatio: ratio }) => {
        const { hasScale, height } = pane;
        setShown(order.root, hasScale);
        const orderTags = hasScale ? order.lines.flatMap((line) => line.listTags()) : [];
        const tags = [...trades.listTags(getOrderHeight()), ...orderTags].sort((a, b) => a.y - b.y);
        // Each tag at an edge counts alike there, however far beyond it its line lies.
        const rows = tags.map((tag) => ({ y: Math.max(0, Math.min(tag.y, height)), height: tag.height }));
        const top = Math.max(0, Math.min(LEGEND_HEIGHT, height - getOrderHeight()));
        for (const [index, tagY] of spreadRows(rows, top, height).entries()) {
          tags[index]!.draw({ canvas, ratio }, tagY);
        }
      }),
  };
  const views = [{ renderer: () => renderer }];

  let axisViews: ISeriesPrimitiveAxisView[] = [];
  const updateAxisViews = () => {
    const labels = [
      ...trades.listAxisLabels(getOrderHeight()),
      ...order.lines.flatMap((line) => line.axisLabel ?? []),
    ].map((label) => ({ ...label, y: pane.yOf(label.price) }));
    const placed = labels.length > 0 ? placeAxisLabels(labels, context.labelYs.live, pane.height) : [];
    context.labelYs.lines = placed.map(({ y }) => y);
    axisViews = placed.map(({ price, color, textColor, y }) => ({
      // Far outside, so that the library pushes no other label aside for this one.
      coordinate: () => -1000,
      fixedCoordinate: () => y,
      text: () => context.formats.price(price),
      textColor: () => textColor,
      backColor: () => color,
      tickVisible: () => false,
    }));
  };

  context.series.attachPrimitive({
    paneViews: () => views,
    updateAllViews: updateAxisViews,
    priceAxisViews: () => axisViews,
    autoscaleInfo(from, to) {
      const prices = order.lines.flatMap((line) => line.price ?? []);
      if (prices.length === 0) return null;
      const range = { minValue: Number.POSITIVE_INFINITY, maxValue: 0 };
      for (const { low, high } of context.bars.slice(Math.max(0, from), Math.max(0, to + 1))) {
        range.minValue = Math.min(range.minValue, low);
        range.maxValue = Math.max(range.maxValue, high);
      }
      if (range.maxValue === 0) return null;
      const factor = to >= context.bars.length - 1 ? WIDENING.present : WIDENING.past;
      return { priceRange: widenRange(range, prices, factor) };
    },
  });

  return {
    ...order.handlers,
    strings(strings) {
      trades.words = { ...trades.words, ...strings };
      order.handlers.strings(strings);
    },
    trades(sent) {
      const hadLines = trades.lines.length > 0;
      trades.lines = listTradeLines(sent);
      if (hadLines || trades.lines.length > 0) context.redraw();
    },
  };
};
