/*
 * Holds the state behind the article screen and sends its requests and analytics events. Once the
 * initializer is started, reactions to the list of instruments ask for the text and for similar
 * news, and ask again when the names change. Getters derive what the screen shows from the two
 * replies, the params of the route and the shared stores. The handlers are arrow functions in
 * fields, so components can pass them on as they are.
 */
import { compareShallow, computed, makeObservable, observableRef, reaction } from 'mobx';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { MobileSymbolTreeStore } from '#/features/instruments/stores/MobileSymbolTreeStore';
import type { RelevantSymbolsStore } from '#/features/instruments/stores/RelevantSymbolsStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import {
  getSymbolTagsMap,
  sortNewsSymbolsByRelevance,
  type TaggedSymbol,
} from '#/features/news/logic/newsSymbols';
import { readNews } from '#/features/news/logic/readNews';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { RouteParams } from '#/navigation/routeParams';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { NewsItem, SimilarNews } from '#/network/bff/bffReplies';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { warnOfFailure } from '#/state/warnOfFailure';

/**
 * Pick narrows the stores to the members used here, which is also all that a test has to imitate.
 */
type Dependencies = {
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToModal' | 'navigateToNewsArticle'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly networkStore: {
    readonly bffHttpClient: Pick<BffHttpClient, 'getNewsArticle' | 'getSimilarNews'>;
  };
  readonly mobileSymbolTreeStore: Pick<MobileSymbolTreeStore, 'findCategoryBySymbol'>;
  readonly portfolioStore: Pick<PortfolioStore, 'positions'>;
  readonly relevantSymbolsStore: Pick<RelevantSymbolsStore, 'relevantSymbols'>;
  readonly symbolListStore: Pick<
    SymbolListStore,
    'get' | 'initializer' | 'isEmpty' | 'request' | 'symbolsNames'
  >;
};

/**
 * It is reported in the events as screen and location, so a change of wording also changes the
 * recorded data.
 */
export const ARTICLE_SCREEN = 'News Article Modal';

export const NEWS_JOURNEY = 'Discover - News tab - News';

const SIMILAR_COUNT = 3;

/** Whether an instrument is the one of that name or a variant of it, such as "US500.FW" or "EURUSD_SB". */
const isVariantOf = (name: string, original: string): boolean =>
  name.startsWith(original) && !/^[a-z\d]/i.test(name.slice(original.length));

/** One article of the news: its text, the instruments that it mentions and what is like it. */
export class NewsArticleViewModel {
  private readonly stores: Dependencies;
  private readonly params: RouteParams['NewsArticle'];

  /**
   * The fields below are initialised before this body runs, when stores and params are not yet
   * set. Their callbacks may therefore read this.stores only once they are called, never while the
   * fields are being built.
   */
  constructor(stores: Dependencies, params: RouteParams['NewsArticle']) {
    this.stores = stores;
    this.params = params;
    // The type argument is what lets private getters be listed. Shallow comparison keeps the
    // earlier array when a new one has the same elements, so observers are not run again for
    // nothing. The getters left out, such as html, are still tracked through the observables that
    // they read.
    makeObservable<this, 'heldNames' | 'heldSymbols'>(this, {
      heldNames: computed({ equals: compareShallow }),
      heldSymbols: computed,
      mentionedSymbols: computed({ equals: compareShallow }),
      similarNews: computed,
      similarTags: computed,
    });
  }

  readonly textRequest = new RequestStore(() => this.fetchText(), {
    onError: warnOfFailure('[NewsArticleViewModel] Error fetching article:'),
  });

  /**
   * The reply is replaced as a whole and never changed inside, so watching the reference is enough
   * and its contents stay plain objects.
   */
  readonly similarRequest = new RequestStore(() => this.fetchSimilar(), {
    onError: warnOfFailure('[NewsArticleViewModel] Error fetching similar news:'),
    makeAutoObservable: { value: observableRef },
  });

