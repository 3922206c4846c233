/*
 * Renders the real quick trade block over doubles for account, market and order placement, and
 * checks it through roles, labels and test ids. It covers the margin figures, the locked trade
 * buttons, the conditions for the confirmation, and typing that has to survive new instrument
 * data. The root store factory is registered once but reads the current test's stores through a
 * getter, so they must be created before the first render.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { buySellTestIds } from '#/features/order-entry/components/buttons/buySellTestIds';
import { LotSizeStore } from '#/features/trading/stores/LotSizeStore';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoMarginPriceType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { createFakeAccountSummary } from '../../../../../test/doubles/createFakeAccountSummary';
import { createFakeNumericFormatterStore } from '../../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { QuickTradeComponent } from './QuickTradeComponent';
import { quickTradeTestIds } from './quickTradeTestIds';

/**
 * Mock factories are moved above ordinary declarations, so a plain constant would not be ready
 * when they need it; vi.hoisted moves this one along with them.
 */
const navigation = vi.hoisted(() => ({ isFocused: true }));
vi.mock('@react-navigation/native', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  // Does nothing, so the block's focus handlers do not run in these tests. The rest of the
  // navigation module stays real.
  useFocusEffect: () => {},
  // Reads the flag at each call, which lets a test move the screen to the back and render again.
  useIsFocused: () => navigation.isFocused,
}));
vi.mock('#/features/order-entry/components/margin-required/MarginRequiredModal', () => ({
  MarginRequiredModal: () => null,
}));
// Puts the lots in a main element only while visible, so the presence of that role tells whether
// the confirmation is open, and its text tells the size.
vi.mock('../confirmation/QuickTradeModalView', () => ({
  QuickTradeModalView: ({ visible, lots }: { visible: boolean; lots: number }) =>
    visible && <main>{lots}</main>,
}));

// One lot at 1.1 takes 1,100 for a sale and 1,200 for a purchase.
const symbol = createFakeSymbol({ marginPriceType: ProtoOrvoMarginPriceType.MARGIN_PRICE_TYPE_OPEN });
const quote = { bid: 1.1, ask: 1.2 };

const create = () => {
  // 1,150 lies between the 1,100 for selling one lot and the 1,200 for buying it, so at one lot
  // just one of the two sides can be paid.
  const { stores: accountSummary } = createFakeAccountSummary({ metrics: { freeMargin: 1150 } });
  const trade = vi.fn(async () => {});
  // Observable, so that a change made by a test redraws the observers that read it.
  const placement = observable({
    orderDetailModalVisible: false,
    isPlacingOrder: false,
    symbol: 'EURUSD',
    lots: 0.3,
    side: ProtoOrvoTradeSide.TRADE_SIDE_SELL,
    onQuickTradePress: trade,
  });
  const onDepositPress = vi.fn();
  const reportTap = vi.fn();
  const stores = {
    ...accountSummary,
    localeStore: new LocaleStore(),
    numericFormatterStore: createFakeNumericFormatterStore(),
    activeTradingAccountStore: { activeAccount: { currency: 'USD' } },
    symbolListStore: { get: () => symbol },
    marketDataStore: { get: () => ({ item: quote }), hasMarketData: () => true, isPriceLive: () => true },
    conversionRateStore: { get: () => 1 },
    portfolioActionButtonViewModel: { onDepositPress },
    datadogStore: { trackDisabledTapAction: reportTap },
    lotSizeStore: new LotSizeStore(),
    orderPlacementStore: placement,
  };
  return { stores, placement, trade, onDepositPress, reportTap };
};
let app: ReturnType<typeof create>;
registerRootStoreFactory(
  () =>
    ({
      // A getter, because app is replaced before each test; a plain property would hold on to the
      // stores that were there when the factory ran.
      get foregroundStore() {
        return app.stores;
      },
    }) as never,
);
beforeEach(() => {
  app = create();
  // One test leaves this false, which would hide the confirmation in whichever test came next.
  navigation.isFocused = true;
});
afterEach(cleanup);

