import { isPrice } from '#/features/instruments/logic/isPrice';
import type { PreviewChartPoint } from './PreviewChartPoint';

/**
 * The change beside a chart is counted from the last close. A line that began with the day would fall in green after
 * an opening far above that, and there would be none in the first minute.
 */
export const beginAtLastClose = (
  points: readonly PreviewChartPoint[],
  closePrice: number | undefined,
): readonly PreviewChartPoint[] => {
  const [first, second] = points;
  if (!first || !isPrice(closePrice)) return points;
  const step = second ? second.date - first.date : 1;
  return [{ date: first.date - step, value: closePrice }, ...points];
};
