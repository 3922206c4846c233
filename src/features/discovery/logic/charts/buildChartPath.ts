import type { PreviewChartPoint } from './PreviewChartPoint';

/** The line keeps this much free above its highest and below its lowest point. */
export type ChartBox = { width: number; height: number; above: number; below: number };

const getBounds = (values: readonly number[]) => {
  const lowest = Math.min(...values);
  return { lowest, span: Math.max(...values) - lowest };
};

const round = (length: number): number => Math.round(length * 100) / 100;

/** The line of a chart as a path. Prices without a difference make a flat line at half height. */
export const buildChartPath = (
  points: readonly PreviewChartPoint[],
  { width, height, above, below }: ChartBox,
): string => {
  const dates = getBounds(points.map(({ date }) => date));
  const values = getBounds(points.map(({ value }) => value));
  if (!(dates.span > 0 && values.span > 0)) return `M0 ${height / 2}L${width} ${height / 2}`;
  const corners = points.map(({ date, value }) => {
    const x = ((date - dates.lowest) / dates.span) * width;
    const y = height - below - ((value - values.lowest) / values.span) * (height - above - below);
    return `${round(x)} ${round(y)}`;
  });
  return `M${corners.join('L')}`;
};
