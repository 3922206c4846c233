import {
  actionBound,
  compareStructural,
  computed,
  makeObservable,
  observable,
  observableRef,
  reaction,
  when,
} from 'mobx';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import type { RankedEvent, RankedEventsResponse } from '#/network/bff/bffReplies';
import { onReturn } from '#/network/connector/onReturn';
import type { Disposer } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { refreshAfterBreak } from '#/state/refreshAfterBreak';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { observedNow } from '#/state/secondClock';
import type { ContentState } from '#/ui-kit/components/layout/ContentStateView';
import { buildDateTimeRange, DAYS_IN_WEEK, getWeekEnd, shiftDay } from '../logic/calendarDays';
import { type EconomicCalendarDaySection, RELEASE_MS } from '../logic/EconomicCalendarEvent';
import { buildEventRowsByDateKey } from '../logic/eventRows';
import { buildWeekSections } from '../logic/weekSections';
import type { EconomicCalendarStore } from '../stores/EconomicCalendarStore';
import type { EconomicCalendarDatePickerViewModel } from './EconomicCalendarDatePickerViewModel';
import type { EventsCalendarWindowQuery } from './EventsCalendarWindowViewModel';

type Dependencies = {
  readonly economicCalendarStore: Pick<EconomicCalendarStore, 'clear' | 'getRankedEventsRequest'>;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber'>;
  readonly symbolListStore: Pick<SymbolListStore, 'initializer' | 'isEmpty' | 'symbolsNames'>;
};

type Strip = Pick<EconomicCalendarDatePickerViewModel, 'eventsWindow' | 'today' | 'weekStart'>;

type EventsRequest = RequestStore<RankedEventsResponse>;

const MOST_EVENTS = 1000;
const LONGEST_WAIT_FOR_DAYS_MS = 3000;

/**
 * The events of the week that the strip shows. Each answer stays with what was asked, so a late one never shows in
 * another week or under other filters.
 */
export class ShownWeek {
  private query: EventsCalendarWindowQuery | undefined = undefined;
  private readonly askedAt = new WeakMap<EventsRequest, number>();
  private lookedAt = 0;
  private readonly stores: Dependencies;
  private readonly strip: Strip;

  constructor(stores: Dependencies, strip: Strip) {
    this.stores = stores;
    this.strip = strip;
    makeObservable<this, 'latestChange' | 'lookedAt' | 'query' | 'request'>(this, {
      lookedAt: observable,
      query: observableRef,
      request: computed,
      sections: computed,
      latestChange: computed,
      contentState: computed,
      onLook: actionBound,
      onQueryChange: actionBound,
    });
  }

  /** Its days with events, and today. Empty until they are known. */
  get sections(): readonly EconomicCalendarDaySection[] {
    const events = this.request?.value?.recommended_events;
    if (!events || !this.query) return [];
    const rows = buildEventRowsByDateKey(
      events,
      this.stores.numericFormatterStore.formatNumber,
      this.query.timezone,
    );
    return buildWeekSections(this.strip.weekStart, (dateKey) => rows.get(dateKey), this.strip.today);
  }

  get contentState(): ContentState {
    const { request } = this;
    const { eventsWindow, weekStart } = this.strip;
    if (this.sections.some(({ data }) => data.length > 0)) return 'success';
    if (request?.value || eventsWindow.isWeekKnownEmpty(weekStart)) {
      // An empty week leads to the nearest events, once they are found.
      const isSearching =
        eventsWindow.getWeekStatus(weekStart) === 'loading' ||
        eventsWindow.isPreviousLookupPending(weekStart) ||
        eventsWindow.isNextLookupPending(weekStart);
      return isSearching ? 'loading' : 'empty';
    }
    return request?.stickyError && !this.reading.isLoading ? 'error' : 'loading';
  }

