/*
 * Draws both news lists of the home screen over one set of made-up stores, and checks the order of
 * the tags, when old news are retried and what is said when there are none. The stores are shared
 * and changed in place. The sorting cases put the positions back themselves, but the last test
 * leaves the news empty, so a test that needs the article has to come before it.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import type { ComponentType, PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { newsTestIds } from '#/features/news/components/newsTestIds';
import { localeMap } from '#/localisation/localeMap';
import { InSight } from '#/platform/scrolling/inSight';
import { HomeNewsWidgetComponent } from './HomeNewsWidgetComponent';
import { HomeNewsListComponent } from './legacy/HomeNewsListComponent';

/**
 * The symbol list does not know GONE, so six of the seven can become tags.
 */
const ARTICLE = {
  id: 'a',
  title: 'Dollar firms',
  publishedAt: new Date().toISOString(),
  symbols: ['XAUUSD', 'EURUSD', 'GONE', 'US500', 'GBPUSD', 'BTCUSD', 'AUDUSD'],
};
/**
 * Observable, because a position is added after the drawing and the tags have to follow.
 */
const portfolioStore = observable({ positions: [{ symbol: 'US500' }] });
let isRetrying = false;
/**
 * Notes that the retrying runs and returns the way to stop it, so the flag tells which of the two
 * came last.
 */
const retryOldNews = () => {
  isRetrying = true;
  return () => {
    isRetrying = false;
  };
};
/**
 * Error and isLoading are left out and read as undefined, so the components go on to the cards.
 */
const stores = {
  homeStore: { newsViewModel: { newsItems: [ARTICLE], isEmpty: false, retryOldNews } },
  localeStore: { strings: localeMap.en },
  portfolioStore,
  relevantSymbolsStore: { relevantSymbols: ['GBPUSD', 'BTCUSD'] },
  symbolListStore: { get: (name: string) => (name === 'GONE' ? undefined : {}) },
};
// Vitest lifts this call above the imports. The stores are read only when a component is drawn, by
// which time they exist.
vi.mock('#/root/useStores', () => ({ useStores: () => stores }));
afterEach(cleanup);

const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{children}</SafeAreaInsetsContext>
);

// In the widget the held US500 leads, then come the relevant GBPUSD and BTCUSD, then the others by
// the alphabet. The older list keeps the article's order behind the held ones and stops at four,
// so a position in BTCUSD pushes GBPUSD out.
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
  // The case before has added BTCUSD to the same store, so all but the first position are cut off.
  runInAction(() => portfolioStore.positions.splice(1));
  render(<Component />, { wrapper });
  // Nothing has a width here, so the widget hides none.
  const readNames = () =>
    screen.getByTestId(newsTestIds.newsCard.taggedSymbolList).textContent.replace('0+', '');
  expect(readNames()).toBe(before.join(''));
  act(() => runInAction(() => portfolioStore.positions.push({ symbol: 'BTCUSD' })));
  expect(readNames()).toBe(after.join(''));
});

it.each([HomeNewsWidgetComponent, HomeNewsListComponent])(
  'old news are read again only while they are in sight',
  (Component) => {
    const draw = (isInSight: boolean) => (
      <InSight value={isInSight}>
        <Component />
      </InSight>
    );
    const { rerender } = render(draw(true), { wrapper });
    expect(isRetrying).toBe(true);
    // Only the sight changes here. The component stays mounted, so the stop does not come from its
    // removal.
    rerender(draw(false));
    expect(isRetrying).toBe(false);
  },
);

it('the older list says that there are no news', () => {
  stores.homeStore.newsViewModel = { newsItems: [], isEmpty: true, retryOldNews };
  render(<HomeNewsListComponent />);
  screen.getByText(localeMap.en.homeScreen.newsWidget.empty.message);
});
