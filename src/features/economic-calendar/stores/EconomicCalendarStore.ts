import { action, makeObservable, observable, observableRef } from 'mobx';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { EventsCalendarResponse, RankedEventsResponse } from '#/network/bff/bffReplies';
import type { EventsCalendarQuery, RankedEventsQuery } from '#/network/bff/bffRequests';
import { promiseWithTimeout } from '#/network/regions/promiseWithTimeout';
import { RequestStore } from '#/state/RequestStore';
import { warnOfFailure } from '#/state/warnOfFailure';

type Dependencies = {
  readonly networkStore: {
    readonly bffHttpClient: Pick<BffHttpClient, 'getEventsCalendar' | 'getRankedEvents'>;
  };
};

type RankedEventsParams = Omit<RankedEventsQuery, 'isPersonalized' | 'signal'>;
export type EventsCalendarParams = Omit<EventsCalendarQuery, 'isPersonalized'>;

const RANKED_EVENTS_TIMEOUT_MS = 30_000;

/** The requests of the economic calendar, one for each thing that is asked. */
export class EconomicCalendarStore {
  private readonly rankedEventsRequests = new Map<string, RequestStore<RankedEventsResponse>>();
  /** Observed, so that whoever looks for a request hears when there is one. */
  private readonly eventsCalendarRequests = observable.map<string, RequestStore<EventsCalendarResponse>>(
    {},
    { deep: false },
  );
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    makeObservable(this, { getEventsCalendarRequest: action, clear: action });
  }

  /**
   * The events of a range of days with all that is known of them. They stay the same when the account's instruments
   * change, so `symbolNames` makes no other request.
   */
  getRankedEventsRequest(params: RankedEventsParams): RequestStore<RankedEventsResponse> {
    const { datetime_range, filters, top_k } = params;
    const key = JSON.stringify([datetime_range, filters, top_k]);
    let request = this.rankedEventsRequests.get(key);
    if (!request) {
      request = new RequestStore((_, { signal }) => this.fetchRankedEvents(params, signal), {
        onError: warnOfFailure('[EconomicCalendarStore] Failed to fetch ranked events'),
        makeAutoObservable: { value: observableRef },
      });
      this.rankedEventsRequests.set(key, request);
    }
    return request;
  }

  /** The request that tells which days have events, if anybody has asked that. */
  findEventsCalendarRequest(params: EventsCalendarParams): RequestStore<EventsCalendarResponse> | undefined {
    return this.eventsCalendarRequests.get(this.getCalendarKey(params));
  }

  getEventsCalendarRequest(params: EventsCalendarParams): RequestStore<EventsCalendarResponse> {
    let request = this.findEventsCalendarRequest(params);
    if (!request) {
      request = new RequestStore(() => this.stores.networkStore.bffHttpClient.getEventsCalendar(params), {
        onError: warnOfFailure('[EconomicCalendarStore] Failed to fetch calendar availability'),
        makeAutoObservable: { value: observableRef },
      });
      this.eventsCalendarRequests.set(this.getCalendarKey(params), request);
    }
    return request;
  }

  /** Forgets everything and stops what is under way. */
  clear(): void {
    for (const requests of [this.rankedEventsRequests, this.eventsCalendarRequests]) {
      for (const request of requests.values()) request.clear();
      requests.clear();
    }
  }

  private getCalendarKey({ datetime_range, filters, timezone }: EventsCalendarParams): string {
    return JSON.stringify([datetime_range, filters, timezone]);
  }

  /** The client sets no time limit on a request that can be cancelled. */
  private async fetchRankedEvents(
    params: RankedEventsParams,
    signal: AbortSignal,
  ): Promise<RankedEventsResponse> {
    const controller = new AbortController();
    signal.addEventListener('abort', () => controller.abort());
    try {
      return await promiseWithTimeout(
        this.stores.networkStore.bffHttpClient.getRankedEvents({ ...params, signal: controller.signal }),
        RANKED_EVENTS_TIMEOUT_MS,
      );
    } finally {
      controller.abort();
    }
  }
}
