import { act, cleanup, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import type { ComponentType } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { newsTestIds } from '#/features/news/components/newsTestIds';
import { localeMap } from '#/localisation/localeMap';
import { HomeNewsWidgetComponent } from './HomeNewsWidgetComponent';
import { HomeNewsListComponent } from './legacy/HomeNewsListComponent';

const ARTICLE = {
  id: 'a',
  title: 'Dollar firms',
  publishedAt: new Date().toISOString(),
  symbols: ['XAUUSD', 'EURUSD', 'GONE', 'US500', 'GBPUSD', 'BTCUSD', 'AUDUSD'],
};
const portfolioStore = observable({ positions: [{ symbol: 'US500' }] });
const stores = {
  homeStore: { newsViewModel: { newsItems: [ARTICLE], isEmpty: false } },
  localeStore: { strings: localeMap.en },
  portfolioStore,
  relevantSymbolsStore: { relevantSymbols: ['GBPUSD', 'BTCUSD'] },
  symbolListStore: { get: (name: string) => (name === 'GONE' ? undefined : {}) },
};
vi.mock('#/root/useStores', () => ({ useStores: () => stores }));
afterEach(cleanup);

it.each<[string, ComponentType, string[], string[]]>([
  [
    'the widget names all, by their relevance',
    HomeNewsWidgetComponent,
    ['US500', 'GBPUSD', 'BTCUSD', 'AUDUSD', 'EURUSD', 'XAUUSD'],
    ['BTCUSD', 'US500', 'GBPUSD', 'AUDUSD', 'EURUSD', 'XAUUSD'],
  ],
  [
    'the older list names four, as the article has them',
    HomeNewsListComponent,
    ['US500', 'XAUUSD', 'EURUSD', 'GBPUSD'],
    ['US500', 'BTCUSD', 'XAUUSD', 'EURUSD'],
  ],
])('%s, and those with a position first', (_, Component, before, after) => {
  runInAction(() => portfolioStore.positions.splice(1));
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <Component />
    </SafeAreaInsetsContext>,
  );
  // Nothing has a width here, so the widget hides none.
  const readNames = () =>
    screen.getByTestId(newsTestIds.newsCard.taggedSymbolList).textContent.replace('0+', '');
  expect(readNames()).toBe(before.join(''));
  act(() => runInAction(() => portfolioStore.positions.push({ symbol: 'BTCUSD' })));
  expect(readNames()).toBe(after.join(''));
});

it('the older list says that there are no news', () => {
  stores.homeStore.newsViewModel = { newsItems: [], isEmpty: true };
  render(<HomeNewsListComponent />);
  screen.getByText(localeMap.en.homeScreen.newsWidget.empty.message);
});
