/** The time of a live price, cut to its minute. */
export const getChartCandleDateTimeValue = (time: string): string | undefined => {
  const [dayAndHour, minute] = time.split(':');
  return dayAndHour && minute ? `${dayAndHour}:${minute}:00.000Z` : undefined;
};
