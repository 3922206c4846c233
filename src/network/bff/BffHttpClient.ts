/*
 * Turns the app's questions to its own back end into HTTP calls, and the replies into the shapes
 * that the app uses. Two clients share one base address, one with an access token and one without,
 * and the intelligence calls pick between them together with the matching `user` or `guest` path.
 * Their replies are fitted to an example where one is given, after which missing lists become
 * empty and some fields are renamed. The remaining calls name their client and path themselves.
 */
import { type Example, fitTo } from '#/state/fitTo';
import {
  createHttpClient,
  type HttpClient,
  type HttpResponse,
  type RequestOptions,
} from '../http/HttpClient';
import { type GetCredentials, withAccessToken } from '../http/withAccessToken';
import type {
  AddressSuggestions,
  EventsCalendarResponse,
  News,
  RankedEventsResponse,
  RankedWatchlist,
  RankedWatchlistReply,
  RelevantSymbolsReply,
  SimilarNews,
  TrendingSymbols,
} from './bffReplies';
import type {
  AddressQuery,
  EventsCalendarQuery,
  HistoricalEventsQuery,
  NewsQuery,
  NotificationSubscription,
  RankedEventsQuery,
  SimilarNewsQuery,
  TrendingQuery,
  WatchlistKind,
  WatchlistQuery,
} from './bffRequests';
import { ADDRESSES, CALENDAR, EVENTS, NEWS, type NewsReply, SYMBOLS, WATCHLIST } from './replyExamples';

/** Whoever is typing an address does not wait for help any longer. */
const ADDRESS_TIMEOUT_MS = 10_000;

/**
 * Narrowed to what is read here, so NetworkStore can pass its own, larger dependencies as they
 * are.
 */
type Dependencies = {
  authStore: { tryToRefreshTokens: GetCredentials };
  userProfileStore: { hasScaUser: boolean };
  endpointStore: { bffHttpAddress: string };
};

type Options = {
  /** Knows the device's user by an id that says nothing about the person. */
  anonymousIdentityProvider: { anonymousId: string | undefined };
  appVersionProvider: { version: string; getBundleId: () => string };
};

type IntelligenceOptions<Data> = RequestOptions & {
  /** Absent: signed in whenever there is a user in the client area. */
  isSignedIn?: boolean;
  /** Whatever does not look like it is left out, and nobody gets to draw it. */
  example?: Example<Data>;
};

/**
 * Used where a reply is handed on unfitted; the type argument is then a claim about the back end,
 * not a check.
 */
const toData = <Data>({ data }: HttpResponse<Data>): Data => data;

/** The back end made for this app: market intelligence, notifications and a few services around them. */
export class BffHttpClient {
  private readonly publicHttpClient: HttpClient;
  private readonly httpClient: HttpClient;
  /**
   * Kept as an object, not as a flag, so that a login or logout shows in the next call.
   */
  private readonly userProfileStore: Dependencies['userProfileStore'];
  private readonly options: Options;

  constructor({ authStore, endpointStore, userProfileStore }: Dependencies, options: Options) {
    // A function, so the address is read from the store when asked for and need not be settled at
    // construction.
    const config = { baseURL: () => endpointStore.bffHttpAddress };
    this.publicHttpClient = createHttpClient(config);
    // The wrapper calls the method on `authStore`, so its `this` is kept, and hands on the options
    // that it is given.
    this.httpClient = withAccessToken(createHttpClient(config), (options) =>
      authStore.tryToRefreshTokens(options),
    );
    this.userProfileStore = userProfileStore;
    this.options = options;
  }

  /**
   * Callers get one remover for both registrations, since either client may carry a call,
   * depending on the user and the question.
   */
  readonly onError = (interceptor: (error: unknown) => void): (() => void) => {
    const removers = [this.publicHttpClient, this.httpClient].map((client) => client.onError(interceptor));
    return () => {
      for (const remove of removers) remove();
    };
  };

  // News

  readonly getNews = async ({ symbolNames, symbolContext, ...query }: NewsQuery): Promise<News> => {
    const { isPersonalized, count = 10, symbolTypes, tags } = query;
    // The route is the user's if there is one and the news is personal, yet `isPersonalized` is
    // sent as asked: a guest who wants personal news gets the guest route with
    // `isPersonalized=true`.
    const { mlInstanceId, newsItems, trendingTags } = await this.postIntelligence<NewsReply>(
      'news',
      { symbolNames, symbolContext: symbolContext.map(({ takerSymbolName }) => takerSymbolName) },
      {
        example: NEWS,
        isSignedIn: this.hasUser && isPersonalized,
        queryParams: {
          count,
          excludeHtml: true,
          isPersonalized,
          symbol_types: symbolTypes?.join(','),
          tags: tags?.join(','),
          allowContent: true,
        },
      },
    );
    return { mlInstanceId: { uuids: mlInstanceId }, newsItems, trendingTags };
  };

