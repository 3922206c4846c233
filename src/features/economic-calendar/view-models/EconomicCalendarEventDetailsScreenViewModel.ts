/*
 * Prepares one calendar event for its details screen: card values, state, title, description and
 * instruments, derived from the `event` it currently holds. That is the initial event until a
 * reply contains one with the same id. Once `initializer` starts, it requests the event at once,
 * and again when the figures are due or the account's instrument names change; failed requests are
 * retried. The displayed day and state also follow the shared clock, which prompts new readings of
 * the time zone too.
 */
import { addSeconds } from 'date-fns/addSeconds';
import {
  actionBound,
  compareShallow,
  computed,
  computedStruct,
  makeObservable,
  observable,
  observableRef,
  reaction,
} from 'mobx';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { RankedEvent, RankedEventsResponse } from '#/network/bff/bffReplies';
import { isOffline } from '#/network/status/isOffline';
import type { NetworkInfoStore } from '#/network/status/NetworkInfoStore';
import { getTimeZone } from '#/platform/language/timeZone';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { observedNow } from '#/state/secondClock';
import { warnOfFailure } from '#/state/warnOfFailure';
import { buildDateTimeRange, createDateKeyReader } from '../logic/calendarDays';
import { formatDaySectionTitle } from '../logic/calendarLabels';
import { type EconomicCalendarEventRow, RELEASE_MS } from '../logic/EconomicCalendarEvent';
import { createEventRow } from '../logic/eventRows';
import { type EventCardState, resolveEventCardState } from '../logic/resolveEventCardState';

type Dependencies = {
  readonly localeStore: Pick<LocaleStore, 'dateLocale' | 't'>;
  readonly networkInfoStore: Pick<NetworkInfoStore, 'isNetworkReachable'>;
  readonly networkStore: { readonly bffHttpClient: Pick<BffHttpClient, 'getRankedEvents'> };
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber'>;
  readonly symbolListStore: Pick<SymbolListStore, 'get' | 'symbolsNames'>;
};

/** One event of the economic calendar: as the calendar has loaded it, until it is read anew. */
export class EconomicCalendarEventDetailsScreenViewModel {
  isDescriptionExpanded = false;

  private readonly stores: Dependencies;
  /**
   * Its id and date go on identifying the event for the request, the match in the reply and the
   * release time, whatever a reply says.
   */
  private readonly initialEvent: RankedEvent;

  constructor(stores: Dependencies, { initialEvent }: { initialEvent: RankedEvent }) {
    this.stores = stores;
    this.initialEvent = initialEvent;
    // The type argument names the private members, which TypeScript would otherwise refuse here.
    // `symbols` makes a new array on each run, so it is compared by content to spare its observers
    // equal lists.
    makeObservable<this, 'event' | 'isOut' | 'timeZone'>(this, {
      event: computed,
      isOut: computed,
      isDescriptionExpanded: observable,
      timeZone: computed,
      eventCardData: computed,
      eventCardState: computed,
      eventDateTitle: computed,
      symbols: computedStruct,
      onDescriptionTogglePress: actionBound,
    });
  }

  /** Its figures come out while people look at it, and another account has instruments of other names. */
  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => [this.isOut, ...this.stores.symbolListStore.symbolsNames],
        () => this.request.fetch(undefined, { isRefresh: true }),
        { equals: compareShallow, fireImmediately: true },
      ),
      retryWhileFailing(this.request, () => this.request.fetch()),
      this.request.cancel,
    ],
    { name: 'EconomicCalendarEventDetailsScreenViewModel' },
  );

  /** It has a date, or the calendar would not list it. */
  get eventCardData(): EconomicCalendarEventRow {
    // The row's `dateKey` depends on the zone: 13:30 UTC on 11 March gives 11 March in London and
    // 12 March in Auckland.
    return createEventRow(
      this.event,
      this.stores.numericFormatterStore.formatNumber,
      createDateKeyReader(this.timeZone),
    )!;
  }

  get eventCardState(): EventCardState {
    return resolveEventCardState(this.eventCardData.dateUtc.getTime(), observedNow());
  }

  get eventDateTitle(): string {
    const todayDateKey = createDateKeyReader(this.timeZone)(new Date(observedNow()));
    return formatDaySectionTitle(this.eventCardData.dateKey, todayDateKey, this.stores.localeStore);
  }

  get eventDescription(): string {
    return this.event.description ?? '';
  }

  /** The instruments that the event may move, each once, if the account has them. */
  get symbols(): readonly string[] {
    const names = (this.event.symbol_score ?? []).flatMap(({ taker_symbols }) => taker_symbols ?? []);
    // A `Set` keeps the order of first appearance: GBPUSD, UK100, EURUSD, GBPUSD becomes GBPUSD,
    // UK100, EURUSD, before names that the account lacks drop out.
    return [...new Set(names)].filter((name) => this.stores.symbolListStore.get(name));
  }

  /** Not while nobody knows yet. */
  get hasOfflineError(): boolean {
    return isOffline(this.stores.networkInfoStore);
  }

  onDescriptionTogglePress(): void {
    this.isDescriptionExpanded = !this.isDescriptionExpanded;
  }

  /**
   * Declared after `initializer`, which works because the callbacks there read `this.request` only
   * once they run.
   */
  private readonly request = new RequestStore<RankedEventsResponse>(
    () => {
      // One second from the event's time keeps the range narrow. Other events of the same moment
      // may come back too, hence the match by id in `event`.
      const start = new Date(this.initialEvent.date_utc);
      return this.stores.networkStore.bffHttpClient.getRankedEvents({
        datetime_range: buildDateTimeRange({ start, end: addSeconds(start, 1) }),
        symbolNames: this.stores.symbolListStore.symbolsNames,
      });
    },
    {
      onError: warnOfFailure('[EconomicCalendarEventDetailsScreenViewModel] Failed to fetch the event'),
      makeAutoObservable: { value: observableRef },
    },
  );

  private get event(): RankedEvent {
    const { initialEvent, request } = this;
    const isSame = ({ event_date_id }: RankedEvent) => event_date_id === initialEvent.event_date_id;
    return request.value?.recommended_events.find(isSame) ?? initialEvent;
  }

  /**
   * As a computed boolean it changes only when the clock crosses the release time, so the reaction
   * in `initializer` does not fetch at every tick.
   */
  private get isOut(): boolean {
    return observedNow() >= Date.parse(this.initialEvent.date_utc) + RELEASE_MS;
  }

  /** It can change while the app is away. */
  private get timeZone(): string {
    // The value is not needed: the read ties this computed to the clock, so the zone is looked up
    // again as time passes.
    observedNow();
    return getTimeZone();
  }
}
