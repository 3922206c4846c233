import { dateFormats, dateFormatter } from '#/localisation/logic/dateFormatter';

const oneMinuteInSeconds = 60;
export const fifteenMinutesInSeconds = 15 * oneMinuteInSeconds;
const oneHourInSeconds = 60 * oneMinuteInSeconds;
export const twoDaysInSeconds = 48 * oneHourInSeconds;

const twoDigits = (value: number) => String(value).padStart(2, '0');

const split = (seconds: number) => ({
  hours: Math.floor(seconds / oneHourInSeconds),
  minutes: Math.floor((seconds % oneHourInSeconds) / oneMinuteInSeconds),
  secs: seconds % oneMinuteInSeconds,
});

/** "27:46:40": hours never turn into days. */
export const formatCountdownToHHMMss = (seconds: number): string => {
  const { hours, minutes, secs } = split(seconds);
  return `${hours}:${twoDigits(minutes)}:${twoDigits(secs)}`;
};

/** The time left in its largest unit, or the moment itself while that is more than two days away. */
export const getFormattedCountdownTime = (seconds: number, upcomingDate = new Date()): string => {
  if (seconds > twoDaysInSeconds) {
    return dateFormatter(upcomingDate.toISOString(), dateFormats.dayTimeNumbersDashedFull);
  }
  const { hours, minutes, secs } = split(seconds);
  if (hours > 0) return formatCountdownToHHMMss(seconds);
  return minutes > 0 ? `${minutes}:${twoDigits(secs)} min(s)` : `${secs} sec(s)`;
};
