/*
 * Fetches the news, keeps the sorted result on the device and decides which of the two to show.
 * The initializer reads the record and has the request fetch once it is observed. A fetch waits
 * for the instruments, asks the service and replaces the record; items then picks the fresh answer
 * or, after a failure, the record.
 */
import { computed, makeObservable, observableRef, when } from 'mobx';
import type { AuthStore } from '#/features/auth/stores/AuthStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import { logger } from '#/logging/logger';
import type { News, NewsItem } from '#/network/bff/bffReplies';
import { fetchWhenShown } from '#/state/fetchWhenShown';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { warnOfFailure } from '#/state/warnOfFailure';
import { readNews, sortByPublishedAtDesc } from '../logic/readNews';
import type { BffNewsService } from './BffNewsService';

type Parameters = {
  storage: PersistStorage<NewsItem[]>;
  newsService: Pick<BffNewsService, 'fetchNews'>;
  authStore: Pick<AuthStore, 'isAuthorized'>;
  symbolListStore: Pick<SymbolListStore, 'initializer' | 'isEmpty' | 'symbolsNames'>;
};

/**
 * One shared array, so that items returns the same reference for as long as there is no value.
 */
const NONE: readonly NewsItem[] = [];

/** The latest news, the newest first. The device keeps them for a time when the service is out of reach. */
export class CacheNewsStore {
  private readonly parameters: Parameters;
  private readonly persistStore: PersistStore<NewsItem[]>;

  constructor(parameters: Parameters) {
    this.parameters = parameters;
    this.persistStore = new PersistStore({
      storage: parameters.storage,
      defaultValue: [],
      observability: 'ref',
    });
    makeObservable(this, { items: computed });
  }

  /**
   * Fields are set up before the constructor's body, so parameters is not there yet; the callback
   * reads it only when a fetch runs.
   */
  readonly request = new RequestStore<News>((_, { signal }) => this.fetchNews(signal), {
    onError: warnOfFailure('[CacheNewsStore] error on fetch news'),
    makeAutoObservable: { value: observableRef },
  });

  readonly initializer = new InitializerStore(
    async ({ onClear }) => {
      // Clearing the initializer undoes both: it cancels a running fetch and ends the watch for
      // observers.
      onClear(this.request.cancel);
      onClear(fetchWhenShown(this.request, () => this.request.fetch()));
      await this.persistStore.retrieve().catch((error) => {
        logger.warn('[CacheNewsStore] The kept news could not be read', error);
      });
    },
    { name: 'CacheNewsStore' },
  );

  /** Once a fetch has failed, what the last good one has brought, until the next good one. */
  get items(): readonly NewsItem[] {
    const { stickyError, value } = this.request;
    // The record may have any shape, hence readNews. It was sorted before it was kept, so it is
    // not sorted again.
    return stickyError === undefined ? (value?.newsItems ?? NONE) : readNews(this.persistStore.value);
  }

  get data(): News | undefined {
    return this.request.value;
  }

  private async fetchNews(signal: AbortSignal): Promise<News> {
    const { authStore, newsService, symbolListStore } = this.parameters;
    // Goes on when there are instruments, or when the list is ready and really has none. An abort
    // rejects the wait.
    await when(() => !symbolListStore.isEmpty || symbolListStore.initializer.isInited, { signal });
    const news = await newsService.fetchNews({
      symbols: symbolListStore.symbolsNames,
      isAuthorized: authStore.isAuthorized,
    });
    // The service is not given the signal, so an answer may come after a cancel; it must not
    // replace the record.
    if (signal.aborted) throw new RequestCancelledError();
    const newsItems = sortByPublishedAtDesc(readNews(news.newsItems));
    // Not awaited: a failed write is logged, and the news is returned all the same.
    this.persistStore.set(newsItems).catch((error) => {
      logger.warn('[CacheNewsStore] The news could not be kept', error);
    });
    return { ...news, newsItems };
  }
}
