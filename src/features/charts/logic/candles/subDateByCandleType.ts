import { subDays } from 'date-fns/subDays';
import { subHours } from 'date-fns/subHours';
import { subMonths } from 'date-fns/subMonths';
import { subWeeks } from 'date-fns/subWeeks';
import type { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import { trendbarTypePeriodicityMap } from '../chartTimeIntervals';

const DAYS_OF_MINUTE_PAGE = 4;

type Parameters = { type: ProtoOrvoCandleType; amount: number; date: Date };

/** The date so many units of the type earlier. All hour types count hours, and minute types always go back alike. */
export const subDateByCandleType = ({ type, amount, date }: Parameters): Date => {
  const { interval, timeUnit } = trendbarTypePeriodicityMap[type];
  switch (timeUnit) {
    case 'minute':
      return interval < 60 ? subDays(date, DAYS_OF_MINUTE_PAGE) : subHours(date, amount);
    case 'day':
      return subDays(date, amount);
    case 'week':
      return subWeeks(date, amount);
    case 'month':
      return subMonths(date, amount);
  }
};
