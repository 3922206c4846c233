import type { Bar } from '../bars/Bar';
import type { ChartContext } from '../ChartContext';
import { clamp } from '../clamp';

/** Pixels from one bar to the next. */
const SPACING = { usual: 8.5, least: 1, most: 60 };
/** Pixels between the live bar and the price axis. */
const USUAL_MARGIN = 24;
/** The shares of the view that may be empty, before the oldest bar and after the newest. */
const MOST_EMPTY = { before: 0.3, after: 0.6 };

export type ViewChange = 'pan' | 'zoom' | 'scale' | 'layout';

/** Which bars and prices are in view. The library is told, and never asked: its answers lag by a frame. */
export class Viewport {
  private spacing = SPACING.usual;
  /** How many bars the right edge lies beyond the last bar. Older pages leave it as it is. */
  private offset = USUAL_MARGIN / SPACING.usual;
  private readonly context: ChartContext;
  private readonly onChange: (change: ViewChange) => void;

  constructor(context: ChartContext, onChange: (change: ViewChange) => void) {
    this.context = context;
    this.onChange = onChange;
  }

  /** Of the panes, without the price axis. */
  get width(): number {
    return this.context.chart.timeScale().width();
  }

  get barsInView(): number {
    return this.width / this.spacing;
  }

  /** How many bars lie left of the view. Below 0 when the view begins before the oldest. */
  get barsBefore(): number {
    return this.context.bars.length + this.offset - this.barsInView;
  }

  get showsLiveBar(): boolean {
    return this.offset > -0.5;
  }

  /** False at either end, when nothing has moved. */
  panBy(pixels: number): boolean {
    const before = this.offset;
    this.offset -= pixels / this.spacing;
    this.apply('pan');
    return this.offset !== before;
  }

  /** The bar at `x` stays where it is. So does the live bar instead, while it is in view. */
  zoomBy(factor: number, x: number): void {
    const spacing = clamp(this.spacing * factor, SPACING.least, SPACING.most);
    const fromRight = Math.max(0, this.width - x);
    if (this.offset >= 0) this.offset *= this.spacing / spacing;
    else this.offset += fromRight / spacing - fromRight / this.spacing;
    this.spacing = spacing;
    this.apply('zoom');
  }

  /** Above 1 the price axis spans more. */
  scalePricesBy(factor: number): void {
    const { series, formats } = this.context;
    const range = series.priceScale().getVisibleRange();
    if (!range) return;
    const middle = (range.from + range.to) / 2;
    const half = clamp(
      ((range.to - range.from) / 2) * factor,
      2 / 10 ** formats.digits,
      Math.abs(middle) * 2,
    );
    series.priceScale().setVisibleRange({ from: middle - half, to: middle + half });
    this.context.isScaledByHand = true;
    this.onChange('scale');
  }

  movePricesBy(pixels: number): void {
    const { series } = this.context;
    const range = series.priceScale().getVisibleRange();
    if (!this.context.isScaledByHand || !range) return;
    const shift = (series.coordinateToPrice(0) ?? 0) - (series.coordinateToPrice(pixels) ?? 0);
    series.priceScale().setVisibleRange({ from: range.from + shift, to: range.to + shift });
  }

  scaleAutomatically(): void {
    this.context.isScaledByHand = false;
    this.context.series.priceScale().setAutoScale(true);
    this.onChange('scale');
  }

  /** Back to the live bar, at the zoom that the user has chosen. */
  reset(): void {
    this.offset = USUAL_MARGIN / this.spacing;
    this.scaleAutomatically();
    this.apply('layout');
  }

  /** Bars were added to these. The view follows the live bar if it shows it, and otherwise stays on its bars. */
  keepPlace(before: readonly Bar[]): void {
    const index = Math.max(0, Math.floor(before.length - 1 + this.offset));
    const anchor = before[index];
    if (anchor && !this.showsLiveBar) {
      const { bars } = this.context;
      const indexNow = bars.findIndex((bar) => bar.time >= anchor.time);
      if (indexNow >= 0) this.offset -= bars.length - indexNow - (before.length - index);
    }
    this.apply('layout');
  }

  apply(change: ViewChange): void {
    const { barsInView, spacing, context } = this;
    if (barsInView > 0) {
      const usual = USUAL_MARGIN / spacing;
      const least = Math.min(usual, barsInView * (1 - MOST_EMPTY.before) - context.bars.length);
      this.offset = clamp(this.offset, least, Math.max(usual, barsInView * MOST_EMPTY.after));
    }
    const timeScale = context.chart.timeScale();
    if (timeScale.options().barSpacing !== spacing) timeScale.applyOptions({ barSpacing: spacing });
    timeScale.scrollToPosition(this.offset, false);
    this.onChange(change);
  }
}
