/*
 * Runs the whole protection editor against an observable fake trade and checks that price, pips
 * and amount stay in agreement. `open` builds the trade, starts the editor's reactions and
 * switches a new protection on; its helpers then act as the user, the market or the broker. Most
 * expectations use `read`, which puts the shared price before the texts of the three fields. The
 * numbers follow from one lot of 100,000 at 1.1, where a pip of 0.0001 is worth 10 at a conversion
 * rate of 1.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, describe, expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { createFakeNumericFormatterStore } from '../../../../../test/doubles/createFakeNumericFormatterStore';
import { createFakeSymbol } from '../../../../../test/doubles/createFakeSymbol';
import { getPriceInitialValue } from './getPriceInitialValue';
import { getRiskRewardRatio } from './getRiskRewardRatio';
import {
  type SLTPUnit,
  SLTPViewModel,
  type SLTPViewModelDeps,
  type SLTPViewModelParams,
} from './SLTPViewModel';

const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;

/** Each of its prices is worth 25. */
const COARSE = {
  entryPrice: 5000,
  symbol: createFakeSymbol({ digits: 2, priceIncrement: 0.25, pipSize: 1 }),
  volume: 100,
};
/**
 * Bought at 5000 with the market at 5010, so a stop loss may also lie above the entry, where it
 * secures a gain.
 */
const COARSE_IN_PROFIT = { ...COARSE, validationPriceBasis: 5010 };

/**
 * Without `readonly`, so that `change` can assign to the fields.
 */
type Host = { -readonly [Key in keyof SLTPViewModelDeps]: SLTPViewModelDeps[Key] };
type Options = Partial<SLTPViewModelParams> & {
  host?: Partial<Host>;
  locale?: 'en' | 'de' | 'ar';
  savedPrice?: number;
};

const running: SLTPViewModel[] = [];
afterEach(() => {
  // `splice(0)` empties the list while handing out its editors, so each one is cleared once and
  // its reactions do not run on into later tests.
  for (const editor of running.splice(0)) editor.initializer.clear();
});

/** An editor for a trade of one lot at 1.1, in an app that runs. Without an existing price it has just been switched on. */
const open = ({ host: changes, locale = 'en', savedPrice, ...params }: Options = {}) => {
  const events: [string, object][] = [];
  // Shallow on purpose: replacing a field triggers reactions, while the symbol, the stores and the
  // strings remain the plain objects they are. The changes are spread last, so an explicit
  // undefined removes a default.
  const host: Host = observable(
    {
      entryPrice: 1.1,
      validationPriceBasis: undefined,
      initialPriceBasis: undefined,
      side: BUY,
      symbol: createFakeSymbol(),
      symbolName: 'EURUSD',
      volume: 100_000,
      conversionRate: 1,
      accountCurrency: 'USD',
      pendingOrderEntryType: 'market',
      strings: localeMap.en,
      isRTL: locale === 'ar',
      numericFormatterStore: createFakeNumericFormatterStore({
        locale,
        isRTL: locale === 'ar',
        punctuationConfig: { enabled: true },
      }),
      featureFlagsStore: { get: () => undefined },
      analyticsStore: { track: async (name: string, properties: object) => events.push([name, properties]) },
      ...changes,
    } as unknown as Host,
    {},
    { deep: false },
  );
  // The other fields are inherited from the host. These two fall back to the entry price, so a
  // test that moves only `entryPrice` moves the market as well, unless it sets a basis of its own.
  const trade: SLTPViewModelDeps = Object.create(host, {
    validationPriceBasis: { get: () => host.validationPriceBasis ?? host.entryPrice },
    initialPriceBasis: { get: () => host.initialPriceBasis ?? host.entryPrice },
  });
  // Observable, so that `save` reaches the editor as news from the broker would.
  const saved = observable({ price: savedPrice });
  const editor = new SLTPViewModel(trade, {
    section: 'SL',
    location: 'Here',
    getSavedPrice: () => saved.price,
    ...params,
  });
  running.push(editor);
  editor.initializer.start();
  // A new protection is switched on only after the reactions have started. That switch is reported
  // too, so the list of events begins with it.
  if (!savedPrice) editor.onToggle();
  const getInput = (unit: SLTPUnit) =>
    ({ Price: editor.priceViewModel, Pips: editor.pipsViewModel, Amount: editor.amountViewModel })[unit]
      .input!;
  return {
    editor,
    events,
    getInput,
    // One action for all values, so reactions see the finished trade and not a half-changed one.
    change: (values: Partial<Host>) => runInAction(() => Object.assign(host, values)),
    /** What the broker says that the trade has. */
    save: (price: number | undefined) =>
      runInAction(() => {
        saved.price = price;
      }),
    /** As a user does: on the tab, in the field, and out of it. */
    enter: (unit: SLTPUnit, text: string) => {
      editor.onSelectTab(unit);
      const input = getInput(unit);
      input.onInputFocus();
      input.onInputChange(text);
      input.onInputBlur();
    },
    // The order is price, then the fields of Price, Pips and Amount, so index 3 is the amount. A
    // field that does not exist yet reads as undefined.
    read: () => [editor.price, ...editor.tabs.map((unit) => getInput(unit)?.displayValue)],
  };
};

