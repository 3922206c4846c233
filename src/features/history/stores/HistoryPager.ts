import { action, computed, makeObservable, observable, observableRef } from 'mobx';
import { logger } from '#/logging/logger';
import type {
  ProtoOrvoHistoryOrder,
  ProtoOrvoHistoryPosition,
  ProtoOrvoOrderHistoryReq,
  ProtoOrvoOrderHistoryRes,
} from '#/protocol/generated/history';
import { getModifyTime, getRecordId, type HistoryRecord } from '../logic/HistoryRecord';

export const HISTORY_PAGE_SIZE = 20;

/** A browser has six connections for the connector, and a trade must never wait for one. */
export const MOST_PAGES_AT_ONCE = 4;

/** In seconds, both ends included. */
export type HistoryWindow = Pick<ProtoOrvoOrderHistoryReq, 'from' | 'to'>;

export type HistorySource = {
  /** Empty while there is no account whose history could be read. */
  getAccountId: () => string;
  getOrderHistory: (request: ProtoOrvoOrderHistoryReq) => Promise<ProtoOrvoOrderHistoryRes>;
  /** What is held could not be brought up to date. */
  onRefreshFailure: () => void;
};

export type History = {
  readonly order: readonly ProtoOrvoHistoryOrder[];
  readonly position: readonly ProtoOrvoHistoryPosition[];
};

const NOTHING: History = { order: [], position: [] };

/** A reply that comes late may tell of a record as it was before. */
const upsertById = <Entry extends HistoryRecord>(
  held: readonly Entry[],
  fresh: readonly Entry[],
): readonly Entry[] => {
  if (!fresh.length) return held;
  const entries = new Map(held.map((entry) => [getRecordId(entry), entry]));
  for (const entry of fresh) {
    const known = entries.get(getRecordId(entry));
    if (!known || getModifyTime(known) <= getModifyTime(entry)) entries.set(getRecordId(entry), entry);
  }
  return [...entries.values()];
};

const merge = (held: History, { orders, positions }: ProtoOrvoOrderHistoryRes): History => ({
  order: upsertById(held.order, orders),
  position: upsertById(held.position, positions),
});

const countRecords = ({ order, position }: History): number => order.length + position.length;

/**
 * Whether nothing can be missing between the latest records and those that are held: the last page of the latest went
 * past the newest one that is held, or was the end. Records of the same second may lie on any of its pages.
 */
const isContinued = (held: readonly HistoryRecord[], lastPage: readonly HistoryRecord[]): boolean =>
  lastPage.length < HISTORY_PAGE_SIZE ||
  held.some((entry) => getModifyTime(entry) > getModifyTime(lastPage.at(-1)!));

/**
 * The orders and positions of one account over one period, fetched page by page. The latest change comes first, so
 * what is held is always complete down to `heldSince`.
 */
export class HistoryPager {
  /** Replaced with each change, and so are its lists. */
  history = NOTHING;
  /** In seconds. Older records may still be missing. */
  heldSince = Number.POSITIVE_INFINITY;
  /** There is nothing to show, because the first page could not be read. */
  hasConnectionFailure = false;
  isNextPageLoading = false;
  hasNextPageFailed = false;
  /** The first page is held, be it empty. */
  hasLoaded = false;
  /** To which the records belong. */
  accountId = '';

  /** The last one that is held. */
  private page = 0;
  /**
   * How many records the next pages are going to repeat, because newer ones have moved them down. Below 0 once a page
   * has repeated more than that and told nothing new: the connector has no more.
   */
  private expectedRepeats = 0;
  /** Raised when the lists begin anew. Further pages that were asked for before are dropped. */
  private generation = 0;
  private nextPages: Promise<void> | undefined = undefined;
  /** Of the latest records, by number. An answer counts unless a later question has been answered. */
  private lastRequest = 0;
  private lastReply = 0;

  private readonly source: HistorySource;
  private readonly getWindow: () => HistoryWindow;

  constructor(source: HistorySource, getWindow: () => HistoryWindow) {
    this.source = source;
    this.getWindow = getWindow;
    makeObservable<this, 'expectedRepeats' | 'begin' | 'keep' | 'hold' | 'fail' | 'takeNextPages' | 'forget'>(
      this,
      {
        history: observableRef,
        expectedRepeats: observable,
        isComplete: computed,
        heldSince: observable,
        hasConnectionFailure: observable,
        isNextPageLoading: observable,
        hasNextPageFailed: observable,
        hasLoaded: observable,
        isHistoryLoading: computed,
        canLoadMore: computed,
        loadNextPages: action,
        begin: action,
        keep: action,
        hold: action,
        fail: action,
        takeNextPages: action,
        forget: action,
      },
    );
  }

  /** The whole period is held. */
  get isComplete(): boolean {
    return this.expectedRepeats < 0;
  }

  /** Nothing is known yet, which is not the same as an empty history. */
  get isHistoryLoading(): boolean {
    return this.source.getAccountId() !== '' && !this.hasLoaded && !this.hasConnectionFailure;
  }

  get canLoadMore(): boolean {
    return this.hasLoaded && !this.isComplete && !this.isNextPageLoading && !this.hasNextPageFailed;
  }

  /** Adds what has happened lately, and keeps the pages that are held. */
  refresh = (): Promise<void> => this.loadLatest({ keepsPages: true });

