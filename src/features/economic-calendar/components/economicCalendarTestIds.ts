/*
 * Holds the names of the feature's testable parts in one tree, from which buildTestIds makes
 * dotted ids such as economicCalendar.eventCard.container.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

/**
 * Some keys are put together at run time, such as previousWeek from a direction or actualValue
 * from a figure's name, so a text search misses their use. dayCell is a stem to which each cell
 * adds its date.
 */
export const economicCalendarTestIds = buildTestIds('economicCalendar', {
  header: { back: true, title: true, right: true, rightIconBadge: true },
  education: { filter: true },
  datePicker: {
    container: true,
    monthLabel: true,
    previousWeek: true,
    nextWeek: true,
    todayButton: true,
    dayCell: true,
  },
  eventCard: {
    container: true,
    time: true,
    country: true,
    impact: true,
    eventName: true,
    previousLabel: true,
    previousValue: true,
    forecastLabel: true,
    forecastValue: true,
    actualLabel: true,
    actualValue: true,
  },
  realTimeSeparator: { container: true, timeLabel: true, pastLabel: true, upcomingLabel: true },
  todayEmpty: { container: true, icon: true, title: true },
  emptyWeek: { container: true, icon: true, title: true, previousButton: true, nextButton: true },
  emptyFilters: { container: true, icon: true, title: true, description: true, reset: true },
  error: { container: true, retry: true },
  disclaimer: { container: true, text: true },
});
