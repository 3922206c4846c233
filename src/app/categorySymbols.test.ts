import { reaction } from 'mobx';
import { expect, it, onTestFinished } from 'vitest';
import type { CategorySymbolsListParams } from '#/features/discovery/logic/CategorySymbolsSource';
import { CategorySymbolsListViewModel } from '#/features/discovery/view-models/category-symbols/CategorySymbolsListViewModel';
import { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import { until } from '../../test/startPortfolio';
import { clearFaults, setFaults, signIn, startStores, withSandbox } from '../../test/startStores';

withSandbox();

const DOWN = { status: 500 };

const open = async (params: CategorySymbolsListParams) => {
  const app = await startStores();
  await signIn(app, 'ann');
  const stores = app.foregroundStore;
  const list = new CategorySymbolsListViewModel(stores, params);
  const states: string[] = [];
  onTestFinished(
    reaction(
      () => list.contentState,
      (state) => states.push(state),
      { fireImmediately: true },
    ),
  );
  stores.initializer.start();
  list.initializer?.start();
  onTestFinished(() => list.initializer?.clear());
  return { list, states };
};

it.each<[string, CategorySymbolsListParams, string]>([
  ['a market', { source: { kind: 'browseAll', categoryType: MobileSymbolCategory.Forex } }, 'Forex'],
  ['the ranking for the user', { source: { kind: 'forYou' } }, 'For you'],
  ['what is traded most', { source: { kind: 'trending' } }, 'Most traded: Volume'],
  ['what is popular in a market', { source: { kind: 'popular' } }, 'Popular in category: Forex'],
  ['a surge of volume', { source: { kind: 'whatsMoving', filter: 'volumeSurge' } }, 'Volume surge'],
  ['what rises', { source: { kind: 'whatsMoving', filter: 'topRiser' } }, 'Top risers'],
  [
    "one of the broker's lists",
    { source: { kind: 'moreCategories', watchlistId: '2', name: 'Tech' } },
    'Tech',
  ],
])(
  '%s says that it loads, that it has failed, and shows its instruments after a retry',
  async (_, params, title) => {
    await setFaults({
      services: { trending: DOWN, relevant_symbols: DOWN, 'watchlist/top_gainers': DOWN },
      calls: { SYMBOL_TREE: { error: 1, times: 100 }, WATCHLIST: { error: 1, times: 100 } },
    });
    const { list, states } = await open(params);
    expect(list.title).toBe(title);
    await until(() => list.contentState === 'error');
    expect(states).toEqual(['loading', 'error']);
    await clearFaults();
    list.list.onRetry();
    await until(() => list.contentState === 'success');
    expect(states).toEqual(['loading', 'error', 'loading', 'success']);
  },
);
