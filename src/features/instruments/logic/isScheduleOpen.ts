import { toMinutes } from './tradingSessions';

/** Whether a moment is in one of the ranges "09:00–17:30 | 22:00–06:00", as local times with their last minute. */
export const isScheduleOpen = (ranges: string, now = new Date()): boolean => {
  const minute = now.getHours() * 60 + now.getMinutes();
  return ranges.split(' | ').some((range) => {
    const [start = Number.NaN, end = Number.NaN] = range.split('–').map(toMinutes);
    return start > end ? minute >= start || minute <= end : minute >= start && minute <= end;
  });
};
