/*
 * Checks how the chart settings store fills, recolours, saves and restores its record. A fake
 * device holds the stored text and an observable theme, and every store built from it shares both,
 * which is how the tests play a restart. They go from the values an indicator takes from its
 * definition, through theme changes and failing writes, to the upgrade and repair of old or broken
 * records.
 */
import { observable, runInAction } from 'mobx';
import { expect, test, vi } from 'vitest';
import type { IndicatorDefaultSettings } from '#/chart-page/messages/ChartIndicatorSetting';
import { MmkvStorage } from '#/state/MmkvStorage';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { ChartSettingsStore } from './ChartSettingsStore';

const WHITE = '#FFFFFF';

const parameter = (name: string, defaultValue: unknown) => ({
  name,
  heading: name,
  type: 'text',
  defaultValue,
});

/**
 * Carries both sorts of parameter: the three named studyOver belong to the zones, and the other
 * two end up in otherParameters. The output's colour is auto, so the theme has to supply one.
 */
const RSI = {
  inputs: [{ name: 'Period', heading: 'Period', type: 'number', defaultInput: 14 }],
  parameters: [
    parameter('flipped', false),
    parameter('yaxisDisplay', 'right'),
    parameter('studyOverSold', 20),
    parameter('studyOverBought', 80),
    parameter('studyOverZones', false),
  ],
  outputs: [{ name: 'RSI', heading: 'RSI', color: 'auto' }],
  attributes: {},
} as IndicatorDefaultSettings;

/**
 * A string is stored as it is, so that broken JSON can be tried, and other values are serialised.
 * With no argument JSON.stringify gives undefined, which plays a device with nothing stored.
 */
const createDevice = (stored?: unknown) => {
  let text = typeof stored === 'string' ? stored : JSON.stringify(stored);
  const instance = {
    name: 'charts',
    get: () => text,
    set: vi.fn((_key: string, value: string) => {
      text = value;
    }),
    delete: () => {},
  };
  const themeStore = observable({ isDark: true });
  const build = () =>
    new ChartSettingsStore({ themeStore }, { storage: new MmkvStorage({ instance, key: 'key' }) });
  const start = async () => {
    const store = build();
    await store.initializer.start();
    return store;
  };
  // MobX runs reactions when the action ends, before this returns, so a test can check the colours
  // on its next line.
  const setDark = (isDark: boolean) => runInAction(() => Object.assign(themeStore, { isDark }));
  return { instance, build, start, setDark, read: () => JSON.parse(text) };
};

test('the first definition gives the values, and a later one leaves them over a restart', async () => {
  const device = createDevice();
  const store = await device.start();
  store.enableIndicator('rsi');
  store.setIndicatorSettings(RSI, 'rsi', darkTheme);
  const custom = store.indicators.rsi.custom!;
  // Comparing the text also pins the order of the members, which toEqual would ignore. The
  // studyOverSold of 20 becomes studyOverSoldValue, the studyOverZones switch becomes
  // studyOverZonesEnabled, and each zone gains a colour the definition does not have.
  expect(JSON.stringify(custom)).toBe(
    JSON.stringify({
      inputs: { Period: 14 },
      parameters: {
        studyOverZonesEnabled: false,
        studyOverBoughtValue: 80,
        studyOverSoldValue: 20,
        studyOverSoldColor: WHITE,
        studyOverBoughtColor: WHITE,
      },
      otherParameters: { yaxisDisplayValue: 'right', flippedEnabled: false },
      outputs: { RSI: darkTheme.colors.text.accent.orange.bold },
    }),
  );
  store.saveIndicatorCustomSettings('rsi', { ...custom, inputs: { Period: 7 } });
  expect(store.showSettingsSuccessToast).toBe(true);

  const next = await device.start();
  // The page reports the same definition again after a restart. Its default of 14 must not replace
  // the stored 7.
  next.setIndicatorSettings(RSI, 'rsi', darkTheme);
  expect(next.indicators.rsi).toMatchObject({ enabled: true, custom: { inputs: { Period: 7 } } });
  // The toast belongs to the run in which the save was made, so a restart does not show it again.
  expect(next.showSettingsSuccessToast).toBe(false);
});