  /** Begins again with the first page. What is held stays until that has come. */
  startOver = (): Promise<void> => this.loadLatest({ keepsPages: false });

  /** Whoever asks while pages are on their way waits for those. */
  loadNextPages = (count = 1): Promise<void> => {
    if (this.isComplete || !this.hasLoaded) return Promise.resolve();
    this.nextPages ??= this.fetchNextPages(count);
    return this.nextPages;
  };

  private async fetchNextPages(count: number): Promise<void> {
    const { generation, page } = this;
    this.isNextPageLoading = true;
    this.hasNextPageFailed = false;
    const replies = await Promise.all(
      Array.from({ length: count }, (_, index) => this.fetch(page + 1 + index)),
    );
    if (generation === this.generation) this.takeNextPages(replies);
  }

  private async loadLatest({ keepsPages }: { keepsPages: boolean }): Promise<void> {
    const request = this.begin();
    if (!request) return;
    let latest = NOTHING;
    for (let page = 0; ; page += 1) {
      const reply = await this.fetch(page);
      if (request <= this.lastReply || !this.isOfAccount()) return;
      if (!reply) {
        this.fail(request);
        return;
      }
      latest = merge(latest, reply);
      const isKept = keepsPages && this.hasLoaded;
      if (
        isKept &&
        isContinued(this.history.order, reply.orders) &&
        isContinued(this.history.position, reply.positions)
      ) {
        this.keep(request, latest);
        return;
      }
      // Much has happened. The pages that are held are read anew, so that none of them goes missing meanwhile.
      if (!isKept || page >= this.page) {
        this.hold(request, latest, page, reply);
        return;
      }
    }
  }

  /** Gives the request its number, or none where there is no account. */
  private begin(): number | undefined {
    const accountId = this.source.getAccountId();
    if (accountId !== this.accountId) this.forget();
    this.accountId = accountId;
    if (!accountId) return undefined;
    this.hasConnectionFailure = false;
    this.lastRequest += 1;
    return this.lastRequest;
  }

  private isOfAccount(): boolean {
    return this.accountId === this.source.getAccountId();
  }

  private keep(request: number, { order, position }: History): void {
    this.settle(request);
    this.hasNextPageFailed = false;
    const known = countRecords(this.history);
    this.history = {
      order: upsertById(this.history.order, order),
      position: upsertById(this.history.position, position),
    };
    this.expectedRepeats += countRecords(this.history) - known;
  }

  private hold(request: number, latest: History, page: number, last: ProtoOrvoOrderHistoryRes): void {
    this.settle(request);
    this.beginAnew(latest, page);
    this.noteEnd(last);
    this.hasLoaded = true;
  }

  private settle(request: number): void {
    this.lastReply = request;
    this.hasConnectionFailure = false;
  }

  private fail(request: number): void {
    if (this.hasLoaded) this.source.onRefreshFailure();
    // Something that was asked later may still be answered.
    else if (request === this.lastRequest) this.hasConnectionFailure = true;
  }

  /** In their order, up to the first behind which records may be missing. */
  private takeNextPages(replies: readonly (ProtoOrvoOrderHistoryRes | undefined)[]): void {
    this.nextPages = undefined;
    this.isNextPageLoading = false;
    for (const reply of replies) {
      this.hasNextPageFailed = !reply;
      if (!reply) return;
      const known = countRecords(this.history);
      this.page += 1;
      this.history = merge(this.history, reply);
      const added = countRecords(this.history) - known;
      const repeated = reply.orders.length + reply.positions.length - added;
      this.expectedRepeats -= repeated;
      if (added) this.expectedRepeats = Math.max(0, this.expectedRepeats);
      this.noteEnd(reply);
      // A page repeats records after a change has moved them down. The next one may have been read before that, and
      // then it begins too late.
      if (this.isComplete || repeated) return;
    }
  }

  /** What belongs to another account. */
  private forget(): void {
    this.beginAnew(NOTHING, 0);
    this.hasLoaded = false;
    this.lastReply = this.lastRequest;
  }

  private beginAnew(history: History, page: number): void {
    this.generation += 1;
    this.history = history;
    this.page = page;
    this.expectedRepeats = 0;
    this.heldSince = Number.POSITIVE_INFINITY;
    this.nextPages = undefined;
    this.isNextPageLoading = false;
    this.hasNextPageFailed = false;
  }

  /** Only an empty page is the end whatever happens, but behind a short list there is nothing older. */
  private noteEnd({ orders, positions }: ProtoOrvoOrderHistoryRes): void {
    const ends = [orders, positions].map((list) =>
      list.length < HISTORY_PAGE_SIZE ? 0 : getModifyTime(list.at(-1)!),
    );
    if (orders.length + positions.length === 0) this.expectedRepeats = Number.NEGATIVE_INFINITY;
    this.heldSince = Math.min(this.heldSince, Math.max(...ends));
  }

  /** Nothing when it fails. */
  private async fetch(page: number): Promise<ProtoOrvoOrderHistoryRes | undefined> {
    const { accountId } = this;
    const { from, to } = this.getWindow();
    try {
      return await this.source.getOrderHistory({ accountId, from, to, page, pageSize: HISTORY_PAGE_SIZE });
    } catch (error) {
      logger.error('[TradeHistoryStore] Error fetching history', error);
      return undefined;
    }
  }
}
