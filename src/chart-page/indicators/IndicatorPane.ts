import type {
  AutoscaleInfo,
  IPrimitivePaneRenderer,
  IPrimitivePaneView,
  ISeriesPrimitive,
  Logical,
} from 'lightweight-charts';
import { findPriceRange } from '../bars/findPriceRange';
import type { ChartContext } from '../ChartContext';
import { clamp } from '../clamp';
import { FONT_FAMILY } from '../createElements';
import { stroke } from '../lines/strokeLevel';
import { createOwnScale, findExtremes, type OwnScale } from './createOwnScale';
import { drawLegends, LEGEND_HEIGHT } from './drawLegends';
import type { Indicator } from './Indicator';
import { indicatorLooks } from './indicatorLooks';
import { Plot } from './Plot';

type Target = Parameters<IPrimitivePaneRenderer['draw']>[0];
type BitmapScope = Parameters<Parameters<Target['useBitmapCoordinateSpace']>[0]>[0];
type MediaScope = Pick<BitmapScope, 'context' | 'mediaSize'>;

/** The share of the price pane that an underlay with a scale of its own takes at the foot. */
const STRIP_SHARE = 0.22;
/** How far the bands may widen the price axis on each side, as a share of the candles' own span. */
const BANDS_REACH = 0.2;
const PADDING = 4;
/** The shares of the price pane that stay free of candles, above them by the height of the legend. */
const [LEAST_MARGIN, MOST_MARGIN] = [0.1, 0.25];
/** Where the library starts the labels of the price axis. */
const AXIS_INDENT = 10;

/**
 * Draws the indicators of one pane. The library is told none of their values: it would walk them all with each
 * price, where this reads only those in view.
 */
export class IndicatorPane implements ISeriesPrimitive {
  indicators: readonly Indicator[] = [];

  private readonly context: ChartContext;
  private readonly holdsPrices: boolean;
  private readonly views: IPrimitivePaneView[] = [
    {
      renderer: () => ({
        drawBackground: (target) =>
          target.useBitmapCoordinateSpace((scope) => this.drawPlots(scope, { behind: true })),
        draw: (target) => {
          target.useBitmapCoordinateSpace((scope) => {
            this.drawPlots(scope, { behind: false });
            this.drawCrosshair(scope);
          });
        },
      }),
    },
    {
      // No line of a price or a trade may strike them out.
      zOrder: () => 'top',
      renderer: () => ({
        draw: (target) => target.useMediaCoordinateSpace((scope) => this.drawTexts(scope)),
      }),
    },
  ];
  private readonly axisViews: IPrimitivePaneView[] = [
    {
      renderer: () => ({ draw: (target) => target.useMediaCoordinateSpace((scope) => this.drawAxis(scope)) }),
    },
  ];

  constructor(context: ChartContext, { holdsPrices }: { holdsPrices: boolean }) {
    this.context = context;
    this.holdsPrices = holdsPrices;
  }

  paneViews(): IPrimitivePaneView[] {
    return this.views;
  }

  priceAxisPaneViews(): IPrimitivePaneView[] {
    return this.axisViews;
  }

  /** Makes some room for the bands, but never so much that the candles go flat. An average gets none. */
  autoscaleInfo(from: Logical, to: Logical): AutoscaleInfo | null {
    const bands = this.indicators.find(({ type }) => type === 'Bollinger Bands');
    if (!bands) return null;
    const { lowest, highest } = findExtremes(bands.values.columns, from, to);
    const range = findPriceRange(this.context.bars, from, to);
    if (lowest > highest || !range) return null;
    const reach = (range.maxValue - range.minValue) * BANDS_REACH;
    const limit = (price: number) => clamp(price, range.minValue - reach, range.maxValue + reach);
    return { priceRange: { minValue: limit(lowest), maxValue: limit(highest) } };
  }

  private findView(): { from: number; to: number } | undefined {
    const range = this.context.chart.timeScale().getVisibleLogicalRange();
    if (!range || this.context.bars.length === 0) return undefined;
    return { from: Math.floor(range.from) - 1, to: Math.ceil(range.to) + 1 };
  }

  /** Nothing for an indicator that shares the scale of the prices. */
  private findScale(indicator: Indicator, height: number): OwnScale | undefined {
    const { type, settings } = indicator;
    const { unit } = indicatorLooks[type];
    const view = this.findView();
    if (!view || unit === 'price') return undefined;
    let [top, bottom] = [LEGEND_HEIGHT + 1, unit === 'volume' ? height : height - PADDING];
    if (settings.place === 'strip') {
      const hangs = unit === 'volume' && settings.isFlipped;
      [top, bottom] = hangs ? [0, height * STRIP_SHARE] : [height * (1 - STRIP_SHARE), bottom];
    }
    return createOwnScale(indicator, { ...view, top, bottom }, this.context.formats);
  }