  /** The service chooses and writes for the instruments that the reader has. */
  readonly initializer = new InitializerStore(
    () => {
      const { symbolListStore } = this.stores;
      // Pairs a reaction with the cancel of its request, so that cleaning up ends both. Only
      // undefined holds a request back: an empty array is truthy and does send one. The shallow
      // comparison ignores a new array with the same names, and fireImmediately sends the first
      // request without waiting for a change.
      const follow = (getNames: () => readonly string[] | undefined, request: RequestStore<unknown>) => [
        reaction(getNames, (names) => names && request.fetch(undefined, { isRefresh: true }), {
          name: '[NewsArticleViewModel] follow the instruments',
          equals: compareShallow,
          fireImmediately: true,
        }),
        request.cancel,
      ];
      // The text is asked for at once, even before any instrument is known, and again when the
      // names arrive. Similar news waits for isInited. Only the similar news is retried by itself;
      // for the text the reader has a button.
      return [
        follow(() => symbolListStore.symbolsNames, this.textRequest),
        follow(
          () => (symbolListStore.initializer.isInited ? symbolListStore.symbolsNames : undefined),
          this.similarRequest,
        ),
        retryWhileFailing(this.similarRequest, () => this.similarRequest.fetch()),
      ];
    },
    { name: 'NewsArticleViewModel' },
  );

  get article(): NewsItem {
    return this.params.article;
  }

  /** Absent until it has come. */
  get html(): string | undefined {
    return this.textRequest.value;
  }

  /** What has come stays, also when a later request fails. */
  get hasTextError(): boolean {
    // Before the first answer both value and error are undefined, which means loading and not
    // failure.
    return this.html === undefined && this.textRequest.error !== undefined;
  }

  /** In the order of their interest to the user. */
  get mentionedSymbols(): ProtoOrvoSymbol[] {
    // The filter runs over the listed names and not over those in the article, so one symbol can
    // bring several instruments: "US30" finds both US30 and US30.FW. flatMap with an empty array
    // drops a name for which the store has no instrument.
    const { relevantSymbolsStore, symbolListStore } = this.stores;
    const { symbols } = this.article;
    const names = symbolListStore.symbolsNames.filter((name) =>
      symbols.some((tag) => isVariantOf(name, tag)),
    );
    return sortNewsSymbolsByRelevance(names, this.heldSymbols, relevantSymbolsStore.relevantSymbols).flatMap(
      (name) => symbolListStore.get(name) ?? [],
    );
  }

  /**
   * All three conditions are needed. A reload of a list that already has names brings no
   * placeholders back, and an article without symbols never shows them.
   */
  get isWaitingForSymbols(): boolean {
    const { symbolListStore } = this.stores;
    return symbolListStore.isEmpty && symbolListStore.request.isLoading && this.article.symbols.length > 0;
  }

  /**
   * Before the first answer readNews receives undefined and still has to give a list, since
   * SimilarNewsList reads its length.
   */
  get similarNews(): readonly NewsItem[] {
    return readNews(this.similarRequest.value?.newsItems);
  }

  get similarTags(): ReadonlyMap<string, readonly TaggedSymbol[]> {
    const { relevantSymbolsStore, symbolListStore } = this.stores;
    return getSymbolTagsMap(this.similarNews, {
      held: this.heldSymbols,
      relevantSymbols: relevantSymbolsStore.relevantSymbols,
      isListed: (name) => symbolListStore.get(name) !== undefined,
    });
  }

  /**
   * The reported error text is the translated message that ArticleHtml shows, so it differs from
   * language to language.
   */
  readonly onRetry = (): void => {
    this.textRequest.fetch();
    const { analyticsStore, localeStore } = this.stores;
    analyticsStore.track('Error Viewed', {
      screen_id: ARTICLE_SCREEN,
      type: 'Screen',
      error_text: localeStore.strings.discoverScreen.news.articleModal.errorArticleView.message,
      location: ARTICLE_SCREEN,
    });
  };

  readonly onDisclaimerPress = (): void =>
    this.stores.appNavigationStore.navigateToModal({ screen: 'ArticleDisclaimerModal' });