// Twenty pips below 1.1 is 1.098 and loses 200. The amount of -100.4 falls between two prices and
// goes to 1.099, which loses 100, yet the field keeps the typed figure.
it.each([
  ['SL', BUY, 'Pips', '20', [1.098, '1.09800', '20.0', '-200.00']],
  ['SL', BUY, 'Amount', '-100.4', [1.099, '1.09900', '10.0', '-100.40']],
  ['TP', BUY, 'Price', '1.1015', [1.1015, '1.10150', '15.0', '150.00']],
  ['SL', SELL, 'Price', '1.1015', [1.1015, '1.10150', '15.0', '-150.00']],
  ['TP', SELL, 'Pips', '7.5', [1.09925, '1.09925', '7.5', '75.00']],
] as const)('%s of side %i: in %s, %s stands in all fields', (section, side, unit, text, fields) => {
  const { editor, enter, read } = open({ section, host: { side } });
  enter(unit, text);
  expect(read()).toEqual(fields);
  expect(editor.hasError).toBe(false);
});

// The stop lies 20 pips away. A target at 1.106 is 60 pips away, hence 1:3; one at 1.094 would be
// a loss for a buy, so there is no ratio.
it('counts no take profit on the wrong side as a reward', () => {
  const [stop, take] = [open(), open({ section: 'TP' })];
  stop.enter('Pips', '20');
  const readRatio = (takeProfit: string) => {
    take.enter('Price', takeProfit);
    const format = { isRTL: false, numericFormatterStore: createFakeNumericFormatterStore() };
    return getRiskRewardRatio(stop.editor, take.editor, format);
  };
  expect([readRatio('1.106'), readRatio('1.094')]).toEqual(['1:3', undefined]);
});

// The usual start is five pips from the entry. 1.0995 stays when the closing price is 1.0998, but
// a closing price of 1.0995 pushes the start five pips further, to 1.099. A take profit is
// measured from the entry and ignores the closing price.
it.each([
  ['SL', BUY, 1.0998, 1.0995],
  ['SL', BUY, 1.0995, 1.099],
  ['SL', SELL, 1.1008, 1.1013],
  ['TP', BUY, 1.0992, 1.1005],
] as const)(
  '%s of side %i begins where the broker takes it: beyond a closing price of %f',
  (section, side, closingPrice, price) => {
    const { editor, enter, getInput } = open({ section, host: { side, closingPrice } });
    expect([editor.price, editor.hasError]).toEqual([price, false]);
    // Up to the closing price for a stop loss, and up to the entry for a take profit.
    for (const tooNear of [closingPrice, (closingPrice + 1.1) / 2]) {
      // Five fixed decimals, as a user would type them; the mean of two prices could otherwise
      // bring floating-point noise into the text.
      enter('Price', tooNear.toFixed(5));
      expect(getInput('Price').hasError).toBe(true);
    }
  },
);

