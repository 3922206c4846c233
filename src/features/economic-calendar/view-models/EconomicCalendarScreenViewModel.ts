/*
 * Joins the filters, the strip of days, the week on show and the selected day into one screen, and
 * carries data between them. Filters and time zone form a query, which is passed on to the week
 * and the strip; the impacts of loaded events flow back to the strip. Two lifetimes are kept
 * apart: the initializer holds the reactions of a whole visit, while `onScreenFocus` holds what
 * runs only while the screen is in front. The parts themselves are built once, in the constructor.
 */
import { startOfDay } from 'date-fns/startOfDay';
import { autorun, computed, computedStruct, makeObservable, reaction, when } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { getTimeZone } from '#/platform/language/timeZone';
import { appState } from '#/platform/lifecycle/appState';
import { computedByKey } from '#/state/computedByKey';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';
import { observedNow } from '#/state/secondClock';
import type { ContentState } from '#/ui-kit/components/layout/ContentStateView';
import type { NowSeparator } from '../components/feed/calendarFeedItems';
import { ECONOMIC_CALENDAR_SCREEN_ID } from '../logic/calendarAnalytics';
import { DAYS_IN_WEEK, getLocalDateKey, parseLocalDateKey, shiftDay } from '../logic/calendarDays';
import { buildEventFiltersParam, isEmptySelection } from '../logic/eventFilters';
import { type EventCardState, resolveEventCardState } from '../logic/resolveEventCardState';
import { resolveImpactByDateKey } from '../logic/weekSections';
import type { EconomicCalendarStore } from '../stores/EconomicCalendarStore';
import type { EconomicCalendarVisitStore } from '../stores/EconomicCalendarVisitStore';
import { DaySelection } from './DaySelection';
import {
  EconomicCalendarDatePickerViewModel,
  type WeekDirection,
} from './EconomicCalendarDatePickerViewModel';
import { EconomicCalendarFilterViewModel } from './EconomicCalendarFilterViewModel';
import type { EventsCalendarWindowQuery } from './EventsCalendarWindowViewModel';
import { createFeedEmptyState, type FeedEmptyState } from './FeedEmptyState';
import { ShownWeek } from './ShownWeek';

/**
 * The same object is handed on to the filters, the strip and the week, so it must also satisfy
 * what they ask for.
 */
type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<
    AppNavigationStore,
    'navigateBack' | 'navigateToEconomicCalendarEventDetailsScreen'
  >;
  readonly economicCalendarStore: EconomicCalendarStore;
  readonly economicCalendarVisitStore: Pick<EconomicCalendarVisitStore, 'markOpened'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly localeStore: LocaleStore;
  readonly navigationStore: Pick<NavigationStore, 'isOpen'>;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber'>;
  readonly symbolListStore: Pick<SymbolListStore, 'initializer' | 'isEmpty' | 'symbolsNames'>;
};

type CalendarDay = { readonly startMs: number; readonly timeZone: string };

const NEAREST_LINK_TEXTS = {
  previous: 'Economic calendar - Previous events',
  next: 'Economic calendar - Next events',
};

/** The economic calendar: a strip of days over the events of one week. It keeps its weeks from visit to visit. */
export class EconomicCalendarScreenViewModel {
  readonly filterViewModel: EconomicCalendarFilterViewModel;
  readonly datePickerViewModel: EconomicCalendarDatePickerViewModel;
  readonly week: ShownWeek;
  readonly selection: DaySelection;

