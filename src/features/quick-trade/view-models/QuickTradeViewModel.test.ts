/*
 * Checks how the size field of a quick trade keeps in step with the stored size, and which presses
 * lead to an order. start builds a model on a real LotSizeStore and a small observable market,
 * starts its initializer and returns them with a helper for typing. Time is a plain number behind
 * performance.now, which a test moves by hand to land inside or outside the pause after a press or
 * a change of size. The calls of the place spy show whether an order was asked for.
 */
import { observable, runInAction } from 'mobx';
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { LotSizeStore } from '#/features/trading/stores/LotSizeStore';
import { localeMap } from '#/localisation/localeMap';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../test/doubles/createFakeSymbol';
import { QuickTradeViewModel } from './QuickTradeViewModel';

const numericFormatterStore = createFakeNumericFormatterStore();
/**
 * The limits for the typed sizes: 0.01 is too small, 21 too large, and 0.555 does not fit the
 * step.
 */
const symbol = createFakeSymbol({ minOrderSize: 0.02, maxOrderSize: 20, minOrderSizeIncrement: 0.01 });
/**
 * The spies outlive a single test, which is why beforeEach clears their calls.
 */
const place = vi.fn(async (_press: object) => {});
const reportTap = vi.fn();
let now = 0;

beforeEach(() => {
  vi.clearAllMocks();
  // The mock reads the variable at each call, so moving it counts at once.
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  onTestFinished(() => {
    vi.restoreAllMocks();
  });
});

const start = async ({
  stored,
  isSpreadBetAccount = false,
}: {
  stored?: number;
  isSpreadBetAccount?: boolean;
} = {}) => {
  const lotSizeStore = new LotSizeStore();
  // Has to come before the model, which takes its first size from the store. A stored 0 is a case
  // of its own, so the check is against undefined.
  if (stored !== undefined) lotSizeStore.set('EURUSD', stored);
  // A size above freeLots counts as a balance error, so 0.01 puts even the smallest order out of
  // reach.
  const market = observable({ hasPrice: true, isLive: true, freeLots: 1000 });
  const stores = {
    activeTradingAccountStore: { isSpreadBetAccount },
    datadogStore: { trackDisabledTapAction: reportTap },
    localeStore: { strings: localeMap.en },
    lotSizeStore,
    marketDataStore: { hasMarketData: () => market.hasPrice, isPriceLive: () => market.isLive },
    numericFormatterStore,
    orderPlacementStore: { onQuickTradePress: place },
  };
  const model = new QuickTradeViewModel(stores as never, {
    symbol,
    marginDetailsViewModel: { isBalanceError: (lots = 0) => lots > market.freeLots },
    journey: 'News',
    mlInstanceId: 'ml',
  });
  onTestFinished(await model.initializer.start());
  const field = model.lotsInputViewModel;
  // Focuses the field and does not blur it, so it still counts as being edited afterwards and a
  // stored size cannot replace the text. A test that needs the field left calls onInputBlur
  // itself.
  const type = (text: string) => {
    field.onInputFocus();
    field.onInputChange(text);
  };
  // Long after whatever came before.
  now += 10_000;
  return { model, field, type, lotSizeStore, market };
};

describe('the size', () => {
  // A missing entry and a stored 0 both give the smallest size.
  it.each([
    [undefined, '0.02'],
    [0, '0.02'],
    [1.5, '1.50'],
  ])('that was last entered, %s, starts the field as %s', async (stored, text) => {
    expect((await start({ stored })).field.displayValue).toBe(text);
  });

  it('follows the ticket and the chart, and falls back to the smallest when a trade has used it up', async () => {
    const { field, lotSizeStore } = await start();
    lotSizeStore.set('EURUSD', 3);
    expect(field.value).toBe(3);
    // This is what a placed trade does to the store. With no size left, the field goes to the
    // minimum of 0.02.
    lotSizeStore.remove('EURUSD');
    expect(field.value).toBe(0.02);
  });

  it('stands still under another screen, and is the one that was chosen there once that has gone', async () => {
    const { field, lotSizeStore, model } = await start();
    model.onCover();
    lotSizeStore.set('EURUSD', 3);
    expect(field.value).toBe(0.02);
    model.onUncover();
    expect(field.value).toBe(3);
    // The 3 has come into the field at this very moment, so the press counts as too soon.
    await model.onBuyPress();
    expect(place).not.toHaveBeenCalled();
  });

  it('is remembered with each keystroke, and left alone while it is typed', async () => {
    const { field, type, lotSizeStore } = await start();
    // A 0 is no size to remember, so the store has no entry while the text stays as typed.
    type('0');
    expect([field.displayValue, lotSizeStore.get('EURUSD')]).toEqual(['0', undefined]);
    type('0.5');
    expect(lotSizeStore.get('EURUSD')).toBe(0.5);
    lotSizeStore.set('EURUSD', 7);
    expect(field.displayValue).toBe('0.5');
    // Counts on from the 0.5 in the field and not from the 7 in the store, which it overwrites.
    field.onPressIncrement();
    expect(lotSizeStore.get('EURUSD')).toBe(0.51);
  });

  // Empty and 0 mean that no size was chosen, so leaving the field brings the minimum. 50 is above
  // the maximum of 20 but is a size, so it stays with its error, as does the text that is no
  // number.
  it.each([
    ['50', '50.00', true],
    ['1.2.3', '1.2.3', true],
    ['', '0.02', false],
    ['0', '0.02', false],
    ['0.5', '0.50', false],
    // Rounded, it would be another size than the one that was typed.
    ['0.555', '0.555', true],
  ])('typed as "%s" stands as %s once the field is left', async (typed, left, hasError) => {
    const { field, type } = await start();
    type(typed);
    field.onInputBlur();
    expect([field.displayValue, field.hasError]).toEqual([left, hasError]);
  });
});

