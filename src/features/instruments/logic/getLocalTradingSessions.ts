import type { ProtoOrvoTradingSession } from '#/protocol/generated/instruments';
import { DAYS_OF_WEEK, getDayOfWeek, WEEK_MS } from './tradingSessions';

const SESSION_TIME = /^(\w+), ([01]\d|2[0-3]):([0-5]\d):([0-5]\d)Z$/;

const toLocalTime = (moment: Date): string => {
  const time = [moment.getHours(), moment.getMinutes(), moment.getSeconds()];
  return `${DAYS_OF_WEEK[moment.getDay()]}, ${time.map((part) => String(part).padStart(2, '0')).join(':')}`;
};

/**
 * The events that fall into the device's present week, from Sunday on, in its time zone and in the order in
 * which they happen. It has to be the local week: in a week whose clocks change, the two ends of the UTC week
 * have different offsets, and would overlap or leave a gap. An event whose time cannot be read is left out.
 */
export const getLocalTradingSessions = (
  events: readonly ProtoOrvoTradingSession[],
  now = new Date(),
): ProtoOrvoTradingSession[] => {
  const [year, month, sunday] = [now.getFullYear(), now.getMonth(), now.getDate() - now.getDay()];
  const weekStart = new Date(year, month, sunday).getTime();
  const weekEnd = new Date(year, month, sunday + 7).getTime();
  return events
    .flatMap(({ event, time }) => {
      const [, day = '', hours, minutes, seconds] = SESSION_TIME.exec(time.trim()) ?? [];
      const dayIndex = getDayOfWeek(day);
      if (dayIndex < 0) return [];
      const at = Date.UTC(year, month, sunday + dayIndex, Number(hours), Number(minutes), Number(seconds));
      return [at - WEEK_MS, at, at + WEEK_MS].map((moment) => ({ event, moment }));
    })
    .filter(({ moment }) => weekStart <= moment && moment < weekEnd)
    .sort((a, b) => a.moment - b.moment)
    .map(({ event, moment }) => ({ event, time: toLocalTime(new Date(moment)) }));
};
