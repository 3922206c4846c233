/*
 * Runs the view model against a fake connector and a fake clock and reads the texts it would show.
 * `start` builds the model, starts its initializer and lets the first answer arrive, so a test
 * begins with loaded rates unless it asks for failures or switches the feature off. Later tests
 * move the clock to see the rates retried, the charge day change and a new date requested.
 */
import { autorun } from 'mobx';
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import {
  enabledSwapsConfig,
  type SwapPercentageMarkUpConfig,
  type SwapsConfig,
} from '#/network/feature-flags/flagPayloads';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { ProtoOrvoSwapRate } from '#/protocol/generated/market-data';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { FakeFeatureFlagProvider } from '../../../../test/doubles/FakeFeatureFlagProvider';
import { InterestInfoViewModel } from './InterestInfoViewModel';

const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;
const TRADE = { tradeSizeValue: 110_000, lots: 2, conversionRate: 0.9, side: TRADE_SIDE_BUY };
/**
 * Points and percentages differ on both sides, so a mix-up of quoting or side changes the result.
 */
const RATES = { askPoint: -6.5, bidPoint: 1.25, askInterestRate: -3.1, bidInterestRate: 2.4 };

type Options = {
  symbolName?: string;
  category?: string;
  config?: Partial<SwapsConfig>;
  markUp?: Partial<SwapPercentageMarkUpConfig>;
  rate?: Partial<ProtoOrvoSwapRate>;
  closePrice?: number;
  token?: string;
  failures?: number;
  isMasked?: boolean;
};

const start = async (options: Options = {}) => {
  const {
    symbolName = 'EURUSD',
    category = 'Forex',
    closePrice = 1.1,
    token = 'token',
    isMasked = false,
  } = options;
  // Counts down across requests: with 1, the first is rejected and the second answered.
  let { failures = 0 } = options;
  const getSwapRates = vi.fn(async () => {
    if (failures-- > 0) throw new Error('No answer');
    // Decoding no bytes gives a message with every field at its default, over which the test's
    // rates are laid.
    const own = { ...ProtoOrvoSwapRate.decode(new Uint8Array()), ...RATES, ...options.rate };
    // Stands first in the answer with a value that no test expects, so taking the first rate
    // instead of the matching one would show.
    const other = { ...own, symbol: 'OTHER', askPoint: 99 };
    return { rates: [other, { ...own, symbol: symbolName }], interestRates: [] };
  });
  const model = new InterestInfoViewModel(
    {
      networkStore: { connectorHttpClient: { getSwapRates } },
      connectorUrlManagerStore: { connectorDetails: { token } },
      featureFlagsStore: new FakeFeatureFlagProvider({
        SWAP_RATES_2025_06: { type: 'json', payload: { ...enabledSwapsConfig, ...options.config } },
        SWAP_MARKUP_2026_04: { type: 'json', payload: { ...options.markUp } as SwapPercentageMarkUpConfig },
      }),
      localeStore: new LocaleStore(),
      symbolListStore: { get: () => createFakeSymbol({ closePrice }) },
      mobileSymbolTreeStore: { findCategoryBySymbol: () => category },
      activeTradingAccountStore: { activeAccount: { currency: 'EUR' } },
      numericFormatterStore: createFakeNumericFormatterStore({ portfolioSettingsStore: { isMasked } }),
    },
    { symbolName },
  );
  // Starting yields the function that stops the model, which has to run even when a test fails, or
  // its reactions would live on.
  onTestFinished(await model.initializer.start());
  // Moves no time, but lets the promises of the first request settle.
  await vi.advanceTimersByTimeAsync(0);
  return { model, getSwapRates, readRows: () => model.swapInfo.infoRows.map(({ value }) => value) };
};

// Wednesday's night has yet to be charged, and east of UTC Thursday has begun.
beforeEach(() => void vi.useFakeTimers({ now: Date.parse('2026-03-11T20:30:00Z') }));
// Real timers come back after each test, and the next one sets its own start time.
afterEach(() => void vi.useRealTimers());

/**
 * The enabled configuration quotes this category in per cent, while the default one, Forex, is in
 * points.
 */
const IN_PER_CENT = { category: 'Indices' };
const MARK_UP = { enabled: true, askMarkUp: -0.5, bidMarkUp: -0.4 };

it.each<[string, Options, string[], string]>([
  ['points', {}, ['-6.50', '+1.25'], '-€117.00'],
  ['points, threefold', { rate: { tripleChargeDay: 'Wednesday' } }, ['-19.50', '+3.75'], '-€351.00'],
  ['per cent', IN_PER_CENT, ['-9.47', '+7.33'], '-€8.53'],
  [
    'per cent, threefold',
    { ...IN_PER_CENT, rate: { tripleChargeDay: 'Wednesday' } },
    ['-28.42', '+22.00'],
    '-€25.58',
  ],
  ['per cent without a close', { ...IN_PER_CENT, closePrice: 0 }, ['-3.10', '+2.40'], '-€8.53'],
  [
    'a mark-up where the connector has none',
    { ...IN_PER_CENT, markUp: MARK_UP, rate: { bidMarkUp: 0.5 } },
    ['-11.00', '+7.33'],
    '-€9.90',
  ],
  [
    'half a mark-up',
    { ...IN_PER_CENT, markUp: { enabled: true, askMarkUp: -0.5 } },
    ['-9.47', '+7.33'],
    '-€8.53',
  ],
  [
    'a mark-up that is off',
    { ...IN_PER_CENT, markUp: { ...MARK_UP, enabled: false } },
    ['-9.47', '+7.33'],
    '-€8.53',
  ],
  ['no interest', { rate: { askPoint: 0 } }, ['-', '+1.25'], '€0.00'],
])('%s', async (_name, options, rows, fee) => {
  const { model, readRows, getSwapRates } = await start(options);
  // One request for one day, although the clock may already show the next date in the local time
  // zone.
  expect(getSwapRates.mock.calls).toEqual([[{ symbols: ['EURUSD'], from: '2026-03-11', to: '2026-03-11' }]]);
  expect(readRows()).toEqual(rows);
  expect(model.getInterest(TRADE)).toBe(fee);
});

