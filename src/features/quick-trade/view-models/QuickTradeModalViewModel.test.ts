/*
 * Checks the confirmation of a quick trade with real fee, interest and margin view models on top
 * of simple store doubles. Each test calls start, which builds one symbol and one observable
 * market, loads the swap rates and hands back the model together with that market. A test then
 * changes the quote or a conversion rate and reads the figures again, or presses buttons and looks
 * at the calls of onConfirm. The clock has to be faked before start runs, because start itself
 * advances it.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { CommissionInfoViewModel } from '#/features/fees/view-models/CommissionInfoViewModel';
import { InterestInfoViewModel } from '#/features/fees/view-models/InterestInfoViewModel';
import { Exact } from '#/features/trading/logic/Exact';
import type { LongShortMargin } from '#/features/trading/logic/hedgedMargin';
import { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import { LocaleStore } from '#/localisation/LocaleStore';
import { enabledSwapsConfig, type SwapPercentageMarkUpConfig } from '#/network/feature-flags/flagPayloads';
import {
  ProtoOrvoCommissionType,
  ProtoOrvoMarginPriceType,
  ProtoOrvoTradeSide,
} from '#/protocol/generated/enums';
import type { ProtoOrvoCommission } from '#/protocol/generated/instruments';
import { ProtoOrvoSwapRate } from '#/protocol/generated/market-data';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { FakeFeatureFlagProvider } from '../../../../test/doubles/FakeFeatureFlagProvider';
import { type QuickTradeModalParams, QuickTradeModalViewModel } from './QuickTradeModalViewModel';

const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;
const COMMISSION = { type: ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_CONTRACT, value: 3, currency: 'GBP' };
/**
 * A buy takes the ask rate and a sell the bid rate. The expected amounts fit these rates without
 * the mark-ups: 99,000 × 6.12% / 360 = 16.83 to pay, and 196,200 × 1.1% / 360 = 5.995, shown as
 * 6.00, to receive.
 */
const RATES = { askInterestRate: -6.12, askMarkUp: 1, bidInterestRate: 1.1, bidMarkUp: 1 };

type Options = Partial<Pick<QuickTradeModalParams, 'lots' | 'tradeSide' | 'onConfirm' | 'getIsLoading'>> & {
  commissions?: ProtoOrvoCommission[];
  isSpreadBetAccount?: boolean;
  /**
   * Margin already held in the symbol, long and short. Without it the order is margined on its
   * own.
   */
  held?: LongShortMargin;
};

