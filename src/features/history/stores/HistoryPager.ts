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

/** In seconds, both ends included. Without an end it reaches to whatever has happened last. */
export type HistoryWindow = { from: number; to?: number };

export type HistorySource = {
  /** Empty while there is no account whose history could be read. */
  getAccountId: () => string;
  getOrderHistory: (request: ProtoOrvoOrderHistoryReq) => Promise<ProtoOrvoOrderHistoryRes>;
  /** What is held could not be brought up to date. */
  onRefreshFailure: () => void;
};

type History = {
  readonly order: readonly ProtoOrvoHistoryOrder[];
  readonly position: readonly ProtoOrvoHistoryPosition[];
};

const NOTHING: History = { order: [], position: [] };

const isSameState = (one: HistoryRecord | undefined, other: HistoryRecord): boolean =>
  one !== undefined && getModifyTime(one) === getModifyTime(other);

const upsertById = <Entry extends HistoryRecord>(
  held: readonly Entry[],
  fresh: readonly Entry[],
): readonly Entry[] => {
  if (!fresh.length) return held;
  const entries = new Map(held.map((entry) => [getRecordId(entry), entry]));
  for (const entry of fresh) entries.set(getRecordId(entry), entry);
  return [...entries.values()];
};

/** Whether nothing can be missing between the latest records and those that are held. */
const isContinued = <Entry extends HistoryRecord>(
  held: readonly Entry[],
  fresh: readonly Entry[],
): boolean => {
  const last = fresh.at(-1);
  if (!last || fresh.length < HISTORY_PAGE_SIZE) return true;
  return isSameState(
    held.find((entry) => getRecordId(entry) === getRecordId(last)),
    last,
  );
};

/**
 * The orders and positions of one account over one period, fetched page by page. The latest change comes first, so
 * what is held is always complete down to `heldSince`.
 */
export class HistoryPager {
  /** Its lists are replaced and never changed. */
  history = NOTHING;
  /** The last one that is held. */
  page = 0;
  /** The whole period is held. */
  isComplete = false;
  /** In seconds. Older records may still be missing. */
  heldSince = 0;
  /** There is nothing to show, because the first page could not be read. */
  hasConnectionFailure = false;
  isNextPageLoading = false;
  hasNextPageFailed = false;
  /** The first page is held, be it empty. */
  hasLoaded = false;

  private accountId = '';
  /** Raised when the lists begin anew. Replies to what was asked before are dropped. */
  private generation = 0;
  private lastRequest = 0;
  private lastReply = 0;

  private readonly source: HistorySource;
  private readonly getWindow: () => HistoryWindow;

  constructor(source: HistorySource, getWindow: () => HistoryWindow) {
    this.source = source;
    this.getWindow = getWindow;
    makeObservable<this, 'take' | 'takeNextPage'>(this, {
      history: observableRef,
      page: observable,
      isComplete: observable,
      heldSince: observable,
      hasConnectionFailure: observable,
      isNextPageLoading: observable,
      hasNextPageFailed: observable,
      hasLoaded: observable,
      isHistoryLoading: computed,
      canLoadMore: computed,
      refresh: action,
      startOver: action,
      loadNextPage: action,
      onHistoryReset: action,
      take: action,
      takeNextPage: action,
    });
  }

  /** Nothing is known yet, which is not the same as an empty history. */
  get isHistoryLoading(): boolean {
    return this.source.getAccountId() !== '' && !this.hasLoaded && !this.hasConnectionFailure;
  }

  get canLoadMore(): boolean {
    return this.hasLoaded && !this.isComplete && !this.isNextPageLoading && !this.hasNextPageFailed;
  }

  /** Adds what has happened lately, and keeps the pages that are held. */
  refresh = (): Promise<void> => this.loadFirstPage({ keepsPages: true });

  /** Begins again with the first page. What is held stays until that has come. */
  startOver = (): Promise<void> => this.loadFirstPage({ keepsPages: false });

  loadNextPage = async (): Promise<void> => {
    if (this.isComplete || this.isNextPageLoading || !this.hasLoaded) return;
    const { generation } = this;
    const page = this.page + 1;
    this.isNextPageLoading = true;
    this.hasNextPageFailed = false;
    const reply = await this.fetch(page);
    if (this.isCurrent(generation)) this.takeNextPage(page, reply);
  };

  onHistoryReset = (): void => {
    this.hold(NOTHING, 0);
    this.hasLoaded = false;
    this.hasConnectionFailure = false;
  };

  private async loadFirstPage({ keepsPages }: { keepsPages: boolean }): Promise<void> {
    const accountId = this.source.getAccountId();
    if (accountId !== this.accountId) this.onHistoryReset();
    this.accountId = accountId;
    if (!accountId) return;
    this.lastRequest += 1;
    const request = this.lastRequest;
    const { generation } = this;
    this.hasConnectionFailure = false;
    const reply = await this.fetch(0);
    // What was asked later may have been answered earlier, and is newer.
    if (this.isCurrent(generation) && request > this.lastReply) this.take(request, reply, keepsPages);
  }

  private isCurrent(generation: number): boolean {
    return generation === this.generation && this.accountId === this.source.getAccountId();
  }

  private take(request: number, reply: ProtoOrvoOrderHistoryRes | undefined, keepsPages: boolean): void {
    if (!reply) {
      if (this.hasLoaded) this.source.onRefreshFailure();
      else this.hasConnectionFailure = request === this.lastRequest;
      return;
    }
    this.lastReply = request;
    this.hasConnectionFailure = false;
    const { orders, positions } = reply;
    const { order, position } = this.history;
    if (keepsPages && this.hasLoaded && isContinued(order, orders) && isContinued(position, positions)) {
      this.merge(reply);
      this.hasNextPageFailed = false;
      return;
    }
    this.hold({ order: orders, position: positions }, 0);
    this.noteEnd(reply);
    this.hasLoaded = true;
  }

  private takeNextPage(page: number, reply: ProtoOrvoOrderHistoryRes | undefined): void {
    this.isNextPageLoading = false;
    this.hasNextPageFailed = !reply;
    if (!reply) return;
    this.page = page;
    this.merge(reply);
    this.noteEnd(reply);
  }

  private hold(history: History, page: number): void {
    this.generation += 1;
    this.history = history;
    this.page = page;
    this.isComplete = false;
    this.isNextPageLoading = false;
    this.hasNextPageFailed = false;
  }

  private merge({ orders, positions }: ProtoOrvoOrderHistoryRes): void {
    const { order, position } = this.history;
    this.history = { order: upsertById(order, orders), position: upsertById(position, positions) };
  }

  private noteEnd({ orders, positions }: ProtoOrvoOrderHistoryRes): void {
    const ends = [...orders.slice(-1), ...positions.slice(-1)].map(getModifyTime);
    this.isComplete = ends.length === 0;
    this.heldSince = Math.max(0, ...ends);
  }

  /** Nothing when it fails. */
  private async fetch(page: number): Promise<ProtoOrvoOrderHistoryRes | undefined> {
    const { accountId } = this;
    const { from, to = 0 } = this.getWindow();
    try {
      return await this.source.getOrderHistory({ accountId, from, to, page, pageSize: HISTORY_PAGE_SIZE });
    } catch (error) {
      logger.error('[TradeHistoryStore] Error fetching history', error);
      return undefined;
    }
  }
}