it('hides in private mode what a trade costs overnight, but not what one to come would', async () => {
  const { model } = await start({ isMasked: true });
  expect([model.getInterest(TRADE), model.getInterest({ ...TRADE, isMasking: false })]).toEqual([
    '€•••••',
    '-€117.00',
  ]);
});

// An exception flips the quoting only where there is one to flip. The unlisted category stays in
// points, and a bet without a setting of its own takes its category's quoting as it is.
it.each([
  ['US500', 'Indices', true, 'percentage', 'swapPoints'],
  ['EURUSD', 'Forex', true, 'percentage', 'percentage'],
  ['NEW', 'Unlisted', true, 'percentage', 'swapPoints'],
  ['EURUSD_SB', 'Forex', false, 'percentage', 'percentage'],
  ['EURUSD_SB', 'Forex', true, 'percentage', 'swapPoints'],
  ['US500_SB', 'Indices', true, undefined, 'percentage'],
] as const)(
  '%s in %s (excepted: %s, bets: %s) is quoted in %s',
  async (symbolName, category, isExcepted, bets, quoting) => {
    const config = { 'SB symbols': bets, symbolsCategoryException: isExcepted ? [symbolName] : [] };
    const { model } = await start({ symbolName, category, config });
    expect(model.swapInPercentageOrPoints).toBe(quoting);
  },
);

it.each<Options>([{ token: '' }, { config: { enabled: false } }])('asks nothing with %j', async (options) => {
  const { model, getSwapRates } = await start(options);
  expect(model.showSwapRates).toBe(false);
  expect(getSwapRates).not.toHaveBeenCalled();
});

it('shows no zero for rates that failed to load, and asks again', async () => {
  const { model, readRows } = await start({ failures: 1 });
  const read = () => [...readRows(), model.getInterest(TRADE), model.getDailyInterestRate(TRADE_SIDE_SELL)];
  // The rows show a single dash, the fee and the daily rate the sign for an unknown cost; a zero
  // would read as free.
  expect(read()).toEqual(['-', '-', '--', '(--)']);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(read()).toEqual(['-6.50', '+1.25', '-€117.00', '(+1.25)']);
  // The rates are there by now, so the missing conversion rate alone makes the fee unknown.
  expect(model.getInterest({ ...TRADE, conversionRate: undefined })).toBe('--');
});

// Each case starts one second before 21:00 UTC. Three hours are added to find the broker's day, so
// 20:59:59 on Wednesday is still Wednesday and a second later it is Thursday. The December case
// shows that the hour does not move in winter.
it.each([
  ['Wednesday', '2026-03-10T20:59:59Z', '-6.50', '-19.50'],
  ['Wednesday', '2026-03-11T20:59:59Z', '-19.50', '-6.50'],
  ['Wednesday', '2026-12-09T20:59:59Z', '-19.50', '-6.50'],
  ['Friday', '2026-03-13T20:59:59Z', '-19.50', '-6.50'],
  // No night of a weekend is charged: Monday's comes next.
  ['Monday', '2026-03-13T20:59:59Z', '-6.50', '-19.50'],
  ['Monday', '2026-03-14T20:59:59Z', '-19.50', '-19.50'],
  ['Monday', '2026-03-15T20:59:59Z', '-19.50', '-19.50'],
  ['Monday', '2026-03-16T20:59:59Z', '-19.50', '-6.50'],
])('with threefold interest on %s, an open screen goes on to the next night after %s', async (...test) => {
  const [tripleChargeDay, now, before, after] = test;
  vi.setSystemTime(now);
  const { readRows } = await start({ rate: { tripleChargeDay } });
  let shown: string | undefined;
  // Stays subscribed as an open screen would. Nothing else asks for the rows, so the second value
  // can only come from the clock being observed.
  onTestFinished(
    autorun(() => {
      [shown] = readRows();
    }),
  );
  expect(shown).toBe(before);
  await vi.advanceTimersByTimeAsync(1000);
  expect(shown).toBe(after);
});

it('asks for the rates of the new date on a screen that stays open over midnight, and keeps the old ones till then', async () => {
  // Two seconds before midnight: after the first step the date is still the old one, after the
  // second it has changed.
  vi.setSystemTime('2026-03-11T23:59:58Z');
  const { model, getSwapRates } = await start();
  await vi.advanceTimersByTimeAsync(1000);
  expect(getSwapRates).toHaveBeenCalledOnce();
  // Applies to the next call only, which is the one for the new date.
  getSwapRates.mockRejectedValueOnce(new Error('No answer'));
  await vi.advanceTimersByTimeAsync(2000);
  expect(getSwapRates.mock.lastCall).toEqual([{ symbols: ['EURUSD'], from: '2026-03-12', to: '2026-03-12' }]);
  // The failed refresh leaves the earlier value in place, so the fee does not turn into dashes.
  expect(model.getInterest(TRADE)).toBe('-€117.00');
  await vi.advanceTimersByTimeAsync(60_000);
  // The first load, the failed one and one retry. A retry that succeeded is not followed by more.
  expect(getSwapRates).toHaveBeenCalledTimes(3);
});