  private drawPlots(scope: BitmapScope, { behind }: { behind: boolean }): void {
    const indicators = this.indicators.filter(({ settings }) => settings.isUnderlay === behind);
    const view = indicators.length > 0 && this.findView();
    if (!view) return;
    const { chart, series, bars, theme } = this.context;
    const xOf = (index: number) => chart.timeScale().logicalToCoordinate(index as Logical) ?? 0;
    const left = xOf(view.from);
    const spacing = xOf(view.from + 1) - left;
    for (const indicator of indicators) {
      const pixelRatio = scope.horizontalPixelRatio;
      const yOf =
        this.findScale(indicator, scope.mediaSize.height)?.y ??
        ((price: number) => series.priceToCoordinate(price) ?? NaN);
      const plot = new Plot({
        ...view,
        canvas: scope.context,
        x: (index) => (left + (index - view.from) * spacing) * pixelRatio,
        y: (value) => yOf(value) * scope.verticalPixelRatio,
        spacing: spacing * pixelRatio,
        pixelRatio,
        width: scope.bitmapSize.width,
      });
      const look = indicatorLooks[indicator.type];
      const paints = { settings: indicator.settings, columns: indicator.values.columns, bars, theme };
      look.paint(plot, paints, (column, index = 0) => look.color(paints, column, index));
    }
  }

  /** Its lines lie under all that is written. */
  private drawCrosshair({ context: canvas, mediaSize, verticalPixelRatio: ratio }: BitmapScope): void {
    const { theme, series } = this.context;
    const crosshair = this.context.findCrosshair();
    if (!crosshair) return;
    const look = { color: theme.textPrimaryColor, dashes: [3, 3], alpha: 0.6 };
    const { x, price } = crosshair;
    stroke({ canvas, ratio }, look, [
      [x, 0],
      [x, mediaSize.height],
    ]);
    const y = this.holdsPrices && series.priceToCoordinate(price);
    if (y)
      stroke({ canvas, ratio }, look, [
        [0, y],
        [mediaSize.width, y],
      ]);
  }

  /** The legends, and the labels of those scales that have no place on the axis. */
  private drawTexts({ context: canvas, mediaSize: { width, height } }: MediaScope): void {
    const { bars, legendHeights, series } = this.context;
    if (bars.length === 0) return;
    for (const indicator of this.indicators) {
      const { axis } = indicator.settings;
      if (axis === 'none' || (axis === 'right' && !this.holdsPrices)) continue;
      canvas.textAlign = axis;
      this.drawMarks(canvas, indicator, height, axis === 'left' ? PADDING : width - PADDING, width);
    }
    const top = this.holdsPrices ? legendHeights.crosshair : 0;
    const taken = drawLegends(canvas, { top, width }, this.indicators, this.context);
    if (this.holdsPrices && legendHeights.indicators !== taken) {
      legendHeights.indicators = taken;
      const margin = clamp((taken + PADDING) / height, LEAST_MARGIN, MOST_MARGIN);
      // The candles and the tags come clear of it in the next frame.
      series.priceScale().applyOptions({ scaleMargins: { top: margin, bottom: LEAST_MARGIN } });
    }
  }

  private drawAxis({ context: canvas, mediaSize: { width, height } }: MediaScope): void {
    const [indicator] = this.indicators;
    if (this.holdsPrices || indicator?.settings.axis !== 'right') return;
    canvas.textAlign = 'left';
    // The prices set the width of the axis, so a longer label is set narrower.
    this.drawMarks(canvas, indicator, height, AXIS_INDENT, width - AXIS_INDENT);
  }

  private drawMarks(
    canvas: CanvasRenderingContext2D,
    indicator: Indicator,
    height: number,
    x: number,
    mostWidth: number,
  ): void {
    const { layout } = this.context.chart.options();
    canvas.font = `10px ${FONT_FAMILY}`;
    canvas.textBaseline = 'middle';
    canvas.lineJoin = 'round';
    canvas.lineWidth = 3;
    canvas.strokeStyle = this.context.theme.backgroundColor;
    canvas.fillStyle = layout.textColor;
    for (const mark of this.findScale(indicator, height)?.marks ?? []) {
      const y = clamp(mark.y, 6, height - 6) + 0.5;
      canvas.strokeText(mark.text, x, y, mostWidth);
      canvas.fillText(mark.text, x, y, mostWidth);
    }
  }
}
