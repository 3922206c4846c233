import type { CalendarImpact, EconomicCalendarFilters } from './EconomicCalendarEvent';

const VOLATILITIES: Record<CalendarImpact, string> = {
  high: 'HIGH',
  medium: 'MEDIUM',
  low: 'LOW',
  none: 'NONE',
};

const join = <Item>(items: ReadonlySet<Item> | undefined, toText: (item: Item) => string) =>
  items && items.size > 0 ? Array.from(items, toText).sort().join(',') : undefined;

/** Nothing can match them. The requests have no way to say so, and would bring everything. */
export const isEmptySelection = ({ countries, impactLevels }: EconomicCalendarFilters): boolean =>
  countries?.size === 0 || impactLevels?.size === 0;

/** The `filters` of a request; absent when they let everything through. */
export const buildEventFiltersParam = (filters: EconomicCalendarFilters): string | undefined => {
  const country_code = join(filters.countries, (code) => (code === 'GB' ? 'UK' : code));
  const volatility = join(filters.impactLevels, (impact) => VOLATILITIES[impact]);
  return country_code || volatility ? JSON.stringify({ country_code, volatility }) : undefined;
};