describe('a press', () => {
  it.each([
    ['onSellPress', ProtoOrvoTradeSide.TRADE_SIDE_SELL],
    ['onBuyPress', ProtoOrvoTradeSide.TRADE_SIDE_BUY],
  ] as const)('asks for what the field shows: %s', async (press, side) => {
    const { model, type } = await start();
    type('0.5');
    await model[press]();
    expect(place.mock.calls).toEqual([
      [
        {
          symbol: 'EURUSD',
          side,
          lots: 0.5,
          location: 'Instrument Screen',
          screenId: 'Instrument Screen',
          shouldNavigateBack: false,
          journey: 'News',
          mlInstanceId: 'ml',
        },
      ],
    ]);
  });

  // The texts fail in different ways: no size, no number, below the minimum, off the step, above
  // the maximum. onBuyPress is called all the same, to show that it checks for itself and does not
  // rely on a disabled button.
  it.each(['', '0', '.', '0.01', '0.555', '21'])(
    'asks for nothing while the field holds "%s"',
    async (text) => {
      const { model, type } = await start();
      type(text);
      await model.onBuyPress();
      expect([model.canTrade, place.mock.calls]).toEqual([false, []]);
    },
  );

  // The field keeps its valid 0.02, so it is the missing price, the stale price or the margin that
  // refuses.
  it.each([{ hasPrice: false }, { isLive: false }, { freeLots: 0.01 }])(
    'asks for nothing with %j',
    async (change) => {
      const { model, market } = await start();
      runInAction(() => Object.assign(market, change));
      await model.onBuyPress();
      expect([model.canTrade, place.mock.calls]).toEqual([false, []]);
    },
  );

  it('counts once when it is a double tap, also with a reply in between', async () => {
    const { model } = await start();
    await model.onBuyPress();
    now += 300;
    await model.onBuyPress();
    expect(place).toHaveBeenCalledTimes(1);
    // This is 600 ms after the press that counted, but only 300 ms after the one that did not.
    // That the next press goes through shows that a refused press does not lengthen the pause.
    now += 300;
    await model.onBuyPress();
    expect(place).toHaveBeenCalledTimes(2);
  });

  it.each<[string, (started: Awaited<ReturnType<typeof start>>) => void]>([
    [
      'left empty',
      ({ field }) => {
        field.onInputChange('');
        field.onInputBlur();
      },
    ],
    [
      'emptied by the trade before',
      ({ field, lotSizeStore }) => {
        // Leaves a valid 5 that matches the store, so that the removal alone changes the field.
        field.onInputChange('5');
        field.onInputBlur();
        lotSizeStore.remove('EURUSD');
      },
    ],
  ])('is not meant for the size that has just come into a field %s', async (_, change) => {
    const started = await start();
    started.type('50');
    change(started);
    now += 100;
    await started.model.onBuyPress();
    // 0.02 is a valid size and canTrade is true, so only the pause holds this press back.
    expect([started.model.canTrade, place.mock.calls]).toEqual([true, []]);
    now += 500;
    await started.model.onBuyPress();
    expect(place).toHaveBeenCalledTimes(1);
  });
});

it('speaks of a stake on a spread-bet account', async () => {
  const { field, model, type } = await start({ isSpreadBetAccount: true });
  const { title, placeholder } = localeMap.en.tradingScreen.orderEntry.units;
  expect([model.lotsLabel, model.lotsPlaceholder]).toEqual([title.stakes, placeholder.stakes]);
  // Below the minimum of 0.02, to bring up the message in its wording for stakes.
  type('0.01');
  expect(field.errorMessage).toBe(
    localeMap.en.tradingScreen.orderEntry.validationErrorMessages.stakeMin('0.02'),
  );
});
