/*
 * Tests the row of cards from the outside, through its texts, test ids and drawn paths. Each test
 * calls show, which fills a shared root store with fakes around a real MarketDataStore, renders
 * the list and returns handles to push prices, charts, lists and visibility into it. Cards find
 * their stores through the registered root store, so the stores must be in place before the
 * render. The width of the window is faked too, as it decides which cards exist.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { numericalFormatter } from '#/features/instruments/logic/numericalFormatter';
import { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import { LocaleStore } from '#/localisation/LocaleStore';
import { InSight } from '#/platform/scrolling/inSight';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { buildTestIds } from '#/test-ids/buildTestIds';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { createFakeSymbolDataProvider } from '../../../../../test/doubles/createFakeSymbolDataProvider';
import type { PreviewChartPoint } from '../../logic/charts/PreviewChartPoint';
import { symbolChartsKeys } from './symbolChartsTestIds';
import { TrendingListComponent, type TrendingListComponentProps } from './TrendingListComponent';

// Without the covers and their animation, the paths of a chart can be read as soon as they are
// drawn.
vi.mock('#/platform/animation/Sweeping', () => ({ Sweeping: () => null }));

const NAMES = Array.from({ length: 10 }, (_, index) => `CARD${index}`);
const testIds = buildTestIds('section', symbolChartsKeys);

const [navigate, track, onRefresh] = [vi.fn(), vi.fn(), vi.fn()];
/**
 * The factory is registered once for all tests and keeps handing out this one object, so show
 * replaces its members and not the object.
 */
const foregroundStore = {};
registerRootStoreFactory(() => ({ foregroundStore }) as unknown as RootStore);

const show = (
  list: Partial<TrendingListComponentProps['chartsPreviewViewModel']> = {},
  { isSquare = true, onMorePress }: { isSquare?: boolean; onMorePress?: () => void } = {},
) => {
  // The fake provider gets this set, and the tests read from it which instruments are subscribed
  // at the moment.
  const subscribed = new Set<string>();
  // A last close of 100 makes each point of price one percent, and two digits give texts such as
  // 101.00.
  const symbolListStore = {
    get: (name: string) => createFakeSymbol({ name, digits: 2, closePrice: 100 }),
    getLastClose: () => 100,
    isMarketClosed: () => false,
  };
  const marketDataStore = new MarketDataStore({
    symbolDataProvider: createFakeSymbolDataProvider(subscribed),
    symbolListStore,
    featureFlagsStore: { get: () => undefined },
    numericFormatterStore: { formatNumber: numericalFormatter },
  });
  // Observable, so that a chart set later reaches a card already drawn. It is shallow, so the
  // arrays of points stay plain.
  const chartsBySymbol = observable.map<string, PreviewChartPoint[]>({}, { deep: false });
  // The payload of the flag picks the look, since no look is passed to the list: true gives square
  // cards, false the row ones.
  Object.assign(foregroundStore, {
    marketDataStore,
    symbolListStore,
    chartsPreviewStore: { getChart: (name: string) => chartsBySymbol.get(name) },
    featureFlagsStore: { get: () => ({ payload: isSquare }) },
    localeStore: new LocaleStore(),
    analyticsStore: { track },
    recentlyViewedSymbolsStore: { addRecentlyViewedSymbol: () => {} },
    mobileSymbolTreeStore: { findCategoryBySymbol: () => 'Forex' },
  });
  // Redraws use the list given to show unless another is passed, so setInSight after setList would
  // bring the first list back.
  const draw = (isInSight: boolean, shown = list) => (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <NavigationContext value={{ navigate, addListener: () => () => {} } as never}>
        <InSight value={isInSight}>
          <TrendingListComponent
            testIds={testIds}
            analytics={{ location: 'Discover - Top Traded', screen: 'Discover' }}
            onMorePress={onMorePress}
            chartsPreviewViewModel={{
              key: 'volume',
              getRequestState: 'success',
              hasMore: true,
              visibleSymbols: NAMES,
              onRefresh,
              ...shown,
            }}
          />
        </InSight>
      </NavigationContext>
    </SafeAreaInsetsContext>
  );
  const { container, rerender } = render(draw(true));
  return {
    subscribed,
    read: () => container.textContent,
    // Goes through NAMES, so the result is in the order of NAMES and not in the order on the
    // screen.
    listCards: () => NAMES.filter((name) => screen.queryByText(name)),
    setInSight: (value: boolean) => rerender(draw(value)),
    // The new list is laid over the defaults in draw, not over the list before it: a key left out
    // is 'volume' again.
    setList: (value: typeof list) => rerender(draw(true, value)),
    // Feeds the store directly, so a price gets in even for an instrument that nobody has
    // subscribed.
    tick: (symbol: string, bid: number) =>
      act(() => marketDataStore.onSymbolData({ event: [{ symbol, time: '', bid, ask: bid }] })),
    // The index serves as the date. Called without values, it sets an empty chart, which is not
    // the same as none.
    setChart: (name: string, ...values: number[]) =>
      act(() =>
        runInAction(() =>
          chartsBySymbol.set(
            name,
            values.map((value, date) => ({ date, value })),
          ),
        ),
      ),
  };
};

