import type { IPrimitivePaneRenderer } from 'lightweight-charts';
import { findPriceRange } from '../bars/findPriceRange';
import { clamp } from '../clamp';
import { TOUCH_SIZE } from '../controls/addControlsRoot';
import { setShown } from '../controls/elements';
import { Pane } from '../controls/Pane';
import type { Layer } from '../Layer';
import { createOrderLines } from './createOrderLines';
import { listTradeLines } from './listTradeLines';
import { spreadRows } from './spreadRows';
import { TradeLines } from './TradeLines';
import { widenRange } from './widenRange';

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
        const rows = tags.map((tag) => ({ y: clamp(tag.y, 0, height), height: tag.height }));
        const { crosshair, indicators } = context.legendHeights;
        const top = clamp(crosshair + indicators, 0, height - rows.reduce((sum, row) => sum + row.height, 0));
        for (const [index, tagY] of spreadRows(rows, top, height).entries()) {
          tags[index]!.draw({ canvas, ratio }, tagY);
        }
      }),
  };
  const views = [{ renderer: () => renderer }];

  context.axisLabels.push(() => [
    ...trades.listAxisLabels(getOrderHeight()),
    ...order.lines.flatMap((line) => line.axisLabel ?? []),
  ]);

  context.series.attachPrimitive({
    paneViews: () => views,
    autoscaleInfo(from, to) {
      const prices = order.lines.flatMap((line) => line.price ?? []);
      const range = prices.length > 0 && findPriceRange(context.bars, from, to);
      if (!range) return null;
      const factor = to >= context.bars.length - 1 ? WIDENING.present : WIDENING.past;
      return { priceRange: widenRange(range, prices, factor) };
    },
  });

  return {
    ...order.handlers,
    trades(sent) {
      const hadLines = trades.lines.length > 0;
      trades.lines = listTradeLines(sent);
      if (hadLines || trades.lines.length > 0) context.redraw();
    },
  };
};