  /**
   * Written when the focus ends and read when the next one begins. Nothing has to react to it, so
   * it is not observable.
   */
  private isReturningFromEventDetails = false;
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    this.filterViewModel = new EconomicCalendarFilterViewModel(stores);
    // The callbacks look up `selection` when they are called, because it is built from this strip
    // a few lines below. Calling them while the strip is being constructed would fail.
    // `onWeekSwipe` can be passed directly, since field initializers run before the constructor
    // body.
    this.datePickerViewModel = new EconomicCalendarDatePickerViewModel(stores, {
      onDayPress: (date) => this.trackPress('Day select', getLocalDateKey(date)),
      onTodayPress: () => this.trackPress('Today'),
      onDatePress: (date) => this.selection.showDay(date),
      onWeekSwipe: this.onWeekSwipe,
      isScrollEnabled: () => this.datePickerContentState === 'success',
    });
    this.week = new ShownWeek(stores, this.datePickerViewModel);
    this.selection = new DaySelection(this.datePickerViewModel, this.week);
    // The structural ones build a new object on each run, but observers hear of it only if its
    // content differs. Without that, the clock would set off the reactions on `calendarDay` at
    // every tick.
    makeObservable<this, 'calendarDay' | 'query' | 'shownEmptyState'>(this, {
      feedEmptyState: computed,
      nowSeparator: computedStruct,
      calendarDay: computedStruct,
      query: computedStruct,
      shownEmptyState: computedStruct,
    });
  }

  readonly initializer = new InitializerStore(
    async ({ onClear, signal }) => {
      // Not awaited, so a failure is logged and neither delays nor stops the calendar.
      this.stores.economicCalendarVisitStore.markOpened().catch((error) => {
        logger.error('[EconomicCalendarScreenViewModel] The visit could not be remembered', error);
      });
      // When the visit ends, the selected date goes back to today and the trip to an event is
      // forgotten, so neither leaks into the next visit.
      onClear(() => {
        this.isReturningFromEventDetails = false;
        this.datePickerViewModel.onSelectedDateChange(this.datePickerViewModel.today);
      });
      // Comes before the query is first applied, so that the first week read is the one of today
      // and not where an earlier visit stopped.
      this.beginWithToday();
      onClear(reaction(() => this.calendarDay, this.onCalendarDayChange));
      onClear(appState.subscribe(this.onAppStateChange));
      // Fires at once because the first query has to be applied too, not just later changes.
      onClear(reaction(() => this.query, this.applyQuery, { fireImmediately: true }));
      onClear(this.selection.start());
      onClear(autorun(this.tellStripOfEvents));
      onClear(reaction(() => this.shownEmptyState, this.trackEmptyState, { fireImmediately: true }));
      // The start is complete when the first week has any result, be it events, none or an error.
      // If the visit ends earlier, the signal makes this wait reject instead of hanging.
      await when(() => this.feedContentState !== 'loading', { signal });
    },
    { name: 'EconomicCalendarScreenViewModel' },
  );

  get activeWeekStart(): Date {
    return this.datePickerViewModel.weekStart;
  }

  get isFilterVisible(): boolean {
    return this.stores.featureFlagsStore.get('ECONOMIC_CALENDAR_FILTERS_2026_08').payload;
  }

  /** "loading" only until the first week is known. */
  get datePickerContentState(): ContentState {
    // Once the start is complete this stays "success", so a later week that is still loading does
    // not block swiping.
    return this.initializer.isInited || this.feedContentState !== 'loading' ? 'success' : 'loading';
  }

  get feedContentState(): ContentState {
    return this.week.contentState;
  }

  /** What a week says that has no events. */
  get feedEmptyState(): FeedEmptyState {
    return createFeedEmptyState({
      localeStore: this.stores.localeStore,
      nearest: this.datePickerViewModel.eventsWindow.getNearestEventDates(this.activeWeekStart),
      // Nobody knows whether the filters are to blame while days are missing.
      hasAppliedFilters: this.filterViewModel.hasAppliedFilters && !this.datePickerViewModel.hasFailedDays,
      onNearestPress: this.onNearestPress,
    });
  }

  /** Where the present lies among today's events. */
  get nowSeparator(): NowSeparator | undefined {
    const todayKey = getLocalDateKey(this.datePickerViewModel.today);
    const events = this.week.sections.find(({ dateKey }) => dateKey === todayKey)?.data ?? [];
    // Takes the last expired event, which relies on the section being in order of time. With
    // events at 14:00 and 16:00 of which only the first has expired, the line goes after the
    // first. With none expired it goes before the first event, and without events today there is
    // no line.
    const last = events.findLast(({ dateUtc }) => this.getEventCardState(dateUtc.getTime()) === 'expired');
    if (last) return { eventDateId: last.eventDateId, placement: 'after' };
    return events[0] && { eventDateId: events[0].eventDateId, placement: 'before' };
  }

  /** Of one of today's events. Follows the clock while observed. */
  readonly getEventCardState = computedByKey(
    (eventTimeMs: number): EventCardState => resolveEventCardState(eventTimeMs, observedNow()),
  );

  /** Each visit begins with the present, but a look at an event does not end the visit. Returns what ends the focus. */
  readonly onScreenFocus = (): Disposer => {
    // After a look at an event, the day and week are left as they were.
    if (!this.isReturningFromEventDetails) {
      this.selection.showDay(this.datePickerViewModel.today, { isAnimated: false });
      this.week.onLook();
    }
    const { initializer } = this.datePickerViewModel;
    void initializer.start();
    const stopFollowing = this.week.follow();
    return () => {
      stopFollowing();
      initializer.clear();
      // Looked up as the focus ends, because by the time it returns the details screen is closed
      // again.
      this.isReturningFromEventDetails = this.stores.navigationStore.isOpen(
        'EconomicCalendarEventDetailsScreen',
      );
    };
  };

  readonly onBackPress = (): void => this.stores.appNavigationStore.navigateBack();

  readonly onRetry = (): void => this.week.read();

  readonly onResetFiltersPress = (): void => {
    this.trackPress('Economic calendar - Reset filters');
    this.filterViewModel.onResetAppliedFiltersPress();
  };

  readonly onOpenEventDetailsPress = (eventDateId: string): void => {
    const event = this.week.findEvent(eventDateId);
    // An id that the week no longer holds, for instance after a new reading, makes the press do
    // nothing.
    if (event) this.stores.appNavigationStore.navigateToEconomicCalendarEventDetailsScreen(event);
  };

  private readonly onWeekSwipe = (direction: WeekDirection): void => {
    const days = direction === 'previous' ? -DAYS_IN_WEEK : DAYS_IN_WEEK;
    // The week changes first, so that the day tracked below is the one shown after the swipe. From
    // the week of 9 March, "next" leads to 16 March.
    this.datePickerViewModel.onVisibleWeekChange(shiftDay(this.activeWeekStart, days));
    this.trackPress('Day select', this.selection.shownDateKey, 'Swipe');
  };

  private readonly onNearestPress = (direction: WeekDirection, dateKey: string): void => {
    this.trackPress(NEAREST_LINK_TEXTS[direction], dateKey);
    this.selection.showDay(parseLocalDateKey(dateKey));
  };

  /** Both change while the app runs, and a day of another time zone begins at another moment. */
  private get calendarDay(): CalendarDay {
    // Evaluated again as the clock ticks, which is also how a new time zone is noticed. The 12th
    // of March begins in Tokyo at 15:00 UTC on the 11th, so a change of zone usually changes both
    // values.
    return { startMs: startOfDay(observedNow()).getTime(), timeZone: getTimeZone() };
  }

  /**
   * Takes the zone from `calendarDay` but not the start of the day. At midnight the content is
   * therefore the same, and the query is not applied again.
   */
  private get query(): EventsCalendarWindowQuery {
    const { selectedFilters } = this.filterViewModel;
    return {
      filters: buildEventFiltersParam(selectedFilters),
      timezone: this.calendarDay.timeZone,
      isEmptySelection: isEmptySelection(selectedFilters),
    };
  }

  /**
   * Compared by content, dates included, so one empty week is reported once. Another empty week,
   * or another reason for the same one, counts as new.
   */
  private get shownEmptyState() {
    return this.feedContentState === 'empty'
      ? { weekStart: this.activeWeekStart, type: this.feedEmptyState.type }
      : undefined;
  }

  /** Whoever looks at the calendar at midnight stays where they are. */
  private readonly onCalendarDayChange = (now: CalendarDay, before: CalendarDay): void => {
    // With the app in front and the zone unchanged, only `today` moves on. In the other cases the
    // old position means little, so the calendar starts over.
    if (appState.current === 'active' && now.timeZone === before.timeZone) {
      this.datePickerViewModel.onTodayChange();
    } else this.beginWithToday();
  };

  private readonly onAppStateChange = (status: string): void => {
    // Compares with the real clock, since the observed one may not have ticked yet after a sleep.
    // If the change of day has already been handled, the keys match and nothing happens.
    const isNewDay = getLocalDateKey(this.datePickerViewModel.today) !== getLocalDateKey(new Date());
    if (status === 'active' && isNewDay) this.beginWithToday();
  };

  /**
   * `today` has to be updated first, because the next line shows whatever day it holds.
   */
  private beginWithToday(): void {
    this.datePickerViewModel.onTodayChange();
    this.selection.showDay(this.datePickerViewModel.today, { isAnimated: false });
  }

  private readonly applyQuery = (query: EventsCalendarWindowQuery): void => {
    this.week.onQueryChange(query);
    this.datePickerViewModel.onQueryChange(query);
  };

  private readonly tellStripOfEvents = (): void => {
    // Weeks that are loading, empty or failed tell the strip nothing. The state is observed here,
    // so this runs again when the events arrive.
    if (this.feedContentState !== 'success') return;
    this.datePickerViewModel.onWeekEventsLoaded(
      this.activeWeekStart,
      resolveImpactByDateKey(this.week.sections),
    );
  };

  private readonly trackEmptyState = (shown: object | undefined): void => {
    // The reaction also fires when an empty state goes away, which is not a view to report.
    if (shown) this.track('Screen View');
  };

  private trackPress(link_text: string, selected_name?: string, type = 'Click'): void {
    this.track('Button Clicked', { type, link_text, ...(selected_name && { selected_name }) });
  }

  /**
   * Properties come last, so a caller could replace the screen or location given here. The result
   * is not waited for.
   */
  private track(event: string, properties?: object): void {
    void this.stores.analyticsStore.track(event, {
      screen_id: ECONOMIC_CALENDAR_SCREEN_ID,
      location: ECONOMIC_CALENDAR_SCREEN_ID,
      ...properties,
    });
  }
}
