const formats = new Map<string, Intl.DateTimeFormat>();

const formatOf = (zone: string): Intl.DateTimeFormat => {
  const known = formats.get(zone);
  if (known) return known;
  const format = new Intl.DateTimeFormat('en', { timeZone: zone, timeZoneName: 'longOffset' });
  formats.set(zone, format);
  return format;
};

/** How far the clocks of a time zone are ahead of UTC at a moment. */
export const offsetInMinutes = (zone: string, time: number): number => {
  const offset = formatOf(zone)
    .formatToParts(time)
    .find(({ type }) => type === 'timeZoneName')?.value;
  const [, sign = '+', hours = '0', minutes = '0'] = /([+-])(\d+):(\d+)/.exec(offset ?? '') ?? [];
  return Number(`${sign}1`) * (Number(hours) * 60 + Number(minutes));
};

const MINUTE = 60_000;

/** The date that a calendar in this zone shows, as in "2026-03-04". */
export const dateIn = (zone: string, time: number): string =>
  new Date(time + offsetInMinutes(zone, time) * MINUTE).toISOString().slice(0, 10);

/** When clocks in this zone show a time, which is given as if it were UTC. */
export const momentIn = (zone: string, clock: number): number => {
  const guess = clock - offsetInMinutes(zone, clock) * MINUTE;
  return clock - offsetInMinutes(zone, guess) * MINUTE;
};