  /** While people look at the calendar: reads each week that comes on show, and again when there is news in it. */
  readonly follow = (): Disposer => {
    let stopRetrying: Disposer | undefined;
    const stops = [
      reaction(
        () => this.request,
        (request) => {
          this.read();
          stopRetrying?.();
          stopRetrying = request && retryWhileFailing(request, () => this.readEvents(request));
        },
        { fireImmediately: true },
      ),
      reaction(
        () => this.latestChange,
        (changedAt) => this.request && this.readEvents(this.request, changedAt),
      ),
      onReturn(refreshAfterBreak(this.onLook)),
      () => stopRetrying?.(),
      this.reading.cancel,
    ];
    return () => {
      for (const stop of stops) stop();
    };
  };

  /** People come to the calendar. Nobody tells when late figures are out, so what was asked before is old now. */
  onLook(): void {
    this.lookedAt = Date.now();
  }

  /** Also on demand, after a failure. */
  readonly read = (): void => void this.reading.fetch(undefined, { isRefresh: true });

  findEvent(eventDateId: string): RankedEvent | undefined {
    return this.request?.value?.recommended_events.find((event) => event.event_date_id === eventDateId);
  }

  /** Nothing that is known or on its way holds under another query. */
  onQueryChange(query: EventsCalendarWindowQuery): void {
    if (compareStructural(query, this.query)) return;
    this.stores.economicCalendarStore.clear();
    this.query = query;
  }

  /** Another week takes the place of the one before, which no longer needs its answer. */
  private readonly reading = new RequestStore<void>(async (_, { signal }) => {
    const { request } = this;
    const { eventsWindow, weekStart } = this.strip;
    if (!request) return;
    eventsWindow.onRetry();
    if (!eventsWindow.isWeekKnownEmpty(weekStart)) {
      signal.addEventListener('abort', request.cancel);
      await this.readEvents(request, this.latestChange);
      // It has not failed if it turns out to have no events.
      const isSettled = () => !request.stickyError || eventsWindow.getWeekStatus(weekStart) !== 'loading';
      await when(isSettled, { timeout: LONGEST_WAIT_FOR_DAYS_MS, signal }).catch(() => {});
    }
    if (signal.aborted || request.stickyError) return;
    for (const days of [-DAYS_IN_WEEK, DAYS_IN_WEEK]) {
      const neighbour = shiftDay(weekStart, days);
      if (!eventsWindow.isWeekKnownEmpty(neighbour)) void this.readEvents(this.getRequest(neighbour));
    }
  });

  private get request(): EventsRequest | undefined {
    // The events are ranked for the account's instruments.
    const { initializer, isEmpty } = this.stores.symbolListStore;
    if (!this.query || this.query.isEmptySelection || (isEmpty && !initializer.isInited)) return undefined;
    return this.getRequest(this.strip.weekStart);
  }

  private getRequest(weekStart: Date): EventsRequest {
    return this.stores.economicCalendarStore.getRankedEventsRequest({
      datetime_range: buildDateTimeRange({ start: weekStart, end: getWeekEnd(weekStart) }),
      filters: this.query?.filters,
      symbolNames: this.stores.symbolListStore.symbolsNames,
      top_k: MOST_EVENTS,
    });
  }

  /** When there was last something new to know: at the latest figures of the week, at a look, or when the day began. */
  private get latestChange(): number {
    const latest = observedNow() - RELEASE_MS;
    const rows = this.sections.flatMap(({ data }) => data);
    const last = rows.findLast(({ dateUtc }) => dateUtc.getTime() <= latest);
    return Math.max(
      this.strip.today.getTime(),
      this.lookedAt,
      last ? last.dateUtc.getTime() + RELEASE_MS : 0,
    );
  }

  /** Unless it is known as it is since `changedAt`. What is known stays on show meanwhile. */
  private async readEvents(request: EventsRequest, changedAt = this.strip.today.getTime()): Promise<void> {
    const isFresh = this.askedAt.get(request)! >= changedAt;
    if (isFresh && request.isSuccess) return;
    if (!isFresh || !request.isRunning) this.askedAt.set(request, Date.now());
    await request.fetch(undefined, { isRefresh: !isFresh }).catch(() => {});
  }
}
