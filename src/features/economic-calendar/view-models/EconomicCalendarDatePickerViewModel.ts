import { format } from 'date-fns/format';
import { startOfDay } from 'date-fns/startOfDay';
import { actionBound, compareStructural, computed, makeObservable, observableRef } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { computedByKey } from '#/state/computedByKey';
import type { InitializerStore } from '#/state/InitializerStore';
import {
  DAYS_IN_WEEK,
  getLocalDateKey,
  getStripDays,
  getWeekStart,
  isInWeek,
  shiftDay,
} from '../logic/calendarDays';
import { formatMonth } from '../logic/calendarLabels';
import type { CalendarImpact } from '../logic/EconomicCalendarEvent';
import type { EconomicCalendarStore } from '../stores/EconomicCalendarStore';
import {
  type EventsCalendarWindowQuery,
  EventsCalendarWindowViewModel,
} from './EventsCalendarWindowViewModel';

type Dependencies = {
  readonly localeStore: Pick<LocaleStore, 'dateLocale' | 'firstDayOfWeek' | 'locale' | 't'>;
  readonly economicCalendarStore: Pick<
    EconomicCalendarStore,
    'findEventsCalendarRequest' | 'getEventsCalendarRequest'
  >;
};

export type WeekDirection = 'previous' | 'next';

type EconomicCalendarDatePickerParams = {
  /** A day with events has been pressed, and is about to be selected. */
  readonly onDayPress: (date: Date) => void;
  readonly onTodayPress: () => void;
  /** After either of them, once the day is selected. */
  readonly onDatePress: (date: Date) => void;
  /** The strip follows when it hears of the week through `onVisibleWeekChange`. */
  readonly onWeekSwipe: (direction: WeekDirection) => void;
  readonly isScrollEnabled: () => boolean;
};

/** One day of the strip. */
export type DatePickerWeekDay = {
  readonly date: Date;
  /** As "2026-03-04". */
  readonly isoDate: string;
  readonly dayName: string;
  readonly dayNumber: string;
  readonly isToday: boolean;
  /** Absent when the day has no events, or none that are known. */
  readonly impact: CalendarImpact | undefined;
  readonly isDisabled: boolean;
  readonly isSelected: boolean;
};

export type DatePickerTodayButton = {
  readonly label: string;
  readonly onPress: () => void;
  readonly isVisible: boolean;
};

type WeekEvents = {
  readonly weekStart: Date;
  readonly impactByDateKey: ReadonlyMap<string, CalendarImpact>;
};

/** The short names of these languages are too long for a column of the strip. */
const DAY_NAME_PATTERNS = new Map([
  ['pt-BR', 'EEEEEE'],
  ['vi', 'EEEEE'],
]);

/** The strip of days over the calendar: which day is selected, which week is on show, and which days have events. */
export class EconomicCalendarDatePickerViewModel {
  today = startOfDay(Date.now());
  selectedDate = this.today;

  readonly eventsWindow: EventsCalendarWindowViewModel;

  /** Its week is on show. */
  private visibleDay = this.today;
  /** What the feed has found in its week. */
  private weekEvents: WeekEvents | undefined = undefined;
  private readonly stores: Dependencies;
  private readonly params: EconomicCalendarDatePickerParams;

  constructor(stores: Dependencies, params: EconomicCalendarDatePickerParams) {
    this.stores = stores;
    this.params = params;
    this.eventsWindow = new EventsCalendarWindowViewModel(stores, this);
    makeObservable<this, 'visibleDay' | 'weekEvents'>(this, {
      today: observableRef,
      selectedDate: observableRef,
      visibleDay: observableRef,
      weekEvents: observableRef,
      weekStart: computed({ equals: compareStructural }),
      monthLabel: computed,
      weeks: computed,
      onDatePress: actionBound,
      onTodayPress: actionBound,
      onSelectedDateChange: actionBound,
      onVisibleWeekChange: actionBound,
      onWeekEventsLoaded: actionBound,
      onQueryChange: actionBound,
      onTodayChange: actionBound,
    });
  }

  get initializer(): InitializerStore {
    return this.eventsWindow.initializer;
  }

