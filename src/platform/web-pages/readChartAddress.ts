/** The build writes it into the browser's page, with the version of the chart page. */
export const readChartAddress = (): string =>
  document.querySelector<HTMLMetaElement>('meta[name=chart-page]')?.content ?? '';
