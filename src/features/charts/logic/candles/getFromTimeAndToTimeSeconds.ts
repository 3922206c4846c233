/*
 * Turns a candle window into Unix seconds, dropping the milliseconds of both ends.
 */
import { getUnixTime } from 'date-fns/getUnixTime';
import type { CandleDates } from './getCandleDates';

export const getFromTimeAndToTimeSeconds = ({ fromTime, toTime }: CandleDates) => ({
  fromTime: getUnixTime(fromTime),
  toTime: getUnixTime(toTime),
});