// The start is 5.1 pips away, or the least distance if that is larger: 20 pips from 1.1 give
// 1.102. A least distance of 0 still leaves one price increment, so 1.09999 passes and 1.1 does
// not.
it.each([
  ['SL', BUY, 0, 1.09949, [1.09999, 1.1]],
  ['TP', BUY, 5, 1.10051, [1.1005, 1.10049]],
  ['SL', SELL, 20, 1.102, [1.102, 1.10199]],
] as const)(
  '%s of side %i on a screen with distances of its own, at least %i pips, begins at %f',
  (section, side, least, price, [nearest, tooNear]) => {
    const { editor, enter } = open({ section, host: { side, protectionDistances: { initial: 5.1, least } } });
    expect([editor.price, editor.hasError]).toEqual([price, false]);
    enter('Price', nearest.toFixed(5));
    expect(editor.hasError).toBe(false);
    enter('Price', tooNear.toFixed(5));
    expect(editor.hasError).toBe(true);
  },
);

// 4990.125 is off the grid as well, but the decimals are named first. Trailing zeros do not count
// as decimals, so 4990.7500 passes.
it.each([
  ['4990.1', 'Price must be a multiple of 0.25'],
  ['4990.125', 'Too many decimal places in the price. Maximum: 2'],
  ['4990.75', undefined],
  ['4990.7500', undefined],
])('on a coarse grid, answers the price %s with "%s" and never sends its neighbour', (text, message) => {
  const symbol = createFakeSymbol({ digits: 2, priceIncrement: 0.25, pipSize: 1 });
  const { editor, enter, getInput } = open({ host: { entryPrice: 5000, symbol, volume: 10 } });
  enter('Price', text);
  expect(getInput('Price').errorMessage).toBe(message);
  expect([editor.price, editor.hasError]).toEqual(message ? [undefined, true] : [4990.75, false]);
});

// From 4990.3 one press gives 4990.5. Adding 0.25 would give 4990.55, which is off the grid again.
it('leads from a price between two of a coarse grid to the next one, and not past it', () => {
  const symbol = createFakeSymbol({ digits: 2, priceIncrement: 0.25, pipSize: 1 });
  const { editor, enter, getInput } = open({ host: { entryPrice: 5000, symbol, volume: 10 } });
  enter('Price', '4990.3');
  getInput('Price').onPressIncrement();
  expect([editor.price, editor.hasError]).toEqual([4990.5, false]);
});

// A pip equals one price increment here, so the field has no decimals. If it dropped the point,
// the distance would become ten times what was meant; instead the text stays and gets a message.
it('where only whole pips exist, the keys 12.5 do not make 125', () => {
  const { editor, getInput } = open({ host: { symbol: createFakeSymbol({ pipSize: 0.00001 }) } });
  editor.onSelectTab('Pips');
  const input = getInput('Pips');
  input.onInputChange('');
  for (const key of '12.5') input.onInputChange(input.displayValue + key);
  input.onInputBlur();
  expect([input.displayValue, input.errorMessage]).toEqual(['12.5', 'Enter a whole number']);
  expect(editor.hasError).toBe(true);
});

it('takes decimal commas, and shows them', () => {
  const { enter, editor, read } = open({ locale: 'de' });
  enter('Pips', '12,5');
  expect(read()).toEqual([1.09875, '1,09875', '12,5', '-125,00']);
  // Both are written from the shared price, so they use the comma although nobody typed in those
  // units.
  expect([editor.priceViewModel.displayPips, editor.pipsViewModel.displayPrice]).toEqual(['12,5', '1,09875']);
});

it.each([
  [false, 1.1, BUY, true, 1.0995],
  [false, 1.1, SELL, true, 1.1005],
  [true, 1.1, BUY, true, 1.0945],
  // Off the grid it would not be the price that is sent.
  [true, 1.23457, BUY, false, 1.24074],
  [true, 0.0002, BUY, true, 0.00019],
  [false, 0.0004, BUY, true, 0.00001],
  // Five spreads are more than five pips, or than half a per cent.
  [false, 1.1, BUY, true, 1.099, 0.0002],
  [false, 1.1, SELL, false, 1.099, 0.0002],
  [false, 1.1, BUY, false, 1.101, 0.0002],
  [true, 1.1, SELL, true, 1.1055, 0.0002],
  [true, 1.1, SELL, true, 1.11, 0.002],
  // They would reach zero.
  [false, 1.1, BUY, true, 1.0995, 0.22],
  [false, 1.1, SELL, true, 2.2, 0.22],
])(
  'by percentage %s, a protection of a trade at %f begins at a price that can be sent',
  (usesPercentage, entryPrice, side, isStopLoss, price, spread?: number) => {
    const { pipSize, priceIncrement } = createFakeSymbol();
    const trade = { usesPercentage, entryPrice, side, isStopLoss, pipSize, priceIncrement, spread };
    expect(getPriceInitialValue(trade)).toBe(price);
  },
);