  /**
   * The id belongs to the reply that listed the article, not to the article now open, and the
   * navigation and the event carry the same string. An object { uuids: ['s'] } becomes
   * '{"uuids":["s"]}', while without a reply JSON.stringify gives undefined and the id stays
   * absent.
   */
  readonly onSimilarPress = (article: NewsItem): void => {
    const mlInstanceId = JSON.stringify(this.similarRequest.value?.mlInstanceId);
    this.stores.appNavigationStore.navigateToNewsArticle({ article, from: 'NewsArticle', mlInstanceId });
    this.stores.analyticsStore.track('Article Clicked', {
      screen_id: ARTICLE_SCREEN,
      article_id: article.id,
      type: 'Click',
      location: ARTICLE_SCREEN,
      topics: article.tags,
      custom_key_1: mlInstanceId,
      journey: `${ARTICLE_SCREEN} - Similar News`,
    });
  };

  /**
   * The journey depends on the origin: "Instrument - News" gives "Instrument - News - News Article
   * Modal", and every other origin, a similar article included, gives NEWS_JOURNEY.
   */
  readonly trackArticleViewed = (): void => {
    const { article, from, mlInstanceId } = this.params;
    this.stores.analyticsStore.track('Article Viewed', {
      screen_id: ARTICLE_SCREEN,
      article_id: article.id,
      location: ARTICLE_SCREEN,
      custom_key_1: mlInstanceId,
      topics: article.tags,
      journey: from === 'Instrument - News' ? `${from} - ${ARTICLE_SCREEN}` : NEWS_JOURNEY,
      is_ai_powered: false,
    });
  };

  /**
   * custom_key_1 repeats the id with which the article was opened, and custom_key_2 names the
   * article, which ties the press to both.
   */
  readonly trackSymbolPress = ({ name }: ProtoOrvoSymbol): void => {
    this.stores.analyticsStore.track('Instrument Clicked', {
      instrument_name: name,
      screen_id: ARTICLE_SCREEN,
      type: 'Click',
      symbol_types: this.stores.mobileSymbolTreeStore.findCategoryBySymbol(name) ?? '',
      location: ARTICLE_SCREEN,
      custom_key_1: this.params.mlInstanceId,
      custom_key_2: this.article.id,
      is_ai_powered: false,
    });
  };

  /** The profits of the positions change all the time, their instruments hardly ever. */
  private get heldNames(): string[] {
    // The Set drops repeated instruments and the sort removes the order of the positions, so equal
    // holdings give equal arrays: US500, EURUSD, US500 becomes EURUSD, US500. The spread makes a
    // new array, so sorting does not touch the store.
    return [...new Set(this.stores.portfolioStore.positions.map(({ symbol }) => symbol))].sort();
  }

  /**
   * Built from heldNames and not from the positions, because a new Set counts as a change whatever
   * it holds. This way one is made only when the names differ.
   */
  private get heldSymbols(): ReadonlySet<string> {
    return new Set(this.heldNames);
  }

  private async fetchText(): Promise<string> {
    const { networkStore, symbolListStore } = this.stores;
    const { article } = (await networkStore.bffHttpClient.getNewsArticle({
      articleId: this.article.id,
      symbolNames: symbolListStore.symbolsNames,
    })) as { article?: { html?: unknown } };
    // Returning undefined would look like an answer still to come and leave the loading view
    // standing. Throwing turns such a reply into an error, and the reader can try again.
    if (typeof article?.html !== 'string') throw new Error('The reply has no text');
    return article.html;
  }

  /**
   * The names are read at the moment of the call, so a retry sends the current list and not the
   * one that failed.
   */
  private fetchSimilar(): Promise<SimilarNews> {
    return this.stores.networkStore.bffHttpClient.getSimilarNews({
      articleId: this.article.id,
      count: SIMILAR_COUNT,
      symbolNames: this.stores.symbolListStore.symbolsNames,
    });
  }
}
