import type { ChartProps } from '../ChartProps';

/** An order is told its price by its type, and one that is still being written just its price. */
type ChartOrderChange = { price?: number } | { limitPrice?: number; stopPrice?: number };

/** What the older screens hand to their chart besides. */
export type ChartPropsLegacy = ChartProps & {
  /** The main line was moved, set at the crosshair or removed. */
  updateOrder?: (change: ChartOrderChange) => void;
  /** The line under the user's finger, and nothing once it is let go. */
  setActiveDragLine?: (line: 'price' | 'sl' | 'tp' | undefined) => void;
  /** False takes the plus off the crosshair. */
  showCrosshairPlus?: boolean;
  /** Where the sheet over the chart is. At the top it covers the chart. */
  sheetPosition?: 'Top' | 'Middle' | 'Bottom';
};