// A distance or amount is held only while its own tab is open and it was the last thing typed. In
// the other cases the price is fixed and the distance grows: 1.098 is 20 pips from 1.1 and 21 from
// 1.1001.
describe('when the market moves by a pip', () => {
  it.each([
    ['a price stays', 'Price', '1.098', 'Price', [1.098, '1.09800', '21.0', '-210.00']],
    [
      'a price stays while its distance is looked at',
      'Price',
      '1.098',
      'Pips',
      [1.098, '1.09800', '21.0', '-210.00'],
    ],
    ['a distance holds', 'Pips', '20', 'Pips', [1.0981, '1.09810', '20.0', '-200.00']],
    [
      'the price of a distance stays while it is on screen',
      'Pips',
      '20',
      'Price',
      [1.098, '1.09800', '21.0', '-210.00'],
    ],
    ['an amount holds', 'Amount', '-200', 'Amount', [1.0981, '1.09810', '20.0', '-200']],
  ] as const)('%s', (_, unit, text, tab, fields) => {
    const { change, editor, enter, read } = open();
    enter(unit, text);
    editor.onSelectTab(tab);
    change({ entryPrice: 1.1001 });
    // Compared as numbers, because a held amount may stand there as -200 or as -200.00.
    expect(read().map(String).map(parseFloat)).toEqual(fields.map(String).map(parseFloat));
  });
});

// With pips of 0.00003, the price 1.09801 is 66.33… pips from 1.1. No text in the field says that
// exactly, so reading the text back on focus or blur could shift the price.
it('does not move the price when a field is only looked at or focused', () => {
  const { change, editor, enter, getInput, read } = open({
    host: { symbol: createFakeSymbol({ pipSize: 0.00003 }) },
  });
  enter('Price', '1.09801');
  for (const tab of [...editor.tabs, ...editor.tabs]) {
    editor.onSelectTab(tab);
    getInput(tab).onInputFocus();
    const text = getInput(tab).displayValue;
    change({ entryPrice: tab === 'Pips' ? 1.10007 : 1.10003 });
    // Not under the finger of somebody who is about to type.
    expect(getInput(tab).displayValue).toBe(text);
    // Only the pips field is left properly. The last tab of the loop, Amount, keeps its focus,
    // which the check after the loop relies on.
    if (tab === 'Pips') getInput(tab).onInputBlur();
    expect(editor.price).toBe(1.09801);
  }
  expect(editor.isInputFocused).toBe(true);
  editor.onSelectTab('Price');
  editor.onSelectTab('Amount');
  // Choosing another tab ends the focus even though no blur was reported.
  expect(editor.isInputFocused).toBe(false);
  expect(read()[3]).toBe('-202.00');
});

describe('an emptied field', () => {
  it.each(['Price', 'Pips', 'Amount'] as const)(
    'of %s gives no price, and leaves the others alone',
    (unit) => {
      const { change, editor, enter, getInput, read } = open();
      const before = read();
      // A lone sign or point holds no digit, so it counts as an empty field.
      for (const text of ['', '-', '.']) {
        enter(unit, text);
        editor.onSelectTab(unit);
        change({ entryPrice: 1.1001, volume: 200_000 });
        // Each change is taken back, and the sides below end on BUY, so the trade is the original
        // one when the fields are compared with `before`.
        change({ entryPrice: 1.1, volume: 100_000 });
        for (const side of [SELL, BUY]) {
          change({ side });
          editor.onTradeSideChange();
        }
        expect([editor.price, editor.amount, editor.hasError, editor.isInputHasValue]).toEqual([
          undefined,
          undefined,
          true,
          false,
        ]);
        expect(getInput(unit).displayValue).toBe('');
      }
      // The price is undefined and the emptied field is an empty string; what remains are the two
      // untouched fields.
      expect(read().filter(Boolean)).toHaveLength(2);
      editor.onSelectTab(unit === 'Price' ? 'Pips' : 'Price');
      // Opening another tab gives up the emptied text and brings back the price from before.
      expect([editor.hasError, ...read()]).toEqual([false, ...before]);
      editor.onSelectTab(unit);
      expect([editor.hasError, editor.price]).toEqual([false, before[0]]);
    },
  );
});

