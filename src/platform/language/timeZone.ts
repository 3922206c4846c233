/**
 * The name of the device's time zone, such as "Europe/London". It can change while the app runs. Start-up reads
 * it, and where there is `Temporal` need not wait for all that browsers load before they format a date.
 */
export const getTimeZone = (): string =>
  globalThis.Temporal?.Now.timeZoneId() ?? new Intl.DateTimeFormat().resolvedOptions().timeZone;
