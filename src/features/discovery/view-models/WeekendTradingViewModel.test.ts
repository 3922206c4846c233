/*
 * Checks what a press tracks and opens, and when the section changes its place. The charts model
 * is a stub with a fixed selection, and the clock is faked. The table covers presses that choose a
 * filter and presses that open a list; the last test moves the time and calls onView.
 */
import { autorun } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import strings from '#/localisation/messages/en.json';
import type { WeekendTradingFilter } from './WeekendTradingChartsViewModel';
import { WeekendTradingViewModel } from './WeekendTradingViewModel';

const track = vi.fn();
const navigateToCategorySymbolsListScreen = vi.fn();
const onSelectFilter = vi.fn();

/**
 * Only Perp CFDs has a watchlist here. The Crypto rows pass without one, because that list is
 * opened by its category.
 */
const createViewModel = (selectedFilter: WeekendTradingFilter = 'Perp CFDs') =>
  new WeekendTradingViewModel(
    {
      analyticsStore: { track },
      appNavigationStore: { navigateToCategorySymbolsListScreen },
      featureFlagsStore: { get: () => ({ payload: true }) },
      localeStore: { strings },
    } as never,
    {
      chartsViewModel: {
        isEnabled: true,
        selectedFilter,
        availableWatchlists: [{ name: 'Perp CFDs', id: '7', symbols: [] }],
        onSelectFilter,
      } as never,
    },
  );

beforeEach(() => {
  // The mocks are shared by the whole module, so calls from one row would count in the next.
  vi.clearAllMocks();
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

/**
 * Returns a function, so that a row can name its press before there is a model.
 */
const press = (filter: WeekendTradingFilter) => (vm: WeekendTradingViewModel) =>
  vm.onPressSelectedFilter(filter);
const pressTitle = (vm: WeekendTradingViewModel) => vm.onPressTitle();
const perpetuals = { kind: 'weekendTrading', watchlistId: '7', filter: 'Perp CFDs' };
const crypto = { kind: 'browseAll', categoryType: 'Crypto' };

it.each([
  ['another chip', 'Perp CFDs', press('Crypto'), 'Crypto filter', undefined],
  ['the chosen chip', 'Perp CFDs', press('Perp CFDs'), 'Perp CFDs', perpetuals],
  ['the title', 'Perp CFDs', pressTitle, 'Perp CFDs', perpetuals],
  ['the title over crypto', 'Crypto', pressTitle, 'Crypto', crypto],
] as const)('a press on %s', (_, selected, act, linkText, source) => {
  act(createViewModel(selected));
  expect(track).toHaveBeenCalledWith('Button Clicked', expect.objectContaining({ link_text: linkText }));
  expect(navigateToCategorySymbolsListScreen.mock.calls.map(([params]) => params.source)).toEqual(
    source ? [source] : [],
  );
  // A press either chooses a filter or opens a list, not both.
  expect(onSelectFilter).toHaveBeenCalledTimes(source ? 0 : 1);
});

it('stands further up once the markets have closed, but never moves under the eyes of people', () => {
  // A Friday, one and a half minutes before 17:00 in New York. The stubbed flag is on, so the New
  // York rule applies.
  vi.setSystemTime('2026-01-09T21:58:30Z');
  const vm = createViewModel();
  const places: string[] = [];
  const stop = autorun(() => places.push(`${vm.isVisibleAfterAllMarkets} ${vm.isVisibleAfterHeatmap}`));
  vi.advanceTimersByTime(5 * 60_000);
  // Five minutes later, at 22:03:30 UTC, the place is still the old one, since the passing of time
  // alone triggers nothing.
  expect(places).toEqual(['false true']);
  vm.onView();
  stop();
  // One new entry, not two: both getters turn on the same observable, which changes once.
  expect(places).toEqual(['false true', 'true false']);
});