it('a price that was deleted digit by digit does not come back as its first one in another unit', () => {
  const gold = { digits: 2, pipSize: 0.1, priceIncrement: 0.01 };
  const { editor, getInput, read } = open({ host: { entryPrice: 3950, symbol: createFakeSymbol(gold) } });
  const before = read();
  // Every text but the last is a valid stop loss below 3950, so the shared price passes through
  // 394 and 39 down to 3. Leaving the emptied field must restore the price from before the
  // deletion, not that 3.
  for (const text of ['3948.9', '3948', '394', '39', '3', '']) getInput('Price').onInputChange(text);
  editor.onSelectTab('Pips');
  expect(read()).toEqual(before);
});

describe('what arrives late', () => {
  it('the market: the fields appear with it, and the price stays from then on', () => {
    const { change, editor, read } = open({ host: { entryPrice: undefined, symbol: undefined } });
    expect([editor.hasError, ...read()]).toEqual([true, undefined, undefined, undefined, undefined]);
    change({ entryPrice: 1.1 });
    // The entry price alone is not enough: the grid and the pip size come with the symbol.
    change({ symbol: createFakeSymbol() });
    expect(read()).toEqual([1.0995, '1.09950', '5.0', '-50.00']);
    change({ entryPrice: 1.1001 });
    // A start worked out anew would be 1.0996.
    expect(editor.price).toBe(1.0995);
  });

  it('the price of a pending order, digit by digit', () => {
    const { change, editor, enter } = open({
      host: { entryPrice: undefined, pendingOrderEntryType: 'limit' },
    });
    // Until the user enters something, the start follows the entry: five pips below 1.2 is 1.1995.
    // After that the typed price stays.
    for (const entryPrice of [1, 1.2]) change({ entryPrice });
    expect(editor.price).toBe(1.1995);
    enter('Price', '1.19');
    change({ entryPrice: 1.21 });
    expect(editor.price).toBe(1.19);
  });

  it('the conversion rate, for an amount that is shown and for one that was typed', () => {
    const { change, editor, enter, read } = open({ host: { conversionRate: undefined } });
    editor.onSelectTab('Amount');
    // Price and distance need no conversion rate, so only the amount is blank.
    expect(read()).toEqual([1.0995, '1.09950', '5.0', '']);
    change({ conversionRate: 2 });
    expect(read()[3]).toBe('-100.00');
    change({ conversionRate: undefined });
    enter('Amount', '-60');
    expect([editor.price, editor.hasError, editor.amountViewModel.displayPrice]).toEqual([
      undefined,
      true,
      '--',
    ]);
    change({ conversionRate: 2 });
    // The typed amount has waited for the rate: 60 is 0.0003 on 100,000 at a rate of 2, hence
    // 1.0997.
    expect([editor.price, editor.hasError]).toEqual([1.0997, false]);
  });
});

it('keeps the price when the size changes, also through an empty field, and tells the new amount', () => {
  const { change, enter, getInput, read } = open();
  enter('Amount', '-80');
  // The buttons and the slider of the size leave the focus where it is.
  getInput('Amount').onInputFocus();
  // The zero stands for an emptied size field and counts as unknown. The price of 1.0992 survives
  // it, and 8 pips on 300,000 are then worth 240.
  for (const volume of [200_000, 0, 300_000]) change({ volume });
  expect(read()).toEqual([1.0992, '1.09920', '8.0', '-240.00']);
});

it.each(['Price', 'Pips', 'Amount'] as const)(
  'on the tab %s, a change of side mirrors the distance',
  (tab) => {
    const { change, editor, enter, read } = open();
    enter('Price', '1.098');
    editor.onSelectTab(tab);
    // Side and entry change in one action together with the call, so no reaction runs in between.
    // The distance is that of the old entry, 20 pips; measured from 1.0999 it would be only 19.
    runInAction(() => {
      change({ side: SELL, entryPrice: 1.0999 });
      editor.onTradeSideChange();
    });
    expect(read()).toEqual([1.1019, '1.10190', '20.0', '-200.00']);
  },
);

