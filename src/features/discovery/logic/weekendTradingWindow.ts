/** The days as `Date` counts them, and the hour at which the markets close on Friday and open on Sunday. */
const isBetweenSessions = (day: number, hour: number, turn: number): boolean =>
  day === 6 || (day === 5 && hour >= turn) || (day === 0 && hour < turn);

const isBetweenSessionsInUtc = (date: Date, turn: number): boolean =>
  isBetweenSessions(date.getUTCDay(), date.getUTCHours(), turn);

/** Whether the markets are closed for the weekend: in New York, from Friday to Sunday at 17:00. */
export const isNewYorkWeekendTradingWindow = (date: Date): boolean => {
  // Only in one hour does it matter whether New York has summer time, and to find out holds up a start.
  const inSummer = isBetweenSessionsInUtc(date, 21);
  if (inSummer === isBetweenSessionsInUtc(date, 22)) return inSummer;
  // The phones' engine names the parts of a date in its own way, so the hour is asked for alone.
  const hour = new Intl.DateTimeFormat('en-US', {
    timeZone: 'America/New_York',
    hour: 'numeric',
    hourCycle: 'h23',
  }).format(date);
  // It is afternoon in New York, on the same day.
  return isBetweenSessions(date.getUTCDay(), Number(hour), 17);
};

/** The same by New York's winter time all year round, so in summer it is an hour late. */
export const isWeekendTradingWindow = (date: Date): boolean => isBetweenSessionsInUtc(date, 22);
