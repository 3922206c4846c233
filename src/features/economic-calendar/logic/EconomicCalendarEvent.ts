export type CalendarImpact = 'none' | 'low' | 'medium' | 'high';

/** How long after an event its figures are out for certain. */
export const RELEASE_MS = 60_000;

/** One event as the feed shows it. */
export type EconomicCalendarEventRow = {
  readonly type: 'event';
  readonly eventDateId: string;
  /** Its day, as "2026-03-04". */
  readonly dateKey: string;
  readonly dateUtc: Date;
  /** Two letters, "GB" for the United Kingdom. */
  readonly countryCode: string;
  readonly impact: CalendarImpact;
  readonly eventName: string;
  readonly previousValue: string;
  readonly forecastValue: string;
  readonly actualValue: string;
};

/** One day of a week's feed, its events in the order of their times. */
export type EconomicCalendarDaySection = {
  readonly dateKey: string;
  readonly data: readonly EconomicCalendarEventRow[];
};

/** What is to be shown. Absent: all. An empty set: nothing. */
export type EconomicCalendarFilters = {
  readonly impactLevels?: ReadonlySet<CalendarImpact>;
  readonly countries?: ReadonlySet<string>;
};