// The price can only express -100.00, so working the amount out from it would lose the 40 cents.
it('keeps an amount to the cent when the side changes', () => {
  const { change, editor, enter, read } = open();
  enter('Amount', '-100.40');
  change({ side: SELL });
  editor.onTradeSideChange();
  expect(read()).toEqual([1.101, '1.10100', '10.0', '-100.40']);
});

// A price step is worth 25, so 65 is 2.6 steps. A stop loss takes the two whole steps and loses no
// more than was typed; a take profit takes three and gains no less.
it.each([
  ['SL', BUY, '-65', 4999.5, '-50.00'],
  ['SL', SELL, '-74.99', 5000.5, '-50.00'],
  ['SL', BUY, '-75', 4999.25, '-75.00'],
  ['TP', BUY, '65', 5000.75, '75.00'],
] as const)(
  '%s of side %i: %s typed in money goes to %f, and what shows there leads to the same price again',
  (section, side, text, price, shown) => {
    const { editor, enter, getInput } = open({ section, host: { ...COARSE, side } });
    enter('Amount', text);
    expect(editor.price).toBe(price);
    editor.onSelectTab('Price');
    // Away from its tab, the amount field gives up the typed text and shows what the price is
    // really worth.
    editor.onSyncValues(price);
    expect(getInput('Amount').displayValue).toBe(shown);
    enter('Amount', shown);
    expect(editor.price).toBe(price);
  },
);

it('turns the sign of a distance at once', () => {
  const { editor, enter, read } = open({ locale: 'de' });
  editor.onPositiveNegativeSignPress();
  // The first press leaves the price alone; only a distance or an amount has a sign to turn.
  expect(read()[0]).toBe(1.0995);
  enter('Amount', '50,00');
  // A gain of 50 puts this stop loss above the entry, and the next press mirrors it to the other
  // side.
  expect(editor.price).toBe(1.1005);
  editor.onPositiveNegativeSignPress();
  expect(read()).toEqual([1.0995, '1,09950', '5,0', '-50,00']);
  editor.onPositiveNegativeSignPress();
  expect(editor.price).toBe(1.1005);
  enter('Amount', '');
  editor.onPositiveNegativeSignPress();
  expect(read()[3]).toBe('');
});

const LOSS = 'Stop loss';
// The nearest stop loss is one increment from 1.1: 1.09999, 0.1 pips or -1.00. The furthest is the
// smallest price, 0.00001, which is 10,999.9 pips or -109,999.00. With the market at 1.102 the
// limit is 1.10199, a gain of 19.9 pips or 199. On the coarse grid -24.99 is within the bounds,
// but no price stands for it, so the nearest real loss is named.
it.each([
  [{}, 'Price', '1.1', `${LOSS} must be lower than or equal to 1.09999`],
  [{}, 'Price', '1.09999', undefined],
  [{}, 'Price', '0', `${LOSS} can’t be zero`],
  [{}, 'Pips', '-', 'Enter a stop loss'],
  [{}, 'Pips', '0', `${LOSS} can’t be zero`],
  [{}, 'Pips', '-3', `Minimum stop loss is 0.1 pips`],
  [{}, 'Pips', '11000', `${LOSS} must be lower than or equal to 10,999.9 pips`],
  [{}, 'Amount', '-0.5', `${LOSS} must be lower than or equal to -1.00`],
  [{}, 'Amount', '-200000', 'Maximum stop loss is -109,999.00'],
  [{ section: 'TP' }, 'Amount', '0.5', 'Minimum take profit is +1.00'],
  [{ section: 'TP' }, 'Amount', '5000000', undefined],
  [{ locale: 'de' }, 'Pips', '11000', `${LOSS} must be lower than or equal to 10.999,9 pips`],
  [{ locale: 'ar' }, 'Price', '١٫١', `${LOSS} must be lower than or equal to 1.09999`],
  [{ host: { conversionRate: undefined } }, 'Price', '1.2', `${LOSS} must be lower than or equal to 1.09999`],
  [{ host: { conversionRate: undefined } }, 'Price', '1.09', 'Conversion rate unavailable. Try again later'],
  [{ host: { conversionRate: undefined } }, 'Amount', '5', 'Conversion rate unavailable. Try again later'],
  [{ savedPrice: 1.09, host: { conversionRate: undefined } }, 'Price', '1.09', undefined],
  // A position in profit: its stop loss may secure some of that, or nothing.
  [{ savedPrice: 1.09, host: { validationPriceBasis: 1.102 } }, 'Pips', '0', undefined],
  [
    { savedPrice: 1.09, host: { validationPriceBasis: 1.102 } },
    'Pips',
    '-20',
    'Minimum stop loss is -19.9 pips',
  ],
  [{ savedPrice: 1.09, host: { validationPriceBasis: 1.102 } }, 'Amount', '199', undefined],
  // The next price loses 25.
  [
    { savedPrice: 4900, host: COARSE_IN_PROFIT },
    'Amount',
    '-24.99',
    `${LOSS} must be lower than or equal to -25.00`,
  ],
  [{ savedPrice: 4900, host: COARSE_IN_PROFIT }, 'Amount', '-25', undefined],
  [{ savedPrice: 4900, host: COARSE_IN_PROFIT }, 'Amount', '0', undefined],
] as const)('with %j, %s %s is answered with "%s"', (options, unit, text, message) => {
  const { editor, getInput } = open(options as Options);
  editor.onSelectTab(unit);
  getInput(unit).onInputChange(text);
  expect(getInput(unit).errorMessage).toBe(message);
  expect(editor.hasError).toBe(message !== undefined);
});

