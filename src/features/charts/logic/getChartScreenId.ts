const screenIds = new Map<string | undefined, string>([
  ['Order Entry Screen', 'Order Entry'],
  ['Order Modification Modal', 'Portfolio - Modify Order'],
  ['Position Modification', 'Portfolio - Modify Position'],
]);

/** The `screen_id` of a chart's analytics events, from their `location`. */
export const getChartScreenId = (location: string | undefined): string =>
  screenIds.get(location) ?? 'Instrument Screen';