test('the volume has no axis, and an indicator without zones no parameters', async () => {
  const store = await createDevice().start();
  // The slice leaves out studyOverZones. Both levels are still there, yet without that switch no
  // parameters are made at all. The definition asks for an axis on the right, which the volume
  // turns into none.
  store.setIndicatorSettings({ ...RSI, parameters: RSI.parameters.slice(0, 4) }, 'vol undr', darkTheme);
  const { custom } = store.indicators['vol undr'];
  expect(custom).not.toHaveProperty('parameters');
  expect(custom?.otherParameters?.yaxisDisplayValue).toBe('none');
});

test('lines take the colours of the theme when it changes: at once, during an edit and between two starts', async () => {
  const device = createDevice();
  const store = await device.start();
  const colors = ({ indicators: { rsi } }: ChartSettingsStore) => [
    rsi.custom?.outputs?.RSI,
    rsi.custom?.parameters?.studyOverSoldColor,
  ];
  const [inLight, inDark] = [lightTheme, darkTheme].map(({ colors: { text } }) => [
    text.accent.orange.bold,
    text.primary,
  ]);
  store.setIndicatorSettings(RSI, 'rsi', darkTheme);
  // Taken under the dark theme and saved under the light one, as by a user who had the form open
  // during the change. The save must not bring the dark colours back.
  const edited = store.indicators.rsi.custom!;
  device.setDark(false);
  expect(colors(store)).toEqual(inLight);
  store.saveIndicatorCustomSettings('rsi', edited);
  expect(colors(store)).toEqual(inLight);
  // The old store is closed before the theme changes, so it is the next start that has to recolour
  // the light values it finds.
  store.initializer.clear();
  device.setDark(true);
  expect(colors(await device.start())).toEqual(inDark);
});

test('a save that cannot be stored fails and changes nothing, while other changes hold for the run', async () => {
  const device = createDevice();
  const store = await device.start();
  // From here on each write throws, as on a full disk, and the stored text stays as it was.
  device.instance.set.mockImplementation(() => {
    throw new Error('full');
  });
  // This change does not throw although nothing can be stored, and its Period of 14 is still there
  // below. A save by the user must throw instead, so that the form can tell of it, and must leave
  // the old value and no toast.
  store.setIndicatorSettings(RSI, 'rsi', darkTheme);
  const custom = { ...store.indicators.rsi.custom!, inputs: { Period: 7 } };
  expect(() => store.saveIndicatorCustomSettings('rsi', custom)).toThrow('full');
  expect(store.indicators.rsi.custom?.inputs).toEqual({ Period: 14 });
  expect(store.showSettingsSuccessToast).toBe(false);
});

test("the user's values outlast another definition, such as a new version of the page reports", async () => {
  const store = await createDevice().start();
  store.setIndicatorSettings(RSI, 'rsi', darkTheme);
  store.saveIndicatorCustomSettings('rsi', { ...store.indicators.rsi.custom!, inputs: { Period: 7 } });
  // Only the attributes differ. The store takes over the new definition as the default and still
  // keeps the user's 7.
  const newer = { ...RSI, attributes: { Period: { min: 2 } } };
  store.setIndicatorSettings(newer, 'rsi', darkTheme);
  expect(store.indicators.rsi).toMatchObject({ default: newer, custom: { inputs: { Period: 7 } } });
});