// One increment is worth 0.12345 here, so the message has to round it. The field must round its
// bounds in the same way, or the very number it names would be refused.
it.each([
  ['SL', 'Amount', '5'],
  ['SL', 'Amount', '-9999999'],
  ['TP', 'Amount', '0.01'],
  ['SL', 'Pips', '-5'],
  ['SL', 'Pips', '99999999'],
] as const)('the bound that the message for %s in %s names can be entered', (section, unit, text) => {
  // It lies between two cents, and between two steps of the field.
  const { editor, getInput } = open({ section, host: { entryPrice: 1.10003, conversionRate: 0.12345 } });
  editor.onSelectTab(unit);
  getInput(unit).onInputChange(text);
  const bound = getInput(unit).errorMessage?.match(/[-\d.,]*\d/)?.[0] ?? '';
  // The commas only group thousands in this locale and are removed, as a user would type the
  // number.
  getInput(unit).onInputChange(bound.replaceAll(',', ''));
  // An empty text has no message either, so the digit check makes sure that a bound was really
  // found and entered.
  expect([bound, getInput(unit).errorMessage]).toEqual([expect.stringMatching(/\d/), undefined]);
});

describe('a protection that exists', () => {
  it('is changed by another price, or by switching it off', () => {
    const { editor, enter, getInput, change } = open({
      savedPrice: 1.098,
      host: { pendingOrderEntryType: undefined },
    });
    // A new rate changes the worth of the protection but not its price, so nothing is dirty.
    change({ conversionRate: 1.01 });
    expect([editor.enabled, editor.isDirty, editor.price]).toEqual([true, false, 1.098]);
    enter('Pips', '30');
    expect(editor.isDirty).toBe(true);
    enter('Pips', '20');
    // Prices are compared, not texts: 20 pips lead back to the saved 1.098.
    expect(editor.isDirty).toBe(false);
    enter('Price', '');
    expect(editor.isDirty).toBe(true);
    editor.onToggle();
    // Switched off, it differs from the trade, which still has the protection, but a missing price
    // is no fault any more.
    expect([editor.isDirty, editor.price, editor.hasError]).toEqual([true, undefined, false]);
    editor.onToggle();
    expect([editor.isDirty, getInput('Price').displayValue]).toEqual([false, '1.09800']);
    enter('Pips', '30');
    editor.onToggle();
    editor.onToggle();
    change({ entryPrice: 1.1001 });
    // The tab is remembered, but the 30 pips are not: the saved price is back and does not move
    // with the entry.
    expect([editor.selectedTab, editor.price]).toEqual(['Pips', 1.098]);
  });

  it('follows a line that is dragged on the chart', () => {
    const { change, editor, enter, read } = open({ savedPrice: 1.098 });
    enter('Pips', '30');
    // The dragged price replaces the typed 30 pips. If that distance were still held, the move of
    // the entry below would carry the price along.
    editor.onSyncValues(1.0985);
    expect(read()).toEqual([1.0985, '1.09850', '15.0', '-150.00']);
    change({ entryPrice: 1.1001 });
    expect(read()).toEqual([1.0985, '1.09850', '16.0', '-160.00']);
    editor.onSyncValues(1.1001);
    expect(read()).toEqual([1.1001, '1.10010', '0.0', '0.00']);
  });

  it('is as changed as what the trade has says', () => {
    const { editor, enter, save } = open({ savedPrice: 1.098 });
    enter('Price', '1.097');
    // The broker has not taken it, and another device has moved it.
    save(1.0985);
    // A saved price that differs from the edit does not overwrite it. Once the two agree there is
    // no edit left, and the editor follows the broker again.
    expect([editor.price, editor.isDirty]).toEqual([1.097, true]);
    save(1.097);
    expect([editor.price, editor.isDirty]).toEqual([1.097, false]);
    save(1.096);
    expect([editor.price, editor.isDirty]).toEqual([1.096, false]);
    save(undefined);
    expect([editor.enabled, editor.isDirty]).toEqual([false, false]);
    save(1.095);
    expect([editor.enabled, editor.price, editor.isDirty]).toEqual([true, 1.095, false]);
    editor.onToggle();
    save(1.094);
    // Switching off is an edit too, so a new saved price does not switch the protection on again.
    expect([editor.enabled, editor.isDirty]).toEqual([false, true]);
  });

  it('that was saved as an amount reads as that of its price, which stays when the rate moves', () => {
    const { change, editor, enter, read, save } = open({ savedPrice: 1.098 });
    enter('Amount', '-150.4');
    save(1.0985);
    expect(read()).toEqual([1.0985, '1.09850', '15.0', '-150.00']);
    // If -150.40 were still held, the new rate would move the price to 1.09864.
    change({ conversionRate: 1.1 });
    expect([editor.price, editor.isDirty]).toEqual([1.0985, false]);
  });

  // The usual start of 1.0995 must not replace a price that was set before the entry was known.
  it('stays where it was dragged before the market was known', () => {
    const { change, editor } = open({ host: { entryPrice: undefined } });
    editor.onSyncValues(1.0985);
    change({ entryPrice: 1.1 });
    expect(editor.price).toBe(1.0985);
  });
});

