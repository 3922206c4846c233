import type { ChartContext } from '../ChartContext';
import { placeTimeLabel, TIME_LABEL_WIDTH } from '../crosshair/placeTimeLabel';

/** Whether a mark around `x` would be seen whole. Cut by an edge or the crosshair, "Feb 16" reads as "Feb 1". */
export const hasRoomOnTimeAxis = (context: ChartContext, x: number, width: number): boolean => {
  // Some letters reach a little beyond their width.
  const reach = width / 2 + 2;
  if (x < reach || x + reach > context.chart.timeScale().width()) return false;
  const crosshair = context.findCrosshair();
  return !crosshair || Math.abs(x - placeTimeLabel(crosshair.x)) >= (TIME_LABEL_WIDTH + width) / 2;
};