  readonly getSimilarNews = async ({
    articleId,
    symbolNames,
    count,
  }: SimilarNewsQuery): Promise<SimilarNews> => {
    const { mlInstanceId, newsItems } = await this.postIntelligence<NewsReply>(
      'similar_news',
      { symbolNames },
      { isSignedIn: false, queryParams: { articleId, count }, example: NEWS },
    );
    return { mlInstanceId: { uuids: mlInstanceId }, newsItems };
  };

  /**
   * Encoding keeps an id within one path segment: `a/b` becomes `a%2Fb` instead of adding a level.
   */
  readonly getNewsArticle = ({ articleId, symbolNames }: { articleId: string; symbolNames: string[] }) =>
    this.postIntelligence<unknown>(
      `article/${encodeURIComponent(articleId)}`,
      { symbolNames },
      { isSignedIn: false, queryParams: { allowContent: true } },
    );

  // Instruments

  readonly getTrendingSymbols = async (query: TrendingQuery): Promise<TrendingSymbols> => {
    const { symbolNames, level, period, rankBy, limit, symbolTypes } = query;
    // The body is the bare list of names, and without `isSignedIn` the route follows the user.
    // Types are joined with a plus here, `Forex+Crypto`, unlike the comma of news and watchlists.
    const { symbols, mlInstanceId } = await this.postIntelligence<RelevantSymbolsReply>(
      'trending',
      symbolNames,
      {
        example: SYMBOLS,
        queryParams: {
          level,
          period,
          rank_by: rankBy,
          num_instruments: limit,
          symbol_types: symbolTypes?.join('+'),
        },
      },
    );
    return {
      symbols: (symbols ?? []).map((takerSymbolName) => ({ takerSymbolName })),
      mlInstanceId: { uuids: mlInstanceId },
    };
  };

  /**
   * Returns `mlInstanceId` as the plain list, not under `uuids` as the trends do, so the two
   * results are not interchangeable.
   */
  readonly getRelevantSymbols = async ({ symbolNames, count }: { symbolNames: string[]; count?: number }) => {
    const { mlInstanceId, symbols } = await this.postIntelligence<RelevantSymbolsReply>(
      'relevant_symbols',
      symbolNames,
      { queryParams: { count }, example: SYMBOLS },
    );
    return { mlInstanceId, symbols: symbols ?? [] };
  };

  readonly getWatchlist = async (
    kind: WatchlistKind,
    { symbolNames, symbolTypes, topK }: WatchlistQuery,
  ): Promise<RankedWatchlist> => {
    // Takes the guest route even for a user. An empty list of types joins to an empty text, which
    // `||` turns into undefined, so that no `symbol_type` is sent.
    const reply = await this.postIntelligence<RankedWatchlistReply>(`watchlist/${kind}`, symbolNames, {
      example: WATCHLIST,
      isSignedIn: false,
      queryParams: { symbol_type: symbolTypes?.join(',') || undefined, top_k: topK },
    });
    return {
      mlInstanceId: { uuids: reply.mlInstanceId },
      results: (reply.results ?? []).map(({ symbol, symbol_type, rank, score, signal }) => ({
        takerSymbolName: symbol,
        rank,
        score,
        symbolType: symbol_type,
        signal,
      })),
      service: reply.service,
      symbolType: reply.symbol_type,
      topK: reply.top_k,
      timestamp: reply.timestamp,
    };
  };

  readonly getMostVolatile = (query: WatchlistQuery) => this.getWatchlist('most_volatile', query);
  readonly getTopGainers = (query: WatchlistQuery) => this.getWatchlist('top_gainers', query);
  readonly getTopLosers = (query: WatchlistQuery) => this.getWatchlist('top_losers', query);
  readonly getMostBought = (query: WatchlistQuery) => this.getWatchlist('most_bought', query);
  readonly getMostSold = (query: WatchlistQuery) => this.getWatchlist('most_sold', query);

  // Economic events

  readonly getRankedEvents = async ({
    symbolNames = [],
    isPersonalized,
    signal,
    ...queryParams
  }: RankedEventsQuery = {}): Promise<RankedEventsResponse> => {
    // Personal for a user unless `isPersonalized` is exactly false. `signal` was taken out of the
    // parameters, because it steers the request and has no place in the address.
    const reply = await this.postIntelligence<Partial<RankedEventsResponse> | undefined>(
      'events/ranked',
      symbolNames,
      { isSignedIn: this.hasUser && isPersonalized !== false, queryParams, signal, example: EVENTS },
    );
    return { recommended_events: reply?.recommended_events ?? [] };
  };

