const MARGIN = 4;

/** Until its container has been measured, the chart takes the width of the window. */
export const getChartWebViewWidth = (measuredWidth: number, windowWidth: number): number =>
  Math.max((measuredWidth > 0 ? measuredWidth : windowWidth) - MARGIN, 0);
