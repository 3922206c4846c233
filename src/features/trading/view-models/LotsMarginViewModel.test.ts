/*
 * Checks how far the size slider reaches, when it can be moved, and what a chosen size takes of
 * the free margin. A real MarginDetailsViewModel works out the margins from a fake account,
 * instrument and quote, and LotsMarginViewModel searches with them for the largest size that is
 * affordable. Quote and free margin can be changed after creation, so the tests also see which
 * changes reach an observer and how much work a price costs.
 */
import { autorun, observable, runInAction } from 'mobx';
import { describe, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { createFakeAccountSummary } from '../../../../test/doubles/createFakeAccountSummary';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { LotSizeStore } from '../stores/LotSizeStore';
import { LotsMarginViewModel } from './LotsMarginViewModel';
import { MarginDetailsViewModel } from './MarginDetailsViewModel';

type Setting = {
  /** Null while the account's figures are not known. */
  freeMargin?: number | null;
  /**
   * Null makes the lookup find no instrument, while an empty object takes the fake one as it is.
   */
  symbol?: Partial<ProtoOrvoSymbol> | null;
  /**
   * Zero stands for a price that has not come yet.
   */
  ask?: number;
  isSpreadBetAccount?: boolean;
  /**
   * Only false has an effect: sizes are then rounded and clamped to ones that can be traded.
   */
  hasField?: boolean;
};

/** One lot takes 1,000 for a purchase, and 900 for a sale. */
const create = ({
  freeMargin = 10_000,
  symbol = {},
  ask = 1,
  isSpreadBetAccount = false,
  hasField,
}: Setting = {}) => {
  const { stores, change } = createFakeAccountSummary({
    metrics: freeMargin === null ? undefined : { freeMargin },
  });
  const quote = observable.box({ bid: 0.9, ask });
  const onDepositPress = vi.fn();
  const dependencies = {
    ...stores,
    activeTradingAccountStore: { activeAccount: { currency: 'USD' }, isSpreadBetAccount },
    symbolListStore: { get: () => (symbol ? createFakeSymbol(symbol) : undefined) },
    marketDataStore: {
      get: () =>
        ({
          // A getter, so that the box is read inside whatever computation asks for the quote,
          // which then runs again after setAsk. A plain value would freeze the first price.
          get item() {
            return quote.get();
          },
        }) as never,
    },
    conversionRateStore: { get: () => 1 },
    portfolioActionButtonViewModel: { onDepositPress },
    localeStore: new LocaleStore(),
    lotSizeStore: new LotSizeStore(),
  };
  // Both models get the same stores and the same instrument, as the slider takes its margins from
  // this one.
  const marginDetailsViewModel = new MarginDetailsViewModel(dependencies, { symbolName: 'EURUSD' });
  const model = new LotsMarginViewModel(dependencies, {
    symbolName: 'EURUSD',
    marginDetailsViewModel,
    hasField,
  });
  return {
    model,
    onDepositPress,
    marginDetailsViewModel,
    setFreeMargin: (next: number) => change({ metrics: { freeMargin: next } }),
    // The bid stays at 0.9, so this moves the margin of a purchase and not that of a sale.
    setAsk: (next: number) => runInAction(() => quote.set({ bid: 0.9, ask: next })),
  };
};

/**
 * The first lot takes 1,000 and each further one 5,000. With 10,000 free that affords 1 + 9,000 /
 * 5,000 = 2.8 lots.
 */
const TIERS = {
  rateType: 'TIERED',
  tiers: [
    { value: 0.01, endVolume: 100_000 },
    { value: 0.05, endVolume: -1 },
  ],
};

describe('the slider', () => {
  // The two numbers are the largest affordable size and the end of the slider, which lies 4 %
  // further, on a size that can be traded and within the instrument's largest. So 2.8 gives 2.912
  // and ends at 2.91, and 98 gives 101.92 and ends at 100.
  it.each<[string, Setting, number, number]>([
    ['a little beyond what the margin affords', {}, 10, 10.4],
    ['to the largest size that it affords', { freeMargin: 1e6 }, 100, 100],
    // 4 % more would be more than the instrument allows.
    ['never beyond the largest size', { freeMargin: 98_000 }, 98, 100],
    ['less far in dearer tiers', { symbol: { marginRate: TIERS } }, 2.8, 2.91],
    ['in whole lots', { symbol: { minOrderSize: 1, minOrderSizeIncrement: 1 }, freeMargin: 9990 }, 9, 9],
    // The smallest size takes 1.6 cents, which is shown as two.
    ['as far for small money', { symbol: { lotSize: 160 }, freeMargin: 3 }, 1.87, 1.94],
  ])('reaches %s', (_, setting, allowed, end) => {
    const { model } = create(setting);
    expect([model.allowedMaxLots, model.maxSliderValue, model.isSliderDisabled]).toEqual([
      allowed,
      end,
      false,
    ]);
  });

  // The thumb is hidden only without an instrument or free margin. With 10 free, the smallest size
  // takes exactly 10, and it has to take less for the slider to move: the thumb shows but is
  // fixed.
  it.each<[string, Setting, boolean]>([
    ['no instrument', { symbol: null }, true],
    ['no free margin', { freeMargin: 0 }, true],
    ['less than none', { freeMargin: -5 }, true],
    ['no more than the smallest size takes', { freeMargin: 10 }, false],
    ['no price yet', { ask: 0 }, false],
  ])('cannot be moved with %s', (_, setting, isHidden) => {
    const { model } = create(setting);
    expect([model.isSliderDisabled, model.isSliderThumbHidden]).toEqual([true, isHidden]);
  });

  it('follows the market, the free margin and the side', () => {
    const { model, setAsk, setFreeMargin } = create();
    const ends: number[] = [];
    // Runs once at the start and then only when the value differs, so a price that leaves the
    // answer alone adds no entry.
    const stop = autorun(() => ends.push(model.allowedMaxLots));
    setAsk(1.1);
    // Not enough to change the answer.
    setAsk(1.10001);
    // At 1,100.01 a lot, 20,000 affords 18.18. The sale that follows takes 900 a lot, which gives
    // 22.22.
    setFreeMargin(20_000);
    model.onTradeSideChange(ProtoOrvoTradeSide.TRADE_SIDE_SELL);
    stop();
    expect(ends).toEqual([10, 9.09, 18.18, 22.22]);
  });

  it('is cheap to keep up with prices', () => {
    const { model, marginDetailsViewModel, setAsk } = create();
    const stop = autorun(() => [model.maxSliderValue, model.isInsufficientMargin, model.isSliderDisabled]);
    // Placed after the first run, so the opening search is not counted.
    const work = vi.spyOn(marginDetailsViewModel, 'getMarginDetails');
    // The ask falls to 0.9999 at most, where 10 lots are still the answer and 10.01 too many.
    // Trying those two sizes settles each price; a search could take up to 16 steps.
    for (let tick = 1; tick <= 100; tick += 1) setAsk(1 - tick * 1e-6);
    stop();
    expect(work.mock.calls.length).toBeLessThan(500);
  });
});

describe('the chosen size', () => {
  it('is the smallest until one is chosen, and takes its margin', () => {
    const { model } = create();
    expect([model.lotsValue, model.formattedLots, model.marginRequiredValue]).toEqual([
      0.01,
      '0.01',
      '$10.00',
    ]);
    model.onSliderValueChange(1);
    expect([model.lotsValue, model.formattedLots, model.marginRequiredValue]).toEqual([
      1,
      '1.00',
      '$1,000.00',
    ]);
    // Zero counts as chosen and does not fall back to the smallest size, so there is neither a
    // text nor a margin for it.
    model.onSliderValueChange(0);
    expect([model.formattedLots, model.marginRequiredValue]).toEqual([undefined, '--']);
  });

  // The size is capped at the instrument's largest before it is compared: 101 counts as 100, which
  // 1e6 affords. Unknown figures of the account give no error, whatever the size.
  it.each<[string, Setting, number, boolean]>([
    ['what the margin affords', {}, 10, false],
    ['more than it affords', {}, 10.01, true],
    ['anything without free margin', { freeMargin: 0 }, 0.01, true],
    ['anything while the account is short of margin', { freeMargin: -5 }, 0.01, true],
    // The field for the size says what is wrong with it.
    ['more than the instrument allows', { freeMargin: 1e6 }, 101, false],
    ['anything before the first price', { ask: 0 }, 50, false],
    ['anything before the figures of the account', { freeMargin: null }, 50, false],
  ])('of %s', (_, setting, lots, isInsufficient) => {
    const { model, onDepositPress } = create(setting);
    model.onSliderValueChange(lots);
    expect(model.errorMessage).toBe(isInsufficient ? 'Not enough margin' : undefined);
    // The press is passed on only while the margin is too small, so it must do nothing in the
    // other cases.
    model.onAddFundsPress();
    expect(onDepositPress).toHaveBeenCalledTimes(isInsufficient ? 1 : 0);
  });

  // Rounded down to the increment first, then held between the smallest and largest size: 0.001
  // becomes 0 and is raised to 0.01.
  it.each([
    [0.299, 0.29],
    [0.001, 0.01],
    [101, 100],
  ])('of %s is one that can be traded, %s, where no field says what is wrong with it', (typed, lots) => {
    const { model } = create({ hasField: false });
    model.onSliderValueChange(typed);
    expect(model.lotsValue).toBe(lots);
  });

  it('is a stake on an account for spread bets', () => {
    expect([create().model.lotsLabel, create({ isSpreadBetAccount: true }).model.lotsLabel]).toEqual([
      'Lots',
      'Stake',
    ]);
  });
});