beforeEach(() => {
  vi.clearAllMocks();
  // As wide as a phone: three cards.
  vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(390);
  // Comes after the width is faked, so that whoever listens for a resize reads 390.
  window.dispatchEvent(new Event('resize'));
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

// The last text ends in the same words twice, because the label of the button follows the message.
it.each([
  ['loading', ''],
  ['empty', 'No symbols found'],
  ['api-error', 'This list is under maintenance. Try again later.'],
  ['error', 'We couldn’t load this list. Try again.Try again'],
] as const)('says what a list is that is %s', (getRequestState, text) => {
  for (const isSquare of [true, false]) {
    expect(show({ getRequestState, visibleSymbols: [] }, { isSquare }).read()).toBe(text);
    // Takes the square look down before the row look is drawn.
    cleanup();
  }
});

it('a list that has failed can be tried again', () => {
  show({ getRequestState: 'error' });
  fireEvent.click(screen.getByRole('button'));
  expect(onRefresh).toHaveBeenCalledOnce();
});

it('leads from its end to the whole list, where there is more and somewhere to go', () => {
  const onMorePress = vi.fn();
  show({}, { onMorePress });
  fireEvent.click(screen.getByTestId(testIds.more));
  expect(onMorePress).toHaveBeenCalledOnce();
  cleanup();
  show({ hasMore: false }, { onMorePress });
  expect(screen.queryByTestId(testIds.more)).toBeNull();
  cleanup();
  // The default list has more, but there is no handler here, and that alone must keep the link
  // away.
  show();
  expect(screen.queryByTestId(testIds.more)).toBeNull();
});

/**
 * The event is fired by hand after the offset is set, so that the row learns of its new position
 * within act.
 */
const scrollTo = (offset: number) =>
  act(() => {
    const row = screen.getByTestId(testIds.list);
    row.scrollLeft = offset;
    fireEvent.scroll(row);
  });

it('has and subscribes only the cards that can be seen and one beside them, where the focus goes next', () => {
  const { subscribed, listCards } = show();
  expect([listCards(), [...subscribed]]).toEqual([NAMES.slice(0, 4), NAMES.slice(0, 4)]);
  // Cards begin 128 apart, 120 and a gap of 8. The left edge at 700 falls in CARD5 and the right
  // edge at 1090 in CARD8; one more on either side makes CARD4 to CARD9.
  scrollTo(700);
  expect([listCards(), [...subscribed]]).toEqual([NAMES.slice(4), NAMES.slice(4)]);
});

it('stays where it is when its list was read again, and begins another one at its first card', async () => {
  const { setList, listCards } = show();
  const getOffset = () => screen.getByTestId(testIds.list).scrollLeft;
  scrollTo(700);
  // Reversed, the places 4 to 9 hold CARD5 down to CARD0, hence the first six names below. Back at
  // the start, the first four places hold CARD9 to CARD6.
  const visibleSymbols = [...NAMES].reverse();
  setList({ visibleSymbols });
  // It would glide.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect([getOffset(), listCards()]).toEqual([700, NAMES.slice(0, 6)]);
  setList({ visibleSymbols, key: 'traders' });
  expect([getOffset(), listCards()]).toEqual([0, NAMES.slice(6)]);
});

it('a new price changes its own figures, and none while its section is out of sight', () => {
  const list = show();
  list.tick('CARD0', 101);
  list.tick('CARD1', 99);
  // CARD2 and CARD3 have had no price, so blanks without text follow their names.
  expect(list.read()).toMatch(/^CARD0101.00\+1.00%CARD199.00-1.00%CARD2CARD3$/);
  list.setInSight(false);
  expect(list.subscribed.size).toBe(0);
  // The store takes this price, but the card out of sight must keep its old text until it is seen
  // again.
  list.tick('CARD0', 105);
  expect(list.read()).toContain('CARD0101.00');
  list.setInSight(true);
  expect(list.read()).toContain('CARD0105.00+5.00%');
});

it('draws a chart once for its points, however the price goes', () => {
  const list = show();
  list.setChart('CARD0', 1, 2);
  // The area under the line has a fill and no stroke, so the selector passes over it and finds the
  // line.
  const getLine = () => screen.getByTestId(`${testIds.card}.CARD0`).querySelector('path[stroke]');
  const line = getLine();
  // The box is 120 by 45 with 8 kept free above and 10 below: the lower value starts at 45 - 10 =
  // 35, the higher ends at 8.
  expect(line?.getAttribute('d')).toBe('M0 35L120 8');
  list.tick('CARD0', 101);
  const color = line?.getAttribute('stroke');
  list.tick('CARD0', 99);
  // Compares the element itself: a line mounted anew would fail here even with the same path.
  expect(getLine()).toBe(line);
  expect(line?.getAttribute('stroke')).not.toBe(color);
});

it('the line of an instrument without a chart takes no side', () => {
  const list = show();
  const getColor = () =>
    screen.getByTestId(`${testIds.card}.CARD0`).querySelector('path[stroke]')?.getAttribute('stroke');
  // An empty chart must not take the colour of the trend, so a rise and a fall have to leave the
  // same one.
  list.setChart('CARD0');
  list.tick('CARD0', 101);
  const color = getColor();
  list.tick('CARD0', 99);
  expect(getColor()).toBe(color);
});

it('a card opens its instrument, and tells where it stands', () => {
  show();
  fireEvent.click(screen.getByText('CARD1'));
  const place = { location: 'Discover - Top Traded', journey: 'Discover - Top Traded - Instrument screen' };
  // Extra properties are let through, but the arrays must be equally long, so a second event would
  // fail the test.
  expect(track.mock.calls).toMatchObject([
    [
      'Instrument Clicked',
      { ...place, instrument_name: 'CARD1', screen_id: 'Discover', is_ai_powered: true },
    ],
  ]);
  // The entry type is the screen's name in lower case, and the category comes from the fake symbol
  // tree.
  const params = { ...place, symbolId: 'CARD1', entryType: 'discover', symbolCategory: 'Forex' };
  expect(navigate.mock.calls).toMatchObject([['InstrumentStack', { params: { screen: 'Chart', params } }]]);
});