  readonly getEventsCalendar = async ({
    isPersonalized,
    ...queryParams
  }: EventsCalendarQuery): Promise<EventsCalendarResponse> => {
    // The reverse default of the ranked events: a user gets the personal calendar only by asking
    // for it with `isPersonalized: true`.
    const reply = await this.getIntelligence<Partial<EventsCalendarResponse> | undefined>('events/calendar', {
      example: CALENDAR,
      isSignedIn: this.hasUser && isPersonalized === true,
      queryParams,
    });
    return { days: reply?.days ?? [], nextEventDate: reply?.nextEventDate };
  };

  readonly getHistoricalEvents = (queryParams: HistoricalEventsQuery) =>
    this.getIntelligence<unknown>('events/historical', { queryParams });

  // The app and its device

  readonly getMinAppVersion = () =>
    this.publicHttpClient.get<{ minVersionCode: unknown }>('v1/version-update/current').then(toData);

  readonly getGuestIpInfo = () =>
    this.publicHttpClient
      .get<{ countryCode: string }>('v1/geolocation/guest/ip-info', { headers: this.getAppHeaders() })
      .then(toData);

  /** A guest's device is known by its anonymous id alone. */
  readonly subscribeToNotifications = (subscription: NotificationSubscription) => {
    const { push_token, locale, userId, name, email } = subscription;
    const segment_id = this.options.anonymousIdentityProvider.anonymousId ?? '';
    const device = { segment_id, push_token, locale };
    const options = { headers: this.getAppHeaders() };
    type Reply = { deviceRegistered: boolean };
    // The user's route needs id, name and e-mail together; if one is missing, or the id is 0, the
    // device is registered as a guest's and the personal fields stay out of the body.
    if (!this.hasUser || !userId || !name || !email) {
      return this.publicHttpClient
        .post<Reply>('v1/notifications/guest/subscribe', device, options)
        .then(toData);
    }
    const body = { ...device, sca_user: { id: userId, name, email } };
    return this.httpClient.post<Reply>('v1/notifications/user/subscribe', body, options).then(toData);
  };

  /**
   * Goes through the client with the token and drops the reply: callers learn of success by the
   * promise resolving.
   */
  readonly updateNotificationsSettings = async (settings: { locale: string }): Promise<void> => {
    const options = { headers: this.getAppHeaders() };
    await this.httpClient.patch('v1/notifications/user/update_settings', settings, options);
  };

  // Onboarding

  readonly getSumsubToken = () => this.httpClient.get<{ accessToken: string }>('v1/idv/token').then(toData);

  /**
   * A null or missing list gives no suggestions, but a failed request still rejects, as nothing
   * here catches it.
   */
  readonly getAddressAutocomplete = (queryParams: AddressQuery): Promise<AddressSuggestions> =>
    this.httpClient
      .get<unknown>('v1/address-autocomplete', { queryParams, timeout: ADDRESS_TIMEOUT_MS })
      .then(({ data }) => ({ results: fitTo<AddressSuggestions>(ADDRESSES, data)?.results ?? [] }));

  /**
   * The format is handed on as `unknown`, so its reader has to check the shape.
   */
  readonly getAddressFormat = (queryParams: { formatUrl: string }) =>
    this.httpClient
      .get<unknown>('v1/address-autocomplete/format', { queryParams, timeout: ADDRESS_TIMEOUT_MS })
      .then(toData);

  private get hasUser(): boolean {
    return this.userProfileStore.hasScaUser;
  }

  private getAppHeaders(): Record<string, string> {
    const { appVersionProvider } = this.options;
    return { 'x-app-id': appVersionProvider.getBundleId(), 'x-app-version': appVersionProvider.version };
  }

  /**
   * An omitted or undefined `isSignedIn` falls back to `hasUser`, while false forces the guest
   * route: with a user, `trending` gives `v1/intelligence/user/trending`. Client and address are
   * chosen together, so that the token goes with the `user` paths and not with the `guest` ones.
   */
  private getUserOrGuestRequest(path: string, isSignedIn = this.hasUser) {
    return isSignedIn
      ? { client: this.httpClient, address: `v1/intelligence/user/${path}` }
      : { client: this.publicHttpClient, address: `v1/intelligence/guest/${path}` };
  }

  private getIntelligence<Data>(
    path: string,
    { isSignedIn, example, ...options }: IntelligenceOptions<Data>,
  ): Promise<Data> {
    const { client, address } = this.getUserOrGuestRequest(path, isSignedIn);
    // Fitting leaves out what does not match the example, hence the empty lists that callers put
    // in place of missing ones.
    return client.get(address, options).then(({ data }) => fitTo<Data>(example, data) as Data);
  }

  /**
   * The body is a bare array of names for some paths and an object for others, and `object` covers
   * both.
   */
  private postIntelligence<Data>(
    path: string,
    body: object,
    { isSignedIn, example, ...options }: IntelligenceOptions<Data>,
  ): Promise<Data> {
    const { client, address } = this.getUserOrGuestRequest(path, isSignedIn);
    return client.post(address, body, options).then(({ data }) => fitTo<Data>(example, data) as Data);
  }
}
