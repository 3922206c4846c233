/** One closing price of a small chart. */
export type PreviewChartPoint = {
  /** In milliseconds. */
  date: number;
  value: number;
};