const start = async ({
  commissions = [COMMISSION],
  isSpreadBetAccount = false,
  held,
  ...params
}: Options = {}) => {
  const symbol = createFakeSymbol({
    commissions,
    closePrice: 1.1,
    marginPriceType: ProtoOrvoMarginPriceType.MARGIN_PRICE_TYPE_OPEN,
    marginRate: { rateType: 'FLAT', tiers: [{ value: 1 / 30, endVolume: -1 }] },
  });
  // Decoding no bytes gives a message with default fields, over which the rates and the name are
  // laid. The name ties the rate to the symbol under test.
  const rate = { ...ProtoOrvoSwapRate.decode(new Uint8Array()), ...RATES, symbol: symbol.name };
  // Observable, and read through getters and functions, so that a test can take away a quote or a
  // rate after the model has been built.
  const market = observable({
    quote: { ask: 1.1, bid: 1.09 } as { ask: number; bid: number } | undefined,
    rates: { 'USD-EUR': 0.9, 'GBP-EUR': 1.2 } as Record<string, number | undefined>,
  });
  const stores = {
    accountSummaryViewModel: { rawFreeMargin: 10_000, getSymbolLongShortMargin: () => held },
    activeTradingAccountStore: { activeAccount: { currency: 'EUR', login: '5001' }, isSpreadBetAccount },
    connectorUrlManagerStore: { connectorDetails: { token: 'token' } },
    conversionRateStore: { get: (from: string, to: string) => market.rates[`${from}-${to}`] },
    datadogStore: { trackDisabledTapAction: vi.fn() },
    featureFlagsStore: new FakeFeatureFlagProvider({
      SWAP_RATES_2025_06: { type: 'json', payload: enabledSwapsConfig },
      SWAP_MARKUP_2026_04: { type: 'json', payload: {} as SwapPercentageMarkUpConfig },
    }),
    localeStore: new LocaleStore(),
    marketDataStore: {
      // The item is a getter, since a plain property would keep the quote of the moment at which
      // get was called.
      get: () => ({
        get item() {
          return market.quote;
        },
      }),
      isPriceLive: () => true,
    },
    mobileSymbolTreeStore: { findCategoryBySymbol: () => 'Indices' },
    networkStore: {
      connectorHttpClient: { getSwapRates: async () => ({ rates: [rate], interestRates: [] }) },
    },
    numericFormatterStore: createFakeNumericFormatterStore(),
    portfolioActionButtonViewModel: {},
    symbolListStore: { get: () => symbol },
  };
  const symbolName = symbol.name;
  const interestInfoViewModel = new InterestInfoViewModel(stores, { symbolName });
  // The rates come from an async double, so the start is awaited, and the advance by zero lets
  // what is still queued run before the model is read. What start resolves to is the clean-up,
  // which runs when the test ends.
  onTestFinished(await interestInfoViewModel.initializer.start());
  await vi.advanceTimersByTimeAsync(0);
  // The default callback. A test that passes its own onConfirm replaces it in the model, but start
  // still returns this one, so such a test has to watch its own.
  const onConfirm = vi.fn(async () => {});
  const model = new QuickTradeModalViewModel(stores, {
    tradeSide: TRADE_SIDE_BUY,
    lots: 1,
    symbol,
    interestInfoViewModel,
    marginDetailsViewModel: new MarginDetailsViewModel(stores as never, { symbolName }),
    commissionInfoViewModel: new CommissionInfoViewModel(stores, { symbolName }),
    onConfirm,
    getIsLoading: () => false,
    ...params,
  });
  // A function, so that each call reads the getters afresh and shows the market as it is then.
  const read = () => ({
    tradeSize: model.tradeSize,
    margin: model.marginDetails.margin,
    leverage: model.leverage,
    commissions: model.commissions,
    interest: model.interest,
  });
  return { model, market, onConfirm, read, stores };
};

// A fixed time keeps a figure that depends on the day the same in each run.
beforeEach(() => void vi.useFakeTimers({ now: Date.parse('2026-03-11T12:00:00Z') }));
afterEach(() => void vi.useRealTimers());

// The figures fit a lot of 100,000. The buy takes the ask, so it is worth 100,000 × 1.1 × 0.9 =
// 99,000, a thirtieth of which is 3,300, and the commission is 3 × 1.2 = 3.60.
it('tells what the order is worth, takes and costs on its side of the price', async () => {
  const buy = await start();
  expect(buy.read()).toEqual({
    tradeSize: '€99,000.00',
    margin: '€3,300.00',
    leverage: '1:30',
    commissions: '-€3.60',
    interest: '-€16.83',
  });
  // The sell takes the bid: 200,000 × 1.09 × 0.9 = 196,200, and a thirtieth of that is 6,540. An
  // empty commission list gives undefined and not dashes, which tells "none" from "not known".
  const sell = await start({ tradeSide: TRADE_SIDE_SELL, lots: 2, commissions: [] });
  expect(sell.read()).toEqual({
    tradeSize: '€196,200.00',
    margin: '€6,540.00',
    leverage: '1:30',
    commissions: undefined,
    interest: '€6.00',
  });
});

