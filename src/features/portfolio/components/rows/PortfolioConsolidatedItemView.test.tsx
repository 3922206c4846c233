import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import type { ComponentProps, PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { numericalFormatter } from '#/features/instruments/logic/numericalFormatter';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { registerRootStoreFactory } from '#/root/getRootStore';
import type { OrderItem, PortfolioItem, PositionItem } from '../../logic/PortfolioItem';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { InstrumentPortfolioCloseAllButtonView } from './InstrumentPortfolioCloseAllButtonView';
import { InstrumentPortfolioItemListView } from './InstrumentPortfolioItemListView';
import { PortfolioConsolidatedItemView } from './PortfolioConsolidatedItemView';

/** Every text and control that is drawn, each time it is. */
const drawn = vi.hoisted(() => [] as unknown[]);
vi.mock('#/platform/text/Text', async (original) => {
  const { Text } = await original<typeof import('#/platform/text/Text')>();
  return {
    Text: (props: ComponentProps<typeof Text>) => {
      drawn.push(props.children);
      return <Text {...props} />;
    },
  };
});
vi.mock('#/platform/controls/Pressable', async (original) => {
  const { Pressable } = await original<typeof import('#/platform/controls/Pressable')>();
  return {
    Pressable: (props: ComponentProps<typeof Pressable>) => {
      drawn.push(props.testID);
      return <Pressable {...props} />;
    },
  };
});

const foregroundStore = {
  localeStore: new LocaleStore(),
  numericFormatterStore: { formatNumber: numericalFormatter },
};
registerRootStoreFactory(() => ({ foregroundStore }) as never);

/** Profits by position or symbol, and market prices by symbol. */
const figures = observable.map<string, string>();
const push = (changes: Record<string, string>) => act(() => runInAction(() => void figures.merge(changes)));

const calls: unknown[][] = [];
const note =
  (name: string) =>
  (...values: unknown[]) =>
    void calls.push([name, ...values]);

const position: PositionItem = {
  positionId: '501',
  side: ProtoOrvoTradeSide.TRADE_SIDE_BUY,
  symbol: 'EURUSD',
  volume: '0.50',
  rawVolume: '0.50',
  price: '1.08500',
  tags: ['Stop loss', 'Take profit'],
  onRowPress: note('open'),
};
const createOrder = (orderId: number, symbol: string): OrderItem => ({
  orderId,
  side: ProtoOrvoTradeSide.TRADE_SIDE_SELL,
  symbol,
  type: 'Limit',
  volume: '0.10',
  price: '101.00',
  tags: [],
  marketPriceType: 'Bid',
  getSymbolMarketPrice: () => figures.get(`${symbol} bid`) ?? '-',
  onRowPress: note('open'),
});
const order = createOrder(7, 'OIL');
const positions = { symbol: 'EURUSD', count: 2, type: 'Position' } as const;
const orders = { symbol: 'OIL', count: 1, type: 'Order' } as const;

type Options = { isNewer?: boolean; isMasked?: boolean; isClosed?: boolean };

const createModel = ({ isNewer = false, isMasked = false, isClosed = false }: Options = {}) => {
  const getProfit = (key: string) => figures.get(key) ?? '-';
  const getState = (key: string) => (getProfit(key).startsWith('+') ? 'positive' : 'negative');
  return {
    isPortfolioWidgetEnabled: isNewer,
    isMarketClosed: () => isClosed,
    getMarketStatus: () => 'market-fresh',
    portfolio: {
      isMasked,
      figures: {
        getPositionProfitStr: getProfit,
        getPositionProfitState: getState,
        getSymbolProfitStr: getProfit,
        getSymbolProfitState: getState,
      },
    },
    onClosePositionPress: note('close'),
    onCancelOrderPress: note('cancel'),
    onConsolidatedPositionPress: note('open positions'),
    onConsolidatedOrderPress: note('open orders'),
    onCloseGroupPositionPress: note('close all'),
    onCancelGroupOrderPress: note('cancel all'),
  } as unknown as TradesViewModel;
};

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const surroundings = {
  wrapper: ({ children }: PropsWithChildren) => (
    <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
  ),
};

const show = (items: PortfolioItem[], options: Options = {}) => {
  const model = createModel(options);
  // By place, as a list that recycles its rows does it.
  const draw = (list: PortfolioItem[]) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: see above
    list.map((item, place) => <PortfolioConsolidatedItemView key={place} item={item} model={model} />);
  const { container, rerender } = render(draw(items), surroundings);
  return { container, recycle: (list: PortfolioItem[]) => rerender(draw(list)) };
};

afterEach(() => {
  cleanup();
  calls.length = 0;
  runInAction(() => figures.clear());
});

it.each([
  {
    item: position,
    text: 'EURUSD0.50 @ 1.08500Stop lossTake profit+$5.00',
    label: 'Close position: Buy 0.50 EURUSD @ 1.08500',
    opens: ['open', '501'],
    ends: ['close', { positionId: '501', symbol: 'EURUSD', lots: '0.50', rawLots: '0.50' }],
  },
  {
    item: order,
    text: 'OILLimit0.10 @ 101.00Bid99.50',
    label: 'Cancel order: Sell Limit 0.10 OIL @ 101.00',
    opens: ['open', 7],
    ends: ['cancel', { orderId: 7, symbol: 'OIL', type: 'Limit' }],
  },
  ...[false, true].flatMap((isNewer) => [
    {
      item: positions,
      isNewer,
      text: isNewer ? 'EURUSD2 positions-$3.00' : '2EURUSD-$3.00',
      label: 'Close all EURUSD positions',
      opens: ['open positions', positions],
      ends: ['close all', positions],
    },
    {
      item: orders,
      isNewer,
      text: isNewer ? 'OIL1 order' : '1OIL',
      label: 'Cancel all OIL orders',
      opens: ['open orders', 'OIL'],
      ends: ['cancel all', orders],
    },
  ]),
])('the row "$text" opens and ends its trade by two separate controls', (row) => {
  push({ 501: '+$5.00', EURUSD: '-$3.00', OIL: '+$9.00', 'OIL bid': '99.50' });
  const { container } = show([row.item], { isNewer: 'isNewer' in row && row.isNewer });
  expect(container.textContent).toBe(row.text);
  const [link, button] = [screen.getByRole('link'), screen.getByRole('button', { name: row.label })];
  expect(link.contains(button)).toBe(false);
  fireEvent.click(button);
  fireEvent.click(link);
  expect(calls).toEqual([row.ends, row.opens]);
});

it('tells screen readers the side and a closed market', () => {
  show([position, order, { ...position, side: ProtoOrvoTradeSide.TRADE_SIDE_UNSPECIFIED }], {
    isClosed: true,
  });
  const names = screen.getAllByRole('img').map((image) => image.getAttribute('aria-label'));
  expect(names).toEqual(['Buy', 'Market closed', 'Sell', 'Market closed', 'Market closed']);
});

it('masked, gives no size, price or profit away, not even in a label, and still shows the market', () => {
  push({ 501: '+$5.00', EURUSD: '-$3.00', 'OIL bid': '99.50' });
  const { container } = show([position, order, positions], { isMasked: true, isNewer: true });
  const labels = screen.getAllByRole('button').map((button) => button.getAttribute('aria-label'));
  expect(container.textContent).toBe('EURUSD @ Stop lossTake profitOILLimit @ Bid99.50EURUSD2 positions');
  expect(labels.slice(0, 2)).toEqual(['Close position: Buy EURUSD #501', 'Cancel order: Sell Limit OIL #7']);
});

it('colours a market price by its last move, and forgets that when the row goes to another order', () => {
  const { recycle } = show([order]);
  const colorAfter = (bid: string) => {
    push({ 'OIL bid': bid });
    return screen.getByTestId('marketPrice.7').style.color;
  };
  const neutral = colorAfter('-');
  expect(colorAfter('99.50')).toBe(neutral);
  const [risen, risenAgain, fallen] = [colorAfter('100.20'), colorAfter('100.30'), colorAfter('99.90')];
  expect([risenAgain, new Set([neutral, risen, fallen]).size]).toEqual([risen, 3]);

  push({ 'GOLD bid': '2300.00' });
  recycle([createOrder(8, 'GOLD')]);
  const price = screen.getByTestId('marketPrice.8');
  expect([price.textContent, price.style.color]).toEqual(['2,300.00', neutral]);
});

it('shows and closes the position that a recycled row holds now', () => {
  push({ 501: '+$5.00', 502: '-$1.00' });
  const { container, recycle } = show([position]);
  recycle([{ ...position, positionId: '502' }]);
  fireEvent.click(screen.getByRole('button'));
  expect(container.textContent).toContain('-$1.00');
  expect(calls).toMatchObject([['close', { positionId: '502' }]]);
});

it.each([false, true])('a push draws the figures that changed and nothing else (newer: %s)', (isNewer) => {
  push({ 501: '+$5.00', 502: '+$6.00', EURUSD: '+$11.00', 'OIL bid': '99.50', 'GOLD bid': '2300.00' });
  const items = [position, { ...position, positionId: '502' }, positions, order, createOrder(8, 'GOLD')];
  const { recycle } = show(items, { isNewer });
  drawn.length = 0;
  push({ 501: '-$7.00', 502: '+$6.00', EURUSD: '-$1.00', 'OIL bid': '99.60' });
  // The list draws again too when it is sorted by profit.
  recycle([...items]);
  expect(drawn).toEqual(['-$7.00', '-$1.00', '99.60']);
});

it('lists the trades of an instrument, with a link to close them all while there are any', () => {
  const list = observable.box([position, { ...position, positionId: '502' }], { deep: false });
  const model = Object.defineProperties(createModel(), {
    selectedList: { get: () => list.get() },
    isEmptyTradeView: { get: () => list.get().length === 0 },
    buttonTitle: { value: 'Close all positions' },
  });
  const draw = () =>
    render(
      <>
        <InstrumentPortfolioItemListView model={model} />
        <InstrumentPortfolioCloseAllButtonView
          model={{ tradesViewModel: model, onCloseTrades: note('all') }}
        />
      </>,
      surroundings,
    );
  const readRows = () => screen.queryAllByTestId(/^row\./).map((row) => row.dataset.testid);
  draw();
  expect(readRows()).toEqual(['row.501', 'row.502']);
  act(() => runInAction(() => list.set(list.get().slice(1))));
  expect(readRows()).toEqual(['row.502']);
  fireEvent.click(screen.getByRole('button', { name: 'Close all positions' }));
  expect(calls).toEqual([['all']]);

  cleanup();
  runInAction(() => list.set([]));
  expect(draw().container.textContent).toBe('');
});

it('a long list begins with a few rows each time that its tab is chosen', async () => {
  const tab = observable.box('Positions');
  const many = Array.from({ length: 45 }, (_, id) => ({ ...position, positionId: String(id) }));
  const model = Object.defineProperties(createModel(), {
    selectedTradeTab: { get: () => tab.get() },
    selectedList: { get: () => (tab.get() === 'Positions' ? many : [order]) },
  });
  render(<InstrumentPortfolioItemListView model={model} />, surroundings);
  const countRows = () => screen.queryAllByTestId(/^row\./).length;
  await waitFor(() => expect(countRows()).toBe(45));
  for (const name of ['Orders', 'Positions']) act(() => runInAction(() => tab.set(name)));
  expect(countRows()).toBe(20);
});

it('keeps the touch area of a close button off its neighbours and off the figure, in the tightest list', () => {
  const { container } = render(
    <PortfolioConsolidatedItemView item={position} model={createModel()} isCompact />,
    surroundings,
  );
  const read = (element: Element | null, property: string) =>
    Number.parseFloat(getComputedStyle(element!).getPropertyValue(property));
  const [frame, button] = [container.firstElementChild, screen.getByRole('button')];
  const reach = (side: string) => -read(button.lastElementChild, side);
  const rowToRow = read(screen.getByRole('link'), 'min-height') + read(frame, 'margin-bottom');
  const touchHeight = read(button, 'height') + reach('top') + reach('bottom');
  expect(touchHeight).toBeGreaterThanOrEqual(48);
  expect(touchHeight).toBeLessThanOrEqual(rowToRow);
  expect(Math.max(reach('left'), reach('right'))).toBeLessThanOrEqual(read(frame, 'gap'));
});
