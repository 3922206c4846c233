/*
 * Checks how the news tab loads and refreshes: one request per visit while the news is fresh,
 * another after hours away, retries after a failure, and distinct states for an error and an empty
 * answer. Each test builds a new model around a mocked getNews and scripts its replies in order.
 * Time is moved with fake clocks, so no test really waits.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import type { News } from '#/network/bff/bffReplies';
import { NewsTabScreenViewModel } from './NewsTabScreenViewModel';

/**
 * getNews has no default reply, so each test must queue its answers before it focuses the tab.
 */
const open = () => {
  const getNews = vi.fn<() => Promise<News>>();
  const analyticsStore = { track: vi.fn() };
  const appNavigationStore = { navigateToNewsArticle: vi.fn() };
  const model = new NewsTabScreenViewModel(
    {
      analyticsStore,
      appNavigationStore,
      localeStore: { strings: {} as never },
      networkStore: { bffHttpClient: { getNews } },
      symbolListStore: { symbolsNames: ['EURUSD', 'GBPUSD'] },
    },
    { symbol: 'EURUSD' },
  );
  return { model, getNews, appNavigationStore };
};

/**
 * Only the fields these tests need, hence the cast. Called without ids, it gives a successful
 * reply with no articles.
 */
const reply = (...ids: string[]) =>
  ({
    mlInstanceId: {},
    newsItems: ids.map((id) => ({ id, title: id })),
    trendingTags: [],
  }) as unknown as News;

/**
 * A real timer of zero delay fires after the pending promise callbacks, so a mocked reply has been
 * processed by then. It would hang if setTimeout were faked.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

it('asks once for the news about the instrument, as a guest would', async () => {
  const { model, getNews, appNavigationStore } = open();
  getNews.mockResolvedValue(reply('a'));
  expect([model.contentState, getNews.mock.calls.length]).toEqual(['loading', 0]);
  model.onFocused();
  // The second focus falls while the request is under way, the third after its answer. Neither may
  // cause another call.
  model.onFocused();
  await settle();
  model.onFocused();
  expect(getNews.mock.calls).toEqual([
    [expect.objectContaining({ isPersonalized: false, symbolContext: [{ takerSymbolName: 'EURUSD' }] })],
  ]);
  expect(model.contentState).toBe('success');
  model.onCardPress(model.articles[0]!);
  expect(appNavigationStore.navigateToNewsArticle).toHaveBeenCalledWith({
    article: model.articles[0],
    mlInstanceId: '',
    symbolName: 'EURUSD',
    from: 'Instrument - News',
  });
});

it('asks again after a night, and shows what it has till the answer comes', async () => {
  const { model, getNews } = open();
  getNews.mockResolvedValueOnce(reply('a')).mockResolvedValueOnce(reply('b'));
  model.onFocused();
  await settle();
  // Eight hours are 8 * 3,600,000 = 28,800,000 ms. Only Date is faked, because settle still needs
  // the real setTimeout.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 8 * 3_600_000 });
  onTestFinished(() => void vi.useRealTimers());
  model.onFocused();
  const readIds = () => model.articles.map(({ id }) => id);
  // Read before settle, while the second request is open: the old article must still be there.
  expect(readIds()).toEqual(['a']);
  await settle();
  expect(readIds()).toEqual(['b']);
});

it('tries again when the first attempt after a night fails, while the tab is in front', async () => {
  const { model, getNews } = open();
  getNews.mockResolvedValueOnce(reply('a'));
  model.onFocused();
  await settle();
  // Here all timers are faked, so the retry delay can be stepped through; advanceTimersByTimeAsync
  // takes the place of settle.
  vi.useFakeTimers({ now: Date.now() + 8 * 3_600_000 });
  onTestFinished(() => void vi.useRealTimers());
  getNews.mockRejectedValueOnce(new Error('Offline')).mockResolvedValueOnce(reply('b'));
  // Turns on the retries and returns the function that ends them, as on leaving the tab.
  const leave = model.retryOldNews();
  model.onFocused();
  await vi.advanceTimersByTimeAsync(2000);
  expect(model.articles.map(({ id }) => id)).toEqual(['b']);

  getNews.mockRejectedValueOnce(new Error('Offline'));
  model.onReload();
  await vi.advanceTimersByTimeAsync(0);
  leave();
  await vi.advanceTimersByTimeAsync(60_000);
  // The four are the first load, the failed one, its retry that brought 'b', and the failed
  // reload. A fifth call in the 60 seconds after leave would mean that retries go on out of sight.
  expect(getNews).toHaveBeenCalledTimes(4);
});

it('tells a failure from an empty answer, and tries again on demand and on the next visit', async () => {
  const { model, getNews } = open();
  getNews.mockRejectedValueOnce(new Error('Offline')).mockRejectedValueOnce(new Error('Offline'));
  model.onFocused();
  await settle();
  expect(model.contentState).toBe('error');
  model.onFocused();
  // No settle before this check: after an error, a new visit must show loading at once instead of
  // the old failure.
  expect(model.contentState).toBe('loading');
  await settle();
  getNews.mockResolvedValueOnce(reply());
  model.onReload();
  await settle();
  expect(model.contentState).toBe('empty');
});
