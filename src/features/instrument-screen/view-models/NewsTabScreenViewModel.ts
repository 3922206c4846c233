/*
 * Keeps one instrument's news request and turns it into the articles, the state of the content and
 * the analytics events of the tab. Focus starts the first read, while later focuses go through the
 * reader that refreshes after a break; reload fetches directly, and the retry is tied to the same
 * request. What newsRequest holds as its value decides between content, loading and error.
 * Pressing a card opens the article first and tracks the press afterwards, with the same instance
 * id in both.
 */
import { computed, makeObservable, observableRef } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import { readNews } from '#/features/news/logic/readNews';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { NewsItem } from '#/network/bff/bffReplies';
import type { Disposer } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { refreshAfterBreak } from '#/state/refreshAfterBreak';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { warnOfFailure } from '#/state/warnOfFailure';
import type { ContentState } from '#/ui-kit/components/layout/ContentStateView';

type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToNewsArticle'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly networkStore: { readonly bffHttpClient: Pick<BffHttpClient, 'getNews'> };
  readonly symbolListStore: Pick<SymbolListStore, 'symbolsNames'>;
};

/** The name of the tab in analytics. */
export const NEWS_TAB = 'Instrument - News';

/** The news about one instrument. They are read when the user first asks for them, and again after a break. */
export class NewsTabScreenViewModel {
  private readonly stores: Dependencies;
  readonly symbolName: string;

  constructor(stores: Dependencies, { symbol }: { symbol: string }) {
    this.stores = stores;
    this.symbolName = symbol;
    // The articles are cached while observed. contentState stays a plain getter, yet an observer
    // that reads it is still tracked through the request and the articles.
    makeObservable(this, { articles: computed });
  }

  /**
   * Field initializers run before the constructor's body, so stores and symbolName are not set yet
   * at this point. The callback reads them only when a fetch runs; reading them directly here
   * would fail.
   */
  readonly newsRequest = new RequestStore(
    () =>
      this.stores.networkStore.bffHttpClient.getNews({
        isPersonalized: false,
        symbolNames: this.stores.symbolListStore.symbolsNames,
        symbolContext: [{ takerSymbolName: this.symbolName }],
        symbolTypes: ['All'],
        tags: ['All'],
      }),
    {
      onError: warnOfFailure('[NewsTabScreenViewModel] The news could not be read:'),
      makeAutoObservable: { value: observableRef },
    },
  );

  private readonly readAgain = refreshAfterBreak(() => this.newsRequest.fetch());

  get articles(): readonly NewsItem[] {
    return readNews(this.newsRequest.value?.newsItems);
  }

  get contentState(): ContentState {
    const { error, value } = this.newsRequest;
    // The value is judged before the error, so articles at hand stay visible even if an error is
    // set beside them. A reply without usable articles gives 'empty', and 'loading' also covers
    // the time before the first fetch.
    if (value) return this.articles.length > 0 ? 'success' : 'empty';
    return error === undefined ? 'loading' : 'error';
  }

  /** The tab is in front, or the app that shows it is back. */
  readonly onFocused = (): void => {
    // Without a value there is nothing to keep, so a focus after a failed first read fetches at
    // once and does not wait for a break.
    if (!this.newsRequest.value) this.newsRequest.fetch();
    else this.readAgain();
  };

  /** Without any, a message has a button for it. */
  readonly retryOldNews = (): Disposer =>
    retryWhileFailing(this.newsRequest, () => this.newsRequest.value && this.newsRequest.fetch());

  /**
   * Fetches whether or not there are articles already, and bypasses readAgain, because the user
   * asked for it.
   */
  readonly onReload = (): void => {
    this.newsRequest.fetch();
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Refresh',
      location: NEWS_TAB,
    });
  };

  readonly onErrorView = (): void => {
    this.stores.analyticsStore.track('Error Viewed', {
      type: 'Screen',
      location: NEWS_TAB,
      screen_id: NEWS_TAB,
      error_text: this.stores.localeStore.strings.instrumentScreen.news.errors.reloadNews,
      symbol: this.symbolName,
    });
  };

  readonly onCardPress = (article: NewsItem): void => {
    const { symbolName } = this;
    // Taken from the reply that is held at the moment of the press. A reply without uuids must not
    // stop the article from opening, hence the fallback.
    const mlInstanceId = this.newsRequest.value?.mlInstanceId.uuids?.[0] ?? '';
    this.stores.appNavigationStore.navigateToNewsArticle({
      article,
      mlInstanceId,
      symbolName,
      from: NEWS_TAB,
    });
    this.stores.analyticsStore.track('Article Clicked', {
      screen_id: NEWS_TAB,
      article_id: article.id,
      type: 'Click',
      location: NEWS_TAB,
      topics: article.tags,
      custom_key_1: mlInstanceId,
      journey: `${NEWS_TAB} - News Article Modal`,
      is_ai_powered: false,
    });
  };
}
