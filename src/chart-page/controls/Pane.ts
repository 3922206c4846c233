import type { ChartContext } from '../ChartContext';
import { clamp } from '../clamp';
import { roundPrice } from './prices';

const PRICE_STEPS: Record<string, number> = { ArrowUp: 1, ArrowDown: -1, PageUp: 100, PageDown: -100 };

/** The pane of the bars, as it is scaled at this moment. */
export class Pane {
  private readonly context: ChartContext;

  constructor(context: ChartContext) {
    this.context = context;
  }

  get width(): number {
    return this.context.chart.paneSize(0).width;
  }

  get height(): number {
    return this.context.chart.paneSize(0).height;
  }

  /** Without bars there is no scale, and a chart that is folded away has no height. */
  get hasScale(): boolean {
    const { bars, series } = this.context;
    return bars.length > 0 && series.coordinateToPrice(0) !== null && this.height > 0;
  }

  yOf(price: number): number {
    return this.context.series.priceToCoordinate(price) ?? 0;
  }

  /** The price at that height or at the nearest edge, as the instrument can have it. */
  priceAt(y: number): number {
    const { series, formats } = this.context;
    return roundPrice(series.coordinateToPrice(clamp(y, 1, this.height - 2)) ?? 0, formats.digits);
  }

  /** The edge that a price lies beyond, if it is out of view. */
  edgeOf(price: number): 'above' | 'below' | undefined {
    const y = this.yOf(price);
    if (y < 0) return 'above';
    return y > this.height ? 'below' : undefined;
  }

  /** Where a key takes a price: an arrow by its last digit, with Shift by the one before. */
  priceAfterKey(price: number, { key, shiftKey }: KeyboardEvent): number | undefined {
    const steps = PRICE_STEPS[key];
    const { digits } = this.context.formats;
    return steps && roundPrice(price + (steps * (shiftKey ? 10 : 1)) / 10 ** digits, digits);
  }
}