  /** The first day of the week on show, in the order of the language. */
  get weekStart(): Date {
    return getWeekStart(this.visibleDay, this.stores.localeStore.firstDayOfWeek);
  }

  /** Of the selected day, while its week is on show. */
  get monthLabel(): string {
    const { selectedDate, weekStart } = this;
    const date = isInWeek(selectedDate, weekStart) ? selectedDate : weekStart;
    return formatMonth(date, this.stores.localeStore.dateLocale);
  }

  /** The week on show, between the one before and the one after. */
  get weeks(): readonly (readonly DatePickerWeekDay[])[] {
    return [-1, 0, 1].map((weeks) => this.getWeek(shiftDay(this.weekStart, weeks * DAYS_IN_WEEK).getTime()));
  }

  get todayButton(): DatePickerTodayButton {
    const { selectedDate, today, weekStart } = this;
    return {
      label: this.stores.localeStore.t('common.today'),
      onPress: this.onTodayPress,
      // A week without events has no day that could be selected in place of today.
      isVisible: getLocalDateKey(selectedDate) !== getLocalDateKey(today) || !isInWeek(today, weekStart),
    };
  }

  get isScrollEnabled(): boolean {
    return this.params.isScrollEnabled();
  }

  readonly onWeekSwipe = (direction: WeekDirection): void => this.params.onWeekSwipe(direction);

  onDatePress(date: Date): void {
    if (this.createDay(startOfDay(date)).isDisabled) return;
    this.params.onDayPress(date);
    this.onSelectedDateChange(date);
    this.params.onDatePress(this.selectedDate);
  }

  onTodayPress(): void {
    this.params.onTodayPress();
    this.onSelectedDateChange(this.today);
    this.params.onDatePress(this.selectedDate);
  }

  /** Also shows its week. */
  onSelectedDateChange(date: Date): void {
    this.selectedDate = startOfDay(date);
    this.visibleDay = this.selectedDate;
  }

  /** Shows the week of a day and leaves the selection as it is. */
  onVisibleWeekChange(date: Date): void {
    this.visibleDay = startOfDay(date);
  }

  /** The feed knows the events of its week before it is known which other days have some. */
  onWeekEventsLoaded(weekStart: Date, impactByDateKey: ReadonlyMap<string, CalendarImpact>): void {
    this.weekEvents = { weekStart, impactByDateKey };
  }

  onQueryChange(query: EventsCalendarWindowQuery): void {
    if (this.eventsWindow.onQueryChange(query)) this.weekEvents = undefined;
  }

  onTodayChange(): void {
    this.today = startOfDay(Date.now());
    this.weekEvents = undefined;
  }

  /** Whether days with events may be missing, because they could not be read. */
  get hasFailedDays(): boolean {
    return this.eventsWindow.stickyError !== undefined;
  }

  /** The same days for as long as nothing about them changes, so that only a week that differs is drawn again. */
  private readonly getWeek = computedByKey(
    (weekStartMs: number) => getStripDays(new Date(weekStartMs)).map((day) => this.createDay(day)),
    { equals: compareStructural },
  );

  private createDay(date: Date): DatePickerWeekDay {
    const { dateLocale, locale } = this.stores.localeStore;
    const isoDate = getLocalDateKey(date);
    const isToday = isoDate === getLocalDateKey(this.today);
    const impact = this.eventsWindow.getImpact(isoDate) ?? this.weekEvents?.impactByDateKey.get(isoDate);
    const isDisabled = !impact && !isToday && this.isKnown(date);
    return {
      date,
      isoDate,
      dayName: format(date, DAY_NAME_PATTERNS.get(locale) ?? 'EEE', { locale: dateLocale }),
      dayNumber: String(date.getDate()),
      isToday,
      impact,
      isDisabled,
      isSelected: !isDisabled && isoDate === getLocalDateKey(this.selectedDate),
    };
  }

  /** Whether all events of a day are known. */
  private isKnown(date: Date): boolean {
    if (this.eventsWindow.isDateKnown(date)) return true;
    const { weekStart } = this.weekEvents ?? {};
    return weekStart !== undefined && isInWeek(date, weekStart);
  }
}
