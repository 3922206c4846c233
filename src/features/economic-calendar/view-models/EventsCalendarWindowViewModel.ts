import { differenceInCalendarDays } from 'date-fns/differenceInCalendarDays';
import { isValid } from 'date-fns/isValid';
import { max } from 'date-fns/max';
import { min } from 'date-fns/min';
import { actionBound, compareStructural, computed, makeObservable, observableRef, reaction } from 'mobx';
import type { EventsCalendarDay, EventsCalendarResponse } from '#/network/bff/bffReplies';
import { areEqualShallow } from '#/state/equality';
import { InitializerStore } from '#/state/InitializerStore';
import type { RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import {
  buildDateTimeRange,
  DAYS_IN_WEEK,
  type DateRange,
  getDayEnd,
  getLocalDateKey,
  getStripDays,
  getWeekEnd,
  isInRange,
  parseLocalDateKey,
  shiftDay,
} from '../logic/calendarDays';
import type { CalendarImpact } from '../logic/EconomicCalendarEvent';
import { resolveCalendarImpactByDateKey } from '../logic/weekSections';
import type { EconomicCalendarStore, EventsCalendarParams } from '../stores/EconomicCalendarStore';

type Dependencies = {
  readonly economicCalendarStore: Pick<
    EconomicCalendarStore,
    'findEventsCalendarRequest' | 'getEventsCalendarRequest'
  >;
};

/** Both by the beginning of their first day. */
type ShownDays = { readonly today: Date; readonly weekStart: Date };

export type EventsCalendarWindowQuery = {
  /** As the requests have them. */
  readonly filters: string | undefined;
  readonly timezone: string;
  /** No event can match the filters. */
  readonly isEmptySelection: boolean;
};

export type NearestEventDates = { readonly previousKey?: string; readonly nextKey?: string };

type WeekStatus = 'known' | 'loading' | 'error';

/** A fixed stretch of days, which one request asks about. */
type Chunk = { readonly range: DateRange; readonly params: EventsCalendarParams };

type Answer = {
  readonly days: readonly EventsCalendarDay[];
  /** The first day with events after the chunk. */
  readonly nextKey: string | undefined;
  /** The chunk, and all days from there to the next one with events. */
  readonly known: DateRange;
};

const CHUNK_DAYS = 60;
/** How long before today a chunk begins. All others follow from that one. */
const DAYS_BEFORE_TODAY = 30;
const LOOKBACK_DAYS = 90;
/** What is read on both sides of the week on show. */
const MARGIN_DAYS = 14;

const toAnswer = ({ start, end }: DateRange, { days, nextEventDate }: EventsCalendarResponse): Answer => {
  const next = nextEventDate ? parseLocalDateKey(nextEventDate) : undefined;
  if (!next || !isValid(next) || next <= end) return { days, nextKey: undefined, known: { start, end } };
  return { days, nextKey: getLocalDateKey(next), known: { start, end: getDayEnd(shiftDay(next, -1)) } };
};

/**
 * Which days have events, around the week that the strip shows and, when that one is empty, as far as the nearest
 * events on both sides.
 */
export class EventsCalendarWindowViewModel {
  private query: EventsCalendarWindowQuery | undefined = undefined;
  private readonly stores: Dependencies;
  private readonly shown: ShownDays;

  constructor(stores: Dependencies, shown: ShownDays) {
    this.stores = stores;
    this.shown = shown;
    makeObservable<this, 'answers' | 'impactByDateKey' | 'missingChunks' | 'query'>(this, {
      query: observableRef,
      answers: computed,
      impactByDateKey: computed,
      missingChunks: computed,
      onQueryChange: actionBound,
    });
  }

  /** Asks about each chunk that is missing. */
  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => this.missingChunks.map(({ params }) => params).filter((params) => !this.findRequest(params)),
        (missing) => {
          for (const params of missing) this.fetch(params);
        },
        { equals: compareStructural, fireImmediately: true },
      ),
      retryWhileFailing(this, this.onRetry),
    ],
    { name: 'EventsCalendarWindowViewModel' },
  );

  /** As of one request for all that is missing. */
  get isSuccess(): boolean {
    return !this.missingRequests.some(({ error }) => error);
  }

  get stickyError(): unknown {
    return this.missingRequests.find(({ stickyError }) => stickyError)?.stickyError;
  }

  /** The highest impact of a day; absent when the day has no events, or nobody knows of any. */
  getImpact(dateKey: string): CalendarImpact | undefined {
    return this.impactByDateKey.get(dateKey);
  }

  isDateKnown(date: Date): boolean {
    return this.query?.isEmptySelection || this.answers.some(({ known }) => isInRange(date, known));
  }

  getWeekStatus(weekStart: Date): WeekStatus {
    const weekEnd = getWeekEnd(weekStart);
    if (this.isDateKnown(weekStart) && this.isDateKnown(weekEnd)) return 'known';
    const hasFailed = this.getChunks(weekStart, weekEnd).some(
      ({ params }) => this.findRequest(params)?.stickyError,
    );
    return hasFailed ? 'error' : 'loading';
  }

  isWeekKnownEmpty(weekStart: Date): boolean {
    return (
      this.getWeekStatus(weekStart) === 'known' &&
      getStripDays(weekStart).every((day) => !this.getImpact(getLocalDateKey(day)))
    );
  }

  /** The last day with events before a week and the first one after it, as far as they are known. */
  getNearestEventDates(weekStart: Date): NearestEventDates {
    const startKey = getLocalDateKey(weekStart);
    const endKey = getLocalDateKey(getWeekEnd(weekStart));
    const keys = [
      ...this.impactByDateKey.keys(),
      ...this.answers.flatMap(({ nextKey }) => nextKey ?? []),
    ].sort();
    return {
      previousKey: keys.findLast((key) => key < startKey),
      nextKey: keys.find((key) => key > endKey),
    };
  }

  /** Whether nearer events than the known ones may still turn up before a week without any. */
  isPreviousLookupPending(weekStart: Date): boolean {
    return this.isPending(this.getMissingBefore(weekStart));
  }

  isNextLookupPending(weekStart: Date): boolean {
    return this.isPending(this.getMissingAfter(weekStart));
  }

  /** Tells whether it is another one. */
  onQueryChange(query: EventsCalendarWindowQuery): boolean {
    if (this.query && areEqualShallow(this.query, query)) return false;
    this.query = query;
    return true;
  }

  readonly onRetry = (): void => {
    for (const request of this.missingRequests) {
      if (request.error) request.fetch();
    }
  };

  private get answers(): readonly Answer[] {
    const { today, weekStart } = this.shown;
    const last = max([today, shiftDay(weekStart, DAYS_IN_WEEK + MARGIN_DAYS)]);
    return this.getChunks(this.lookbackStart, shiftDay(last, CHUNK_DAYS)).flatMap(({ range, params }) => {
      const response = this.findRequest(params)?.value;
      return response ? toAnswer(range, response) : [];
    });
  }

  private get impactByDateKey(): ReadonlyMap<string, CalendarImpact> {
    return resolveCalendarImpactByDateKey(this.answers.flatMap(({ days }) => days));
  }

  private get missingChunks(): readonly Chunk[] {
    const { weekStart } = this.shown;
    const chunks = [
      ...this.getMissing(shiftDay(weekStart, -MARGIN_DAYS), shiftDay(weekStart, DAYS_IN_WEEK + MARGIN_DAYS)),
      ...this.getMissingBefore(weekStart),
      ...this.getMissingAfter(weekStart),
    ];
    return [...new Map(chunks.map((chunk) => [chunk.params.datetime_range, chunk])).values()];
  }

  private get missingRequests(): readonly RequestStore<EventsCalendarResponse>[] {
    return this.missingChunks.flatMap(({ params }) => this.findRequest(params) ?? []);
  }

  private get lookbackStart(): Date {
    return shiftDay(min([this.shown.today, this.shown.weekStart]), -LOOKBACK_DAYS);
  }

  /** Also those between the week and the events that are known before it: answers come in any order. */
  private getMissingBefore(weekStart: Date): readonly Chunk[] {
    if (!this.isWeekKnownEmpty(weekStart)) return [];
    const { previousKey } = this.getNearestEventDates(weekStart);
    return this.getMissing(previousKey ? parseLocalDateKey(previousKey) : this.lookbackStart, weekStart);
  }

  private getMissingAfter(weekStart: Date): readonly Chunk[] {
    if (!this.isWeekKnownEmpty(weekStart) || this.getNearestEventDates(weekStart).nextKey) return [];
    const dayOfNextChunk = shiftDay(getWeekEnd(weekStart), CHUNK_DAYS);
    return this.getMissing(dayOfNextChunk, dayOfNextChunk);
  }

  /** The chunks of a range of days that hold an unknown one of them. */
  private getMissing(start: Date, end: Date): readonly Chunk[] {
    return this.getChunks(start, end).filter(({ range }) => !this.isDateKnown(min([range.end, end])));
  }

  private getChunks(start: Date, end: Date): readonly Chunk[] {
    if (!this.query || this.query.isEmptySelection) return [];
    const { filters, timezone } = this.query;
    const anchor = shiftDay(this.shown.today, -DAYS_BEFORE_TODAY);
    const getIndex = (date: Date) => Math.floor(differenceInCalendarDays(date, anchor) / CHUNK_DAYS);
    const first = getIndex(start);
    return Array.from({ length: getIndex(end) - first + 1 }, (_, offset) => {
      const firstDay = shiftDay(anchor, (first + offset) * CHUNK_DAYS);
      const range = { start: firstDay, end: getDayEnd(shiftDay(firstDay, CHUNK_DAYS - 1)) };
      return { range, params: { datetime_range: buildDateTimeRange(range), filters, timezone } };
    });
  }

  private isPending(chunks: readonly Chunk[]): boolean {
    return chunks.some(({ params }) => !this.findRequest(params)?.stickyError);
  }

  private findRequest(params: EventsCalendarParams) {
    return this.stores.economicCalendarStore.findEventsCalendarRequest(params);
  }

  private fetch(params: EventsCalendarParams): void {
    this.stores.economicCalendarStore.getEventsCalendarRequest(params).fetch();
  }
}
