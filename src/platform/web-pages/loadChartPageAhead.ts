/** Has the chart's page ready for the first chart. Phones have it in their package. */
export const loadChartPageAhead = (): void => {};
