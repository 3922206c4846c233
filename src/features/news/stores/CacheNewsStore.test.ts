/*
 * Runs CacheNewsStore and NewsViewModel together on a scripted fetchNews and an MmkvStorage, and
 * checks what a screen would show. createPhone makes the storage once; each start builds a new
 * store and view model on it, which plays a restart of the app. describe turns the state of the
 * view model into one short string, so that a case can compare it at once.
 */
import { observable, reaction, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import type { News, NewsItem } from '#/network/bff/bffReplies';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { NewsViewModel } from '../view-models/NewsViewModel';
import { CacheNewsStore } from './CacheNewsStore';

/**
 * The index becomes the time in milliseconds, so a later id is newer: 'old', 'new' is shown as
 * 'new old'.
 */
const createNews = (...ids: string[]): News => ({
  mlInstanceId: { uuids: ['ranking', 'other'] },
  newsItems: ids.map(
    (id, index) => ({ id, title: id, publishedAt: new Date(index).toISOString() }) as NewsItem,
  ),
  trendingTags: [],
});

/** A phone on which the app starts, and starts again. */
const createPhone = () => {
  const storage = new MmkvStorage<NewsItem[]>({ instance: openKeyValueStore('device'), key: 'cache-news' });
  // The phones of all cases use the same key, so what an earlier case has kept is removed first.
  storage.setSync(undefined);
  const fetchNews = vi.fn<(query: { symbols: string[] }) => Promise<News>>();
  const start = async (symbolsNames = ['EURUSD']) => {
    const symbolListStore = observable({
      symbolsNames,
      initializer: { isInited: false },
      // A getter in observable becomes a computed value, so the wait in fetchNews notices when
      // symbolsNames is replaced.
      get isEmpty() {
        return this.symbolsNames.length === 0;
      },
    });
    const cacheNewsStore = new CacheNewsStore({
      storage,
      newsService: { fetchNews },
      authStore: { isAuthorized: false },
      symbolListStore: symbolListStore as never,
    });
    // The kept news is read here, so a case that goes on to fail a fetch can fall back on it.
    await cacheNewsStore.initializer.start();
    const appNavigationStore = { navigateToNewsArticle: vi.fn() };
    const analyticsStore = { track: vi.fn() };
    const home = new NewsViewModel({ cacheNewsStore, appNavigationStore, analyticsStore });
    return { cacheNewsStore, symbolListStore, home, appNavigationStore, analyticsStore };
  };
  return { fetchNews, start, storage };
};

/**
 * Names only what holds: 'new old' means two articles and no loading, emptiness or error beside
 * them.
 */
const describe = ({ newsItems, isLoading, isEmpty, error }: NewsViewModel) =>
  [
    newsItems.map(({ id }) => id).join(' '),
    isLoading && 'loading',
    isEmpty && 'empty',
    error !== undefined && 'failed',
  ]
    .filter(Boolean)
    .join(', ');

it('shows the kept news after a failure, also after a restart and while it tries again', async () => {
  const { fetchNews, start } = createPhone();
  fetchNews.mockResolvedValueOnce(createNews('old', 'new'));
  const first = await start();
  await first.cacheNewsStore.request.fetch();
  expect(describe(first.home)).toBe('new old');

  const { cacheNewsStore, home } = await start();
  fetchNews.mockRejectedValueOnce(new Error('Offline'));
  const attempt = cacheNewsStore.request.fetch();
  // The record has been read but is not shown yet: nothing has failed since this start, so items
  // looks at the request, which has no value.
  expect(describe(home)).toBe('loading');
  await attempt.catch(() => {});
  expect(describe(home)).toBe('new old');

  fetchNews.mockResolvedValueOnce(createNews('newest'));
  const next = cacheNewsStore.request.fetch(undefined, { isRefresh: true });
  // The failure before it still counts while the refresh runs, so the kept news stays until the
  // new answer is there.
  expect(describe(home)).toBe('new old');
  await next;
  expect(describe(home)).toBe('newest');
});

it('shows what is left of a damaged record', async () => {
  const { fetchNews, start, storage } = createPhone();
  fetchNews.mockRejectedValue(new Error('Offline'));
  // The first record is a list with a null in it, of which the article survives. The second is no
  // list at all, so nothing is left and the failure shows.
  for (const [record, shown] of [
    [[null, ...createNews('a').newsItems], 'a'],
    [{ newsItems: [] }, 'failed'],
  ] as const) {
    storage.setSync(record as never);
    const { cacheNewsStore, home } = await start();
    await cacheNewsStore.request.fetch().catch(() => {});
    expect(describe(home)).toBe(shown);
  }
});

it('says that there are no news only when that is the answer', async () => {
  const { fetchNews, start } = createPhone();
  const { cacheNewsStore, home } = await start();
  fetchNews.mockRejectedValueOnce(new Error('Offline'));
  await cacheNewsStore.request.fetch().catch(() => {});
  expect(describe(home)).toBe('failed');
  fetchNews.mockResolvedValueOnce(createNews());
  home.onReload();
  expect(describe(home)).toBe('loading');
  // Since onReload returns no promise, this call is here to be awaited. It joins the request
  // already under way, as just one answer is scripted.
  await cacheNewsStore.request.fetch();
  expect(describe(home)).toBe('empty');
});

it('asks nothing until a screen shows the news, and then once the instruments are known', async () => {
  const { fetchNews, start } = createPhone();
  fetchNews.mockResolvedValue(createNews('a'));
  const { home, symbolListStore } = await start([]);
  await Promise.resolve();
  // Observing newsItems plays the part of a screen, which is what lets the request start.
  const close = reaction(
    () => home.newsItems,
    () => {},
  );
  await Promise.resolve();
  // There are no instruments and isInited is false, so the wait in fetchNews holds the call back.
  expect(fetchNews).not.toHaveBeenCalled();
  runInAction(() => {
    symbolListStore.symbolsNames = ['EURUSD'];
  });
  await vi.waitFor(() => expect(describe(home)).toBe('a'));
  expect(fetchNews.mock.calls).toEqual([[{ symbols: ['EURUSD'], isAuthorized: false }]]);
  close();
});

/**
 * What is on the device at the start, ['a'] unless given, and what happens between the failure and
 * the next minute.
 */
type Failure = { kept?: string[]; next?: 'left' | 'asked again' };

// After the reason and the set-up come what is shown a minute later and how often fetchNews was
// called, the failed call included.
it.each<[string, Failure, string, number]>([
  ['nobody sees them any more', { next: 'left' }, 'a', 1],
  ['they are being read', { next: 'asked again' }, 'a', 2],
  ['there are none, but a message', { kept: [] }, 'failed', 1],
  ['they are on show', {}, 'b', 2],
])(
  'reads old news again by itself after a failure, or not: %s',
  async (_, { kept = ['a'], next }, shown, calls) => {
    const { fetchNews, start, storage } = createPhone();
    storage.setSync(createNews(...kept).newsItems);
    const { cacheNewsStore, home } = await start();
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const leave = home.retryOldNews();
    // In the case 'left' this is the second call of leave, so the disposer must bear being run
    // twice.
    onTestFinished(leave);
    fetchNews.mockRejectedValueOnce(new Error('Offline'));
    await cacheNewsStore.request.fetch().catch(() => {});
    if (next === 'left') leave();
    if (next === 'asked again') {
      // A promise that never settles keeps the request loading, so the retry must stay out: two
      // calls, the failed one and this.
      fetchNews.mockReturnValueOnce(new Promise(() => {}));
      home.onReload();
    }
    fetchNews.mockResolvedValue(createNews('b'));
    // A minute of fake time is long enough for a retry to have run, as the case 'they are on show'
    // proves.
    await vi.advanceTimersByTimeAsync(60_000);
    expect([describe(home), fetchNews.mock.calls.length]).toEqual([shown, calls]);
  },
);

it('opens an article with the ranking that it comes from', async () => {
  const { fetchNews, start } = createPhone();
  fetchNews.mockResolvedValueOnce(createNews('a'));
  const { cacheNewsStore, home, appNavigationStore, analyticsStore } = await start();
  await cacheNewsStore.request.fetch();
  const article = home.newsItems[0]!;
  home.onCardPress(article);
  expect(appNavigationStore.navigateToNewsArticle).toHaveBeenCalledWith({
    article,
    from: 'News',
    mlInstanceId: 'ranking',
  });
  // Analytics gets the whole ranking as JSON, the article screen only its first uuid.
  expect(analyticsStore.track.mock.calls[0]![1]).toMatchObject({
    custom_key_1: '{"uuids":["ranking","other"]}',
  });
});
