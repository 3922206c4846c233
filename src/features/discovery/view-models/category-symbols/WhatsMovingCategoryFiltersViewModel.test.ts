/*
 * Checks the paging, the choice of market, failures and refreshing of the ranking list. A fake
 * service records each request by its markets and leaves it open until the test answers it, so
 * answers can arrive late, in another order or as errors. The tests compare the visible symbols
 * and states in between, and the requests that were made.
 */
import { autorun, observable, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import { LocaleStore } from '#/localisation/LocaleStore';
import { createDeferred } from '../../../../../test/doubles/createDeferred';
import {
  type WhatsMovingCategoryDependencies,
  WhatsMovingCategoryFiltersViewModel,
} from './WhatsMovingCategoryFiltersViewModel';

/**
 * ('S', 3) gives S0, S1, S2.
 */
const numberNames = (prefix: string, count: number) =>
  Array.from({ length: count }, (_, index) => `${prefix}${index}`);

const { Crypto, Forex, Shares } = MobileSymbolCategory;

/** Top risers, of which Discover knows `known`. Each request is answered by hand. */
const open = (known: string[]) => {
  const world = observable({ known, isCryptoEnabled: true });
  // In the order in which they were made; `markets` is the joined list of types and serves to find
  // a request again.
  const requests: (ReturnType<typeof createDeferred<string[]>> & { markets: string })[] = [];
  const tree = [Forex, Shares, Crypto].map((type) => [type, { type, symbols: [type] }] as const);
  const model = new WhatsMovingCategoryFiltersViewModel(
    {
      aiWatchlistService: {
        // Returns a promise that stays pending until `answer` settles it.
        fetchByFilter: (_: string, { symbolTypes }: { symbolTypes: string[] }) => {
          const request = { ...createDeferred<string[]>(), markets: String(symbolTypes) };
          requests.push(request);
          return request.promise;
        },
      },
      analyticsStore: { track: vi.fn() },
      discoveryStore: { whatsMovingViewModel: { getSymbolsForFilter: () => world.known } },
      localeStore: new LocaleStore(),
      mobileSymbolTreeStore: { appTree: new Map(tree) },
      symbolTreeStore: {
        availableSymbols: new Set(),
        initializer: { isInited: true },
        isEmpty: false,
        get isCryptoEnabled() {
          return world.isCryptoEnabled;
        },
      },
    } as unknown as WhatsMovingCategoryDependencies,
    { whatsMovingFilter: 'topRiser', getScreenId: () => '' },
  );
  // Loads at once if `known` is empty; with names in it, no request is made until a test asks for
  // more.
  model.initializer.start();
  onTestFinished(model.initializer.clear);
  onTestFinished(autorun(() => model.symbols));
  /** The latest request for the markets gets its answer. */
  const answer = async (markets: string, symbols: string[] | Error) => {
    // The latest one, since a retry or refresh asks for the same markets again.
    const request = requests.findLast((each) => each.markets === markets)!;
    if (symbols instanceof Error) request.reject(symbols);
    else request.resolve(symbols);
    await settle();
  };
  return { model, world, answer, readAsked: () => requests.map(({ markets }) => markets) };
};

/**
 * A timer runs after the promise callbacks already waiting, so the model has taken in an answer,
 * or got past its wait for the symbol tree, before the test goes on.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
/**
 * The types joined in the order in which the model asks for them when no single market is chosen.
 */
const ALL = 'FX,Equity,CryptoCurrency';

it('further instruments follow those on screen, each once, page by page', async () => {
  const { model, answer, readAsked } = open(['A', 'B']);
  expect(readAsked()).toEqual([]);
  model.onLoadMore();
  // A second call while the first is under way adds neither a page nor a request.
  model.onLoadMore();
  await settle();
  expect([model.symbols, model.footerState]).toEqual([['A', 'B'], 'loading']);
  await answer(ALL, ['B', 'C', 'A', ...numberNames('S', 30)]);
  // Two names were on screen, so 2 + 20 = 22 are visible: A, B, C and 19 of the S names. B and A
  // in the answer are not repeated.
  expect(model.symbols).toEqual(['A', 'B', 'C', ...numberNames('S', 19)]);
  model.onLoadMore();
  // The limit is now 22 + 20 = 42, but there are 3 + 30 = 33 names. They came with the first
  // answer, so no request follows.
  expect(model.symbols).toHaveLength(33);
  expect(readAsked()).toEqual([ALL]);
});

it('a page that fails keeps the instruments, says so, and waits for the user', async () => {
  const { model, answer, readAsked } = open(['A']);
  model.onLoadMore();
  await settle();
  await answer(ALL, new Error('down'));
  // Ignored, because the footer is in error; the count of requests below stays at one.
  model.onLoadMore();
  await settle();
  expect([model.symbols, model.footerState, readAsked()]).toEqual([['A'], 'error', [ALL]]);
  model.onRetryLoadMore();
  await settle();
  expect(model.footerState).toBe('loading');
  await answer(ALL, ['B']);
  expect([model.symbols, model.footerState]).toEqual([['A', 'B'], 'idle']);
});

it('whoever changes the market while one loads sees only what belongs to the chosen one', async () => {
  const { model, answer, readAsked } = open(['A']);
  model.onLoadMore();
  model.onSelectFilter('FX');
  model.onSelectFilter('Equity');
  await settle();
  await answer('FX', ['EURUSD']);
  await answer(ALL, new Error('down'));
  // The answer for FX and the failure for all markets went to requests of their own, so Equity is
  // still loading and shows neither.
  expect([model.symbols, model.isLoading, model.isError]).toEqual([[], true, false]);
  await answer('Equity', ['AAPL']);
  expect(model.symbols).toEqual(['AAPL']);
  model.onSelectFilter('FX');
  expect(model.symbols).toEqual(['EURUSD']);
  await settle();
  // FX appears once: going back to it shows the answer that was kept.
  expect(readAsked()).toEqual([ALL, 'FX', 'Equity']);
});

it('a market that is gone gives way to all of them', async () => {
  const { model, world, answer } = open(['A']);
  model.onSelectFilter('CryptoCurrency');
  await settle();
  await answer('CryptoCurrency', ['BTCUSD']);
  runInAction(() => Object.assign(world, { isCryptoEnabled: false }));
  // The list of Discover is back, as all markets were not loaded here.
  expect([model.selectedFilter, model.symbols]).toEqual(['All', ['A']]);
  expect(model.filterItems.map(({ name }) => name)).toEqual(['All', 'Forex', 'Shares']);
});

it('after a long break the list is that of now, and shows the older one until then', async () => {
  const { model, answer } = open([]);
  await settle();
  await answer(ALL, ['OLD', 'KEPT']);
  // Moves the clock on by 1,900 seconds, nearly 32 minutes, which is long enough for onView to
  // refresh.
  const later = Date.now() + 1_900_000;
  vi.spyOn(Date, 'now').mockReturnValue(later);
  onTestFinished(() => void vi.restoreAllMocks());
  model.onView();
  await settle();
  expect(model.symbols).toEqual(['OLD', 'KEPT']);
  await answer(ALL, ['NEW', 'KEPT']);
  // A refresh takes the new ranking as it is: OLD goes, and NEW may stand before KEPT.
  expect(model.symbols).toEqual(['NEW', 'KEPT']);
});
