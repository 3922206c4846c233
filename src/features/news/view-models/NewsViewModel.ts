/*
 * Turns the state of CacheNewsStore into what the home screen shows: articles or, without any,
 * loading, a failure or an empty answer. It stores nothing itself; its getters read the store's
 * items and request, so MobX tracks them through to the screen. Presses go on to navigation and
 * analytics.
 */
import { computed, makeObservable } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NewsItem } from '#/network/bff/bffReplies';
import type { Disposer } from '#/state/InitializerStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import type { CacheNewsStore } from '../stores/CacheNewsStore';

type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToNewsArticle'>;
  readonly cacheNewsStore: Pick<CacheNewsStore, 'data' | 'items' | 'request'>;
};

/** The news of the home screen. */
export class NewsViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, { error: computed, isLoading: computed, isEmpty: computed });
  }

  get newsItems(): readonly NewsItem[] {
    return this.dependencies.cacheNewsStore.items;
  }

  /** Only of interest while there is nothing to show. */
  get error(): unknown {
    // A failed refresh thus leaves the articles on show with no message.
    return this.hasItems ? undefined : this.request.error;
  }

  get isLoading(): boolean {
    return !this.hasItems && this.request.isLoading;
  }

  get isEmpty(): boolean {
    // No articles is not enough: before the first answer, or after a failure, the absence of news
    // is not yet known.
    return !this.hasItems && this.request.isSuccess === true;
  }

  /**
   * An arrow field keeps its this when it is handed over as a callback.
   */
  readonly onReload = (): void => {
    this.request.fetch();
  };

  /** Without any, a message has a button for it. */
  readonly retryOldNews = (): Disposer =>
    retryWhileFailing(this.request, () => this.hasItems && this.request.fetch());

  readonly onCardPress = (article: NewsItem): void => {
    const { analyticsStore, appNavigationStore, cacheNewsStore } = this.dependencies;
    // Undefined when the article comes from the kept record and no fetch has succeeded since the
    // start; mlInstanceId and custom_key_1 are then empty strings.
    const ranking = cacheNewsStore.data?.mlInstanceId;
    appNavigationStore.navigateToNewsArticle({
      article,
      from: 'News',
      mlInstanceId: ranking?.uuids?.[0] ?? '',
    });
    analyticsStore.track('Article Clicked', {
      screen_id: 'Home',
      article_id: article.id,
      type: 'Click',
      location: 'Home - News',
      topics: article.tags,
      custom_key_1: ranking ? JSON.stringify(ranking) : '',
      journey: 'Home - News - News Article Modal',
      is_ai_powered: false,
    });
  };

  private get request(): CacheNewsStore['request'] {
    return this.dependencies.cacheNewsStore.request;
  }

  private get hasItems(): boolean {
    return this.newsItems.length > 0;
  }
}