it('takes next to no margin for a hedge, and still has the leverage of the instrument', async () => {
  // On its own the sell needs 6,540. Against 3,269.99 held long, 3,270.01 is left on the short
  // side, which is 0.02 more than was held before. The leverage cannot be worked out from that
  // 0.02, so it has to come from the margin rate of 1/30.
  const held = { longMargin: new Exact(3269.99), shortMargin: new Exact(0) };
  const { model } = await start({ tradeSide: TRADE_SIDE_SELL, lots: 2, held });
  expect([model.marginDetails.margin, model.leverage]).toEqual(['€0.02', '1:30']);
});

it('shows no figure that it does not know', async () => {
  const { market, read } = await start();
  const known = read();
  // Only the commission is in GBP, so the loss of this rate must leave the other figures as they
  // were.
  runInAction(() => {
    market.rates['GBP-EUR'] = undefined;
  });
  expect(read()).toEqual({ ...known, commissions: '--' });
  // The new object has no USD-EUR, so the trade has no known value in EUR. The commission goes as
  // well, although its own rate is back.
  runInAction(() => {
    market.rates = { 'GBP-EUR': 1.2 };
  });
  const unknown = { tradeSize: '--', margin: '--', leverage: '--', commissions: '--', interest: '--' };
  expect(read()).toEqual(unknown);
  // Both rates are there again, so it is the missing quote alone that holds the figures back.
  runInAction(() => {
    market.rates['USD-EUR'] = 0.9;
    market.quote = undefined;
  });
  expect(read()).toEqual(unknown);
});

// The number itself picks the singular or the plural, so 0.25 takes "lots". On a bet it is a stake
// per point and has no plural.
it.each([
  [TRADE_SIDE_BUY, 1, false, 'Buy 1 lot'],
  [TRADE_SIDE_SELL, 0.25, false, 'Sell 0.25 lots'],
  [TRADE_SIDE_BUY, 2.5, true, 'Buy £2.5/point'],
  [TRADE_SIDE_SELL, 3, true, 'Sell £3/point'],
])('on side %s with %s (a bet: %s) it says "%s"', async (tradeSide, lots, isSpreadBetAccount, title) => {
  const { model } = await start({ tradeSide, lots, isSpreadBetAccount });
  expect(model.titleText).toBe(title);
});

it('places one order however often it is pressed, and another one only after a failure', async () => {
  // The test ends the first placement itself, so that the second press falls while the first is
  // still waiting.
  const placement = createDeferred();
  let isLoading = false;
  const onConfirm = vi.fn<() => Promise<void>>().mockReturnValueOnce(placement.promise).mockResolvedValue();
  const { model } = await start({ onConfirm, getIsLoading: () => isLoading });
  const first = model.onPlaceOrderPress();
  await model.onPlaceOrderPress();
  // From here the host's flag has to refuse the press, as the failure below releases the model's
  // own guard.
  isLoading = true;
  placement.reject(new Error('refused'));
  // The rejection ends inside the model, so this await does not throw.
  await first;
  await model.onPlaceOrderPress();
  expect(onConfirm).toHaveBeenCalledTimes(1);
  isLoading = false;
  await model.onPlaceOrderPress();
  expect(onConfirm).toHaveBeenCalledTimes(2);
});

it('asks for one-tap trading only with the consent of the user', async () => {
  const { model, onConfirm } = await start();
  model.onOttSwitchChanged(true);
  expect([model.ottModalVisible, model.isOttEnabled]).toEqual([true, false]);
  // A dismissal leaves the switch off, so the order after it goes out with false.
  model.onOttModalDismiss();
  await model.onPlaceOrderPress();
  model.onOttSwitchChanged(true);
  model.onOttModalConfirm();
  expect([model.ottModalVisible, model.isOttEnabled]).toEqual([false, true]);
  await model.onPlaceOrderPress();
  // Switching off asks nothing and already counts for the next order.
  model.onOttSwitchChanged(false);
  await model.onPlaceOrderPress();
  expect(onConfirm.mock.calls).toEqual([[false], [true], [false]]);
});
