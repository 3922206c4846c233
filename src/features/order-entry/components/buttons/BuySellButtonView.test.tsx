/*
 * Renders the pair of trade buttons and checks where taps go, when the pair is covered, what it
 * shows while an order is placed, and what a price tick redraws. A shared helper renders the pair
 * with spies for its four handlers and reports which of them a tap has reached. Focus comes from a
 * mocked navigation hook that reads a plain object, so a change to it shows only after a rerender.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, onTestFinished, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { BuySellButtonView } from './BuySellButtonView';
import { buySellTestIds as testIds } from './buySellTestIds';

const navigation = { isFocused: true };
vi.mock('@react-navigation/native', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  useIsFocused: () => navigation.isFocused,
}));

// The root store holds nothing but a locale store, which has to be registered before the first
// render.
registerRootStoreFactory(() => ({ foregroundStore: { localeStore: new LocaleStore() } }) as never);
afterEach(cleanup);

type Props = ComponentProps<typeof BuySellButtonView>;

const renderPair = (props: Props) => {
  const handlers = {
    onSellPress: vi.fn(),
    onBuyPress: vi.fn(),
    onDisabledSellPress: vi.fn(),
    onDisabledBuyPress: vi.fn(),
  };
  // Builds a new element on each call, because React may skip the render when it is handed the
  // same one again. The test's own props come last and override the defaults.
  const draw = () => (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <BuySellButtonView bidPrice="1.0850" askPrice="1.0852" spread="2.0" {...handlers} {...props} />
    </SafeAreaInsetsContext>
  );
  const { rerender } = render(draw());
  /** A tap lands on whatever lies uppermost: on a blocked button that is the layer over it. */
  const tap = (side: 'sell' | 'buy') => {
    const button = screen.getByTestId(testIds[side]);
    // The event is sent straight to the element, so the cover of the first half second does not
    // swallow it here.
    fireEvent.click(button.nextElementSibling ?? button);
    const heard = Object.entries(handlers).filter(([, handler]) => handler.mock.calls.length > 0);
    // Cleared after each tap, so that the next one reports its own handlers alone.
    for (const handler of Object.values(handlers)) handler.mockClear();
    return heard.map(([name]) => name);
  };
  return { tap, rerender: () => rerender(draw()) };
};

const getColor = (side: 'sell' | 'buy') =>
  getComputedStyle(screen.getByTestId(testIds[side])).backgroundColor;

// The two flags of isGrey stand for sell and buy. Looks and behaviour are separate: a busy pair
// keeps its colours but sends taps to the disabled handlers, and a side that only looks disabled
// is grey and still trades.
it.each<[string, Props, { sell: string; buy: string; isGrey: [boolean, boolean]; spread: string }]>([
  ['open', {}, { sell: 'onSellPress', buy: 'onBuyPress', isGrey: [false, false], spread: '2.0' }],
  [
    'disabled',
    { disabled: true },
    { sell: 'onDisabledSellPress', buy: 'onDisabledBuyPress', isGrey: [true, true], spread: '2.0' },
  ],
  [
    'busy',
    { isLoading: true },
    { sell: 'onDisabledSellPress', buy: 'onDisabledBuyPress', isGrey: [false, false], spread: '-' },
  ],
  [
    'with a side that only looks disabled',
    { showBuyAsDisabled: true },
    { sell: 'onSellPress', buy: 'onBuyPress', isGrey: [false, true], spread: '2.0' },
  ],
])('a pair that is %s sends each tap one way', (_, props, expected) => {
  // A disabled pair is drawn first to learn what grey is, which spares the test a fixed colour. It
  // has to be removed again, or the ids would be found twice.
  renderPair({ disabled: true });
  const grey = getColor('buy');
  cleanup();

  const { tap } = renderPair(props);
  expect([tap('sell'), tap('buy')]).toEqual([[expected.sell], [expected.buy]]);
  expect([getColor('sell') === grey, getColor('buy') === grey]).toEqual(expected.isGrey);
  expect(screen.getByTestId(testIds.spread).textContent).toBe(expected.spread);
});

it('is covered until it has been in sight for half a second: a double tap may begin on another screen', () => {
  vi.useFakeTimers();
  // Runs after a failure too, so that neither the fake clock nor the lost focus reaches the next
  // test.
  onTestFinished(() => {
    vi.useRealTimers();
    navigation.isFocused = true;
  });
  const { rerender } = renderPair({});
  const isCovered = () => {
    // The cover is the last child of the view, and it lets touches through once its pointer events
    // are none.
    const uppermost = screen.getByTestId(testIds.view).lastElementChild!;
    return getComputedStyle(uppermost).pointerEvents !== 'none';
  };
  const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms));
  const setFocus = (isFocused: boolean) => {
    navigation.isFocused = isFocused;
    rerender();
  };
  expect(isCovered()).toBe(true);
  wait(500);
  expect(isCovered()).toBe(false);

  setFocus(false);
  wait(5000);
  expect(isCovered()).toBe(true);
  // The half second starts anew when focus returns: 400 ms later the pair is still covered, and at
  // 500 ms it is free. The 5000 ms spent out of focus count for nothing.
  setFocus(true);
  wait(400);
  expect(isCovered()).toBe(true);
  wait(100);
  expect(isCovered()).toBe(false);
});

it('shows on which side an order is being placed', () => {
  renderPair({ isLoading: true, loadingSide: 'buy' });
  expect(screen.getByTestId(`${testIds.spinner}.buy`)).toBeTruthy();
  expect(screen.queryByTestId(`${testIds.spinner}.sell`)).toBeNull();
  expect(screen.queryByTestId(testIds.buyPrice)).toBeNull();
  expect(screen.getByTestId(testIds.sellPrice).textContent).toBe('1.0850');
  // Without its texts the button would have no name.
  expect(screen.getByRole('button', { name: 'Buy' })).toBeTruthy();
});

it('a price that ticks draws its own text and leaves the buttons alone', () => {
  const market = observable({ bid: '1.0850' });
  const readAsk = vi.fn(() => '1.0852');
  renderPair({ bidPrice: () => market.bid, askPrice: readAsk });
  // Drops the reads of the first render, so that any call counted below comes from the tick of the
  // bid. Had the whole pair been drawn again, the ask would have been read too.
  readAsk.mockClear();
  act(() => runInAction(() => (market.bid = '1.0860')));
  expect(screen.getByTestId(testIds.sellPrice).textContent).toBe('1.0860');
  expect(readAsk).not.toHaveBeenCalled();
});
