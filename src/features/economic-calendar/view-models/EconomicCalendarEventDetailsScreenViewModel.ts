import { actionBound, computed, computedStruct, makeObservable, observable } from 'mobx';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { RankedEvent } from '#/network/bff/bffReplies';
import type { NetworkInfoStore } from '#/network/status/NetworkInfoStore';
import { getTimeZone } from '#/platform/language/timeZone';
import { observedNow } from '#/state/secondClock';
import { createDateKeyReader } from '../logic/calendarDays';
import type { EconomicCalendarEventRow } from '../logic/EconomicCalendarEvent';
import { createEventRow } from '../logic/eventRows';
import { formatDaySectionTitle } from '../logic/eventTimes';
import { type EventCardState, resolveEventCardState } from '../logic/resolveEventCardState';

type Dependencies = {
  readonly localeStore: Pick<LocaleStore, 'dateLocale' | 'strings'>;
  readonly networkInfoStore: Pick<NetworkInfoStore, 'isNetworkReachable'>;
  readonly symbolListStore: Pick<SymbolListStore, 'get'>;
};

/** One event of the economic calendar, as the calendar has loaded it. */
export class EconomicCalendarEventDetailsScreenViewModel {
  isDescriptionExpanded = false;

  private readonly stores: Dependencies;
  private readonly event: RankedEvent;

  constructor(stores: Dependencies, { initialEvent }: { initialEvent: RankedEvent }) {
    this.stores = stores;
    this.event = initialEvent;
    makeObservable<this, 'timeZone'>(this, {
      isDescriptionExpanded: observable,
      timeZone: computed,
      eventCardData: computed,
      eventCardState: computed,
      eventDateTitle: computed,
      symbols: computedStruct,
      onDescriptionTogglePress: actionBound,
    });
  }

  /** It has a date, or the calendar would not list it. */
  get eventCardData(): EconomicCalendarEventRow {
    return createEventRow(this.event, createDateKeyReader(this.timeZone))!;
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
    const names = (this.event.symbol_score ?? []).flatMap(({ taker_symbols }) => taker_symbols);
    return [...new Set(names)].filter((name) => this.stores.symbolListStore.get(name));
  }

  /** Not while nobody knows yet. */
  get hasOfflineError(): boolean {
    return this.stores.networkInfoStore.isNetworkReachable === false;
  }

  onDescriptionTogglePress(): void {
    this.isDescriptionExpanded = !this.isDescriptionExpanded;
  }

  /** It can change while the app is away. */
  private get timeZone(): string {
    observedNow();
    return getTimeZone();
  }
}