it('begins anew each time it is switched on, and reports the switch', () => {
  const { change, editor, enter, events, getInput, read } = open();
  enter('Price', '1.05');
  getInput('Price').onInputFocus();
  editor.onToggle();
  // This trade has no saved protection, so being switched off is its original state.
  expect([editor.isDirty, editor.isInputFocused, editor.price]).toEqual([false, false, undefined]);
  editor.onToggle();
  expect(read()[0]).toBe(1.0995);
  const report = {
    location: 'Here',
    order_side: 'Buy',
    symbol: 'EURUSD',
    label: 'Stop Loss',
  };
  // The first report belongs to the switch in `open`. Only switching on carries a price, namely
  // the new start.
  expect(events.slice(1)).toEqual([
    ['Toggle Clicked', { ...report, state: false }],
    ['Toggle Clicked', { ...report, state: true, price: '1.0995' }],
  ]);
  editor.onToggle();
  change({ entryPrice: undefined });
  editor.onToggle();
  // With no entry there is no start, and nothing of the earlier price or fields may be left over.
  expect(read()).toEqual([undefined, undefined, undefined, undefined]);
});

it('tells its host of each event of a field', () => {
  const heard: string[] = [];
  const { enter, getInput } = open({ onEvent: ({ action }) => heard.push(action) });
  enter('Pips', '9');
  getInput('Pips').onPressIncrement();
  expect(heard).toEqual(['focus', 'change', 'blur', 'increment']);
});

// One increment on 100 units loses 0.001, which rounds to zero and is written without a minus
// sign.
it('shows a loss of less than a cent as none', () => {
  expect(open({ savedPrice: 1.09999, host: { volume: 100 } }).read()[3]).toBe('0.00');
});

// The code of the currency stands in where it has no symbol, and without a currency the brackets
// go too.
it('names the money of the account', () => {
  const label = (accountCurrency?: string) =>
    open({ host: { accountCurrency } }).editor.amountViewModel.label;
  expect([label('EUR'), label('CHF'), label()]).toEqual(['Amount (€)', 'Amount (CHF)', 'Amount']);
});