test('a change replaces only its own branch', async () => {
  const store = await createDevice().start();
  const { indicators } = store;
  store.setCrosshairData({ price: 1.09, enabled: true, symbol: 'EURUSD' });
  store.disableCrosshair();
  // Identity is compared, not content: a new object here would make observers of the indicators
  // run for a mere move of the crosshair. The check on the crosshair below is the same the other
  // way round.
  expect(store.indicators).toBe(indicators);
  const { crosshair } = store;
  store.enableIndicator('ma');
  expect(store.indicators).not.toBe(indicators);
  expect(store.crosshair).toBe(crosshair);
  // Switching the crosshair off keeps its price and symbol.
  expect(crosshair).toEqual({ price: 1.09, enabled: false, symbol: 'EURUSD' });
});

test('a store that has not started, or has been replaced, writes nothing', async () => {
  const device = createDevice({ version: 5, timeInterval: 3 });
  const store = device.build();
  // Set before the start, so the stored 3 wins. The 2 set after clear is dropped as well.
  store.setChartTimeInterval(1);
  await store.initializer.start();
  store.initializer.clear();
  store.setChartTimeInterval(2);
  expect(store.timeInterval).toBe(3);
  // Plain setters are silent on a closed store, but a save throws, since the user would otherwise
  // believe it was kept.
  expect(() => store.saveIndicatorCustomSettings('rsi', { inputs: {} } as never)).toThrow('not open');
  // This covers the start too: a record of the current version is read without being written back.
  expect(device.instance.set).not.toHaveBeenCalled();
});

const OFF = { price: 0, enabled: false, symbol: '' };
const DEFAULTS = { timeInterval: 8, type: 'candle', showPositionsAndLiveOrders: false, crosshair: OFF };

// A record with no version counts as version 0. Its ask price and volume underlay are switched off
// and its names replaced, whereas version 2 just has showCrosshair moved into the crosshair.
// Version 6 is newer than the store knows, and keeps both its number and its unknown member.
test.each([
  ['nothing', undefined, DEFAULTS],
  ['no JSON', '{"ty', DEFAULTS],
  ['a list', [1], DEFAULTS],
  ['broken members', { version: 5, timeInterval: 0, type: 'pie', crosshair: null, indicators: 3 }, DEFAULTS],
  ['version 0 without indicators', { type: 'colored_bar' }, { type: 'colored_bar' }],
  [
    'version 0',
    { showAskPrice: true, indicators: { ma: { name: 'ma', enabled: true }, 'vol undr': { enabled: true } } },
    {
      showAskPrice: false,
      showPositionsAndLiveOrders: true,
      indicators: {
        ma: { name: 'MA', enabled: true },
        'vol undr': { name: 'Volume underlay', enabled: false },
      },
    },
  ],
  ['version 2', { version: 2, showCrosshair: true }, { crosshair: { ...OFF, enabled: true } }],
  ['version 4', { version: 4, showPositionsAndLiveOrders: false }, DEFAULTS],
  ['version 6', { version: 6, grid: true }, { version: 6, grid: true }],
])('a start from %s gives a whole record', async (_name, stored, expected) => {
  const device = createDevice(stored);
  // The change of visibility makes the store write, so that the whole record can be read back from
  // the device.
  (await device.start()).setIndicatorsModalVisibility(false);
  // The expected members come after version 5, so the last row can ask for 6.
  expect(device.read()).toMatchObject({ version: 5, ...expected });
  // All six indicators are there even when the stored record had two, none or something that is no
  // record of them.
  expect(Object.keys(device.read().indicators)).toHaveLength(6);
});

test('half an indicator keeps its switch and loses what is broken', async () => {
  // A null among the inputs spoils the whole default, and null inputs spoil the custom values.
  // Both are dropped rather than mended, and the next definition can fill them again.
  const rsi = { enabled: true, default: { ...RSI, inputs: [null] }, custom: { inputs: null } };
  const store = await createDevice({ version: 5, indicators: { rsi } }).start();
  expect(store.indicators.rsi).toEqual({ type: 'rsi', name: 'RSI', enabled: true });
});
