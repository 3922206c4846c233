import type { Bar } from '../bars/Bar';
import type { ChartTheme } from '../messages/ChartTheme';

/** What a chart type draws from. All lengths are pixels of the device, so that edges stay sharp. */
export type Scene = {
  canvas: CanvasRenderingContext2D;
  theme: ChartTheme;
  bars: readonly Bar[];
  /** The first and the last bar that reach into the view. */
  from: number;
  to: number;
  x(index: number): number;
  y(price: number): number;
  /** From one bar to the next. */
  spacing: number;
  pixelRatio: number;
  height: number;
};
