/** Of the chart with its tool bar, unless it fills the screen. */
export const CHART_HEIGHT = 400;
