/*
 * Runs the view model of an article against hand-made stores whose requests stay open until a test
 * answers them. A test opens the model, changes the instruments or settles a request, lets the
 * promises run and then reads the getters. Since no request is answered by itself, late answers,
 * failures and retries can be played out in a chosen order.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import type { NewsItem, SimilarNews } from '#/network/bff/bffReplies';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { NewsArticleViewModel } from './NewsArticleViewModel';

const article: NewsItem = {
  id: 'a1',
  title: 'Dollar firms',
  publishedAt: '2026-03-04T08:15:00Z',
  symbols: ['EURUSD', 'US30', 'US500', 'V', ''],
  tags: ['Forex'],
  author: { name: 'News desk' },
};

/** Opens the article. The requests wait for the test, the oldest first. */
const open = async ({ names = ['EURUSD'], isInited = true } = {}) => {
  const texts: ReturnType<typeof createDeferred<unknown>>[] = [];
  const similar: ReturnType<typeof createDeferred<SimilarNews>>[] = [];
  // It has to be observable, because the model follows it with reactions; changes to a plain
  // object would never send a second request. The getter isEmpty becomes a computed value and
  // follows symbolsNames.
  const symbolListStore = observable({
    symbolsNames: names,
    initializer: { isInited },
    request: { isLoading: false },
    get isEmpty() {
      return this.symbolsNames.length === 0;
    },
    get: (name: string) => ({ name }) as ProtoOrvoSymbol,
  });
  const stores = {
    analyticsStore: { track: vi.fn() },
    appNavigationStore: { navigateToModal: vi.fn(), navigateToNewsArticle: vi.fn() },
    localeStore: {
      strings: { discoverScreen: { news: { articleModal: { errorArticleView: { message: 'No' } } } } },
    },
    mobileSymbolTreeStore: { findCategoryBySymbol: () => 'Forex' },
    networkStore: {
      bffHttpClient: {
        // push returns the new length, so one less is the index of the answer just added: the
        // first call gives 1 - 1 = 0 and returns the promise of texts[0].
        getNewsArticle: () => texts[texts.push(createDeferred<unknown>()) - 1]!.promise,
        getSimilarNews: () => similar[similar.push(createDeferred<SimilarNews>()) - 1]!.promise,
      },
    },
    portfolioStore: observable({ positions: [{ symbol: 'US500' }] }),
    relevantSymbolsStore: { relevantSymbols: ['US30'] },
    symbolListStore,
  };
  const model = new NewsArticleViewModel(stores as never, { article, from: 'News', mlInstanceId: 'm' });
  // The reactions fire as they are set up. When open returns, the text has been asked for once,
  // and the similar news only if isInited was true.
  await model.initializer.start();
  // Registered here, the cleanup also runs for a test that fails halfway.
  onTestFinished(model.initializer.clear);
  // One action changes both properties, so each reaction sees the names and isInited together and
  // runs at most once for a call.
  const setNames = (symbolsNames: string[]) =>
    runInAction(() => Object.assign(symbolListStore, { symbolsNames, initializer: { isInited: true } }));
  return { model, stores, texts, similar, setNames };
};

/**
 * A timer fires after the promise callbacks already queued, so the model has taken in an answer by
 * then. Under fake timers this would never resolve.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

it('shows the text that was asked for last, in whatever order the answers come', async () => {
  const { model, texts, setNames } = await open({ names: [], isInited: false });
  setNames(['EURUSD']);
  // One request went out at the start with no names, the other when EURUSD came. Both are still
  // open and are now answered in reverse.
  expect(texts).toHaveLength(2);
  texts[1]!.resolve({ article: { html: 'new' } });
  await settle();
  texts[0]!.resolve({ article: { html: 'old' } });
  await settle();
  expect(model.html).toBe('new');
});

it('leaves a good text alone when a later request fails', async () => {
  const { model, texts, setNames } = await open();
  texts[0]!.resolve({ article: { html: 'good' } });
  await settle();
  setNames(['EURUSD', 'GBPUSD']);
  texts[1]!.reject(new Error('Offline'));
  await settle();
  // hasTextError asks for missing text as well as an error, so the text from the first request
  // keeps it false.
  expect([model.html, model.hasTextError]).toEqual(['good', false]);
});

// The three cases end alike because fetchText throws unless the reply holds a string as its text.
it.each([
  ['fails', (text: ReturnType<typeof createDeferred<unknown>>) => text.reject(new Error('Offline'))],
  ['brings no article', (text: ReturnType<typeof createDeferred<unknown>>) => text.resolve({})],
  ['brings no text', (text: ReturnType<typeof createDeferred<unknown>>) => text.resolve({ article: {} })],
])('offers to try again after a request that %s', async (_, answer) => {
  const { model, texts } = await open();
  answer(texts[0]!);
  await settle();
  expect(model.hasTextError).toBe(true);
  model.onRetry();
  // The error has to go as soon as the retry starts, before any answer, so that the reader sees
  // the loading view again.
  expect(model.hasTextError).toBe(false);
  texts[1]!.resolve({ article: { html: '' } });
  await settle();
  expect([model.html, model.hasTextError]).toEqual(['', false]);
});

it('looks for similar news once the instruments are known, and keeps the latest answer', async () => {
  const { model, similar, stores, setNames } = await open({ names: ['EURUSD'], isInited: false });
  expect(similar).toHaveLength(0);
  // The names are the same as before. What sends the first request is isInited, which turns the
  // followed value from undefined into a list.
  setNames(['EURUSD']);
  setNames(['EURUSD', 'GBPUSD']);
  expect(similar).toHaveLength(2);
  const answer = (id: string) => ({ mlInstanceId: { uuids: ['s'] }, newsItems: [{ ...article, id }] });
  similar[1]!.resolve(answer('new'));
  await settle();
  similar[0]!.resolve(answer('old'));
  await settle();
  expect(model.similarNews.map(({ id }) => id)).toEqual(['new']);
  model.onSimilarPress(model.similarNews[0]!);
  expect(stores.appNavigationStore.navigateToNewsArticle).toHaveBeenCalledWith({
    article: model.similarNews[0],
    from: 'NewsArticle',
    mlInstanceId: '{"uuids":["s"]}',
  });
});

it('looks for similar news again by itself after a failure', async () => {
  const { model, similar } = await open();
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  similar[0]!.reject(new Error('Offline'));
  // One second is enough for the retry to go out; until then there is no similar[1] to answer.
  await vi.advanceTimersByTimeAsync(1000);
  similar[1]!.resolve({ mlInstanceId: { uuids: [] }, newsItems: [article] });
  // Moving the clock by 0 lets the promise callbacks run, as settle does with real timers.
  await vi.advanceTimersByTimeAsync(0);
  expect(model.similarNews).toHaveLength(1);
});

it('offers the instruments that the article mentions and their variants, but none whose name only begins alike', async () => {
  const { model } = await open({ names: ['AUDUSD', 'EURUSD_SB', 'US30', 'US30.FW', 'US500', 'VIX'] });
  // US500 leads because a position is held in it, and US30 follows as a relevant instrument.
  // EURUSD_SB and US30.FW keep the order of the list. AUDUSD matches no symbol of the article, and
  // VIX begins with V but goes on with a letter.
  expect(model.mentionedSymbols.map(({ name }) => name)).toEqual(['US500', 'US30', 'EURUSD_SB', 'US30.FW']);
});
