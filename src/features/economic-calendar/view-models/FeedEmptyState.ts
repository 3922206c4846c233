/*
 * Decides what a week without events tells the reader: the way to the nearest days that have some,
 * a hint to reset the filters, or a plain statement that there are none. Known dates on either
 * side come first, and the filters count only when both are absent. Each action shows a formatted
 * date but hands the original key back to the caller when pressed.
 */
import type { LocaleStore } from '#/localisation/LocaleStore';
import { parseLocalDateKey } from '../logic/calendarDays';
import { formatNearestEventDate } from '../logic/calendarLabels';
import type { NearestEventDates } from './EventsCalendarWindowViewModel';

/** A way from a week without events to the nearest day that has some. */
type NearestEventAction = {
  readonly label: string;
  readonly accessibilityLabel: string;
  readonly onPress: () => void;
};

/** What a week says that shows no events. */
export type FeedEmptyState =
  | { readonly type: 'resetFilters' }
  | { readonly type: 'noEvents'; readonly title: string }
  | {
      readonly type: 'nearest';
      readonly title: string;
      readonly previous?: NearestEventAction;
      readonly next?: NearestEventAction;
    };

type Parameters = {
  readonly localeStore: Pick<LocaleStore, 'dateLocale' | 't'>;
  readonly nearest: NearestEventDates;
  readonly hasAppliedFilters: boolean;
  readonly onNearestPress: (direction: 'previous' | 'next', dateKey: string) => void;
};

export const createFeedEmptyState = ({
  localeStore: { dateLocale, t },
  nearest: { previousKey, nextKey },
  hasAppliedFilters,
  onNearestPress,
}: Parameters): FeedEmptyState => {
  // The direction becomes part of the translation key, so 'next' reads
  // `economicCalendar.emptyWeek.accessibility.nextEvents`. Renaming a direction needs matching
  // translations.
  const createAction = (direction: 'previous' | 'next', dateKey: string): NearestEventAction => {
    const label = formatNearestEventDate(parseLocalDateKey(dateKey), dateLocale);
    return {
      label,
      accessibilityLabel: t(`economicCalendar.emptyWeek.accessibility.${direction}Events`, { date: label }),
      onPress: () => onNearestPress(direction, dateKey),
    };
  };
  // One side is enough: with only `nextKey` set, `previous` stays undefined and the state is still
  // 'nearest', even with filters applied.
  if (previousKey || nextKey) {
    return {
      type: 'nearest',
      title: t('economicCalendar.emptyWeek.nearestTitle'),
      previous: previousKey ? createAction('previous', previousKey) : undefined,
      next: nextKey ? createAction('next', nextKey) : undefined,
    };
  }
  return hasAppliedFilters
    ? { type: 'resetFilters' }
    : { type: 'noEvents', title: t('economicCalendar.emptyWeek.title') };
};
