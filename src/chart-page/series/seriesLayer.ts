/*
 * Attaches one primitive to the series that draws the bars and tells the scale which prices they
 * span. On each draw it works out the visible bars and the mapping to device pixels, packs them
 * into a scene and hands that to the current chart type. A message swaps the type and asks for a
 * redraw, and both drawing and scaling read it from the same variable.
 */
import type { IPrimitivePaneRenderer, Logical } from 'lightweight-charts';
import { findPriceRange } from '../bars/findPriceRange';
import type { Layer } from '../Layer';
import type { ChartType } from '../messages/MessageToPage';
import { drawBars, drawCandles, drawHollowCandles, drawVolumeCandles } from './drawCandles';
import { drawLine, drawMountain } from './drawLine';
import type { Scene } from './Scene';

const chartTypes: Record<ChartType, { draw(scene: Scene): void; showsOnlyCloses?: true }> = {
  candle: { draw: drawCandles },
  hollow_candle: { draw: drawHollowCandles },
  volume_candle: { draw: drawVolumeCandles },
  colored_bar: { draw: drawBars },
  colored_line: { draw: drawLine, showsOnlyCloses: true },
  colored_mountain: { draw: drawMountain, showsOnlyCloses: true },
};

/** The least span of the price axis, in the instrument's smallest steps. */
const LEAST_STEPS = 10;

/** Draws the bars in view, straight from the context: neither a price nor another type costs more than a frame. */
export const seriesLayer: Layer = (context) => {
  const { chart, series, formats } = context;
  const timeScale = chart.timeScale();
  let type = chartTypes.candle;

  const renderer: IPrimitivePaneRenderer = {
    draw: (target) =>
      target.useBitmapCoordinateSpace((scope) => {
        const { bars, theme } = context;
        const range = timeScale.getVisibleLogicalRange();
        if (!range) return;
        // One more bar is taken on each side, so bodies and line pieces that are cut by the edge
        // are still drawn.
        const from = Math.max(0, Math.floor(range.from) - 1);
        const to = Math.min(bars.length - 1, Math.ceil(range.to) + 1);
        // This holds when there are no bars, or when the view lies wholly beyond them.
        if (from > to) return;
        const pixelRatio = scope.horizontalPixelRatio;
        const xOf = (index: number) => (timeScale.logicalToCoordinate(index as Logical) ?? 0) * pixelRatio;
        const left = xOf(from);
        const spacing = xOf(from + 1) - left;
        type.draw({
          canvas: scope.context,
          theme,
          bars,
          from,
          to,
          // Bars stand evenly apart, so two lookups on the time scale serve for all of them.
          x: (index) => left + (index - from) * spacing,
          y: (price) => (series.priceToCoordinate(price) ?? 0) * scope.verticalPixelRatio,
          spacing,
          pixelRatio,
          height: scope.bitmapSize.height,
        });
      }),
  };
  const views = [{ renderer: () => renderer }];

  series.attachPrimitive({
    paneViews: () => views,
    autoscaleInfo(from, to) {
      const range = findPriceRange(context.bars, from, to, type.showsOnlyCloses);
      if (!range) return null;
      const { minValue, maxValue } = range;
      // With 2 digits the least span is 10 / 100 = 0.1. Bars that span 0.04 lack 0.06, and get
      // 0.03 above and below, which keeps them centred.
      const lack = Math.max(0, LEAST_STEPS / 10 ** formats.digits - (maxValue - minValue));
      return { priceRange: { minValue: minValue - lack / 2, maxValue: maxValue + lack / 2 } };
    },
  });

  return {
    chartType(name) {
      // An unknown name leaves the current type in place. Checking own keys also turns away
      // inherited names such as "toString".
      if (!Object.hasOwn(chartTypes, name)) return;
      type = chartTypes[name];
      context.redraw();
    },
  };
};