const openTicket = vi.fn();
/**
 * Only the record varies between renders; the symbol's name stays the same, as it would for
 * refreshed data on the same instrument.
 */
const block = (record = symbol) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <QuickTradeComponent
      model={{ symbol: record, symbolName: symbol.name, onSlidersButtonPress: openTicket } as never}
    />
  </SafeAreaInsetsContext>
);
const type = (text: string) => {
  const field = screen.getByRole('textbox', { name: 'Lots' });
  fireEvent.focus(field);
  fireEvent.change(field, { target: { value: text } });
};
const margin = quickTradeTestIds.margin;

it.each([
  ['1', '$1,100.00', '$1,200.00', false],
  ['1.5', '$1,650.00', '$1,800.00', true],
])(
  '%s lots take %s or %s, and funds are missing only when neither can be paid',
  (lots, sell, buy, isTooLow) => {
    render(block());
    type(lots);
    expect(
      [screen.getByTestId(margin.sell), screen.getByTestId(margin.buy)].map((text) => text.textContent),
    ).toEqual([sell, buy]);
    // At 1.5 lots the sale takes 1.5 × 1,100 = 1,650 and the purchase 1.5 × 1,200 = 1,800, both
    // above 1,150, so the icon appears. At one lot the sale still fits and it does not.
    expect(!!screen.queryByTestId(margin.availableMarginAddFundsIcon)).toBe(isTooLow);
    fireEvent.click(screen.getByRole('button', { name: 'Free margin: $1,150.00. Add funds' }));
    expect(app.onDepositPress.mock.calls).toEqual([['Add funds', 'Instrument Screen']]);
  },
);

it.each([
  ['', null],
  ['0.005', 'Too many decimal places'],
  ['500', 'Maximum order size is 100'],
])(
  'a field with "%s" holds the trade buttons, says why, and leaves the way to the ticket open',
  (text, message) => {
    render(block());
    type(text);
    const buy = screen.getByTestId(buySellTestIds.buy);
    expect(buy.getAttribute('aria-disabled')).toBe('true');
    // The disabled button and the element after it are both clicked. No trade may start, and just
    // one tap is reported, under the buy button's id.
    fireEvent.click(buy);
    fireEvent.click(buy.nextElementSibling!);
    expect([app.trade.mock.calls, app.reportTap.mock.calls]).toEqual([[], [[buySellTestIds.buy]]]);
    if (message) expect(screen.getByText(message, { exact: false })).toBeTruthy();
    fireEvent.click(screen.getByRole('button', { name: 'Create new order' }));
    expect(openTicket).toHaveBeenCalled();
  },
);

it('asks only on the screen in front, and only about its own instrument', () => {
  const { rerender } = render(block());
  const read = () => screen.queryByRole('main')?.textContent;
  // The action groups the changes into one update, and act lets React finish drawing before the
  // next read.
  const change = (state: object) => act(() => runInAction(() => Object.assign(app.placement, state)));
  expect(read()).toBeUndefined();
  change({ orderDetailModalVisible: true });
  expect(read()).toBe('0.3');
  change({ symbol: 'GBPUSD' });
  expect(read()).toBeUndefined();
  change({ symbol: 'EURUSD' });
  // The flag is not observable, so changing it has no effect until the block is rendered again.
  navigation.isFocused = false;
  rerender(block());
  expect(read()).toBeUndefined();
});

it('keeps what is being typed when the list of instruments comes anew', () => {
  const { rerender } = render(block());
  type('0.3');
  // The copy has the same contents but a new identity, which must not lead to a new field.
  rerender(block({ ...symbol }));
  // As a field made anew, it would read 0.30.
  expect(screen.getByRole<HTMLInputElement>('textbox', { name: 'Lots' }).value).toMatch(/0\.3\D*$/);
});
