/*
 * Checks which messages of the chart page are read, what they are turned into, and which are
 * refused. Most rows are objects that `read` makes into text first, as the reader takes only text.
 * The last test runs the page's real indicator definitions through the same checks.
 */
import { expect, test } from 'vitest';
import { indicatorDefinitions } from '#/chart-page/indicators/indicatorDefinitions';
import { readPageMessage } from './readPageMessage';

/**
 * `JSON.stringify` leaves out undefined members, so a row with `inputs: undefined` tests a missing
 * list.
 */
const read = (message: unknown) => readPageMessage(JSON.stringify(message));

const period = { name: 'Period', heading: 'Period', type: 'number', defaultInput: 14 };
const settings = { inputs: [period], parameters: [], outputs: [], attributes: { Period: { min: 2 } } };
/**
 * The change is laid over sound settings, so a refused row fails for the one member it names.
 */
const indicator = (change: object, type = 'rsi') => ({
  indicatorLoaded: { indicator: { type, settings: { ...settings, ...change } } },
});

// Only the first key counts, so `themeLoaded` and the second price are dropped. Counts are rounded
// up, 40.2 to 41, and cut at 5000.
test.each<[unknown, unknown]>([
  [{ chartLoaded: true, themeLoaded: true }, { chartLoaded: true }],
  [{ priceLineMoved: { stopLoss: '1.085', price: 2 } }, { priceLineMoved: { stopLoss: 1.085 } }],
  [{ zoomEnded: { minCandles: 1e12 } }, { zoomEnded: { minCandles: 5000 } }],
  [{ zoomLevelChanged: { maxCandles: 40.2 } }, { zoomLevelChanged: { maxCandles: 41 } }],
  [{ webViewError: { message: 'Boom', details: {} } }, { webViewError: { message: 'Boom', details: '' } }],
  [{ draggedLine: '' }, { draggedLine: '' }],
  [indicator({}), indicator({})],
])('%j is read', (message, expected) => {
  expect(read(message)).toEqual(expected);
});

test.each<[unknown]>([
  [null],
  [{}],
  [[{ chartLoaded: true }]],
  [{ constructor: true }],
  [{ mainPriceLineConfirmCancel: 'yes' }],
  [{ priceLineMoved: { price: 0 } }],
  [{ priceLineMoved: { price: -1 } }],
  [{ priceLineMoved: { price: '1,085' } }],
  [{ priceLineMoved: { price: '0x10' } }],
  [{ priceLineMoved: { volume: 1 } }],
  [{ crosshairToggled: { isOn: true, price: '1' } }],
  [{ crosshairPlusIconClicked: { crosshairPrice: null, currentPrice: 1 } }],
  [{ crosshairPlusIconClicked: { crosshairPrice: 1, currentPrice: 0 } }],
  [{ crosshairDisabled: { price: -1 } }],
  [{ stopLossPriceLineToggled: {} }],
  [{ takeProfitPriceLineToggled: { isOn: 'false' } }],
  [{ zoomEnded: { minCandles: -5 } }],
  [indicator({}, 'toString')],
  [indicator({ inputs: undefined })],
  [indicator({ inputs: [{ ...period, name: '__proto__' }] })],
  [indicator({ inputs: [{ ...period, defaultInput: {} }] })],
  [indicator({ attributes: { constructor: {} } })],
  [indicator({ attributes: { Period: { step: 0 } } })],
])('%j is refused', (message) => {
  expect(read(message)).toBeUndefined();
});

// These rows are raw text because `JSON.stringify` would write an infinite price as null, while
// parsing 1e999 gives Infinity. The flood is refused for its length, as an unknown member alone
// would pass.
test.each([
  ['no JSON', '{chartLoaded'],
  ['an endless price', '{"crosshairPriceUpdated":{"price":1e999}}'],
  ['a flood', JSON.stringify(indicator({ more: 'x'.repeat(40_000) }))],
])('%s is refused', (_, text) => {
  expect(readPageMessage(text)).toBeUndefined();
});

// A limit set too tight for a real definition fails here.
test.each(Object.entries(indicatorDefinitions))(
  "the page's own definition of %s passes",
  (type, definition) => {
    expect(read(indicator(definition, type))).toEqual(indicator(definition, type));
  },
);
