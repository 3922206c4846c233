/*
 * Tests the indicators modal and the settings screen of one indicator over a shared, real
 * `ChartSettingsStore`, from an edited row to the saved value and the toast. `open` builds that
 * store on a fake storage, reports the indicator definitions the way the chart page does, and
 * mounts a toast host that can be read back. Edits stay in the screen's working copy until Save is
 * pressed, so the tests compare the rows, the store and the toasts separately.
 */
import { observable, runInAction } from 'mobx';
import { describe, expect, test, vi } from 'vitest';
import { indicatorDefinitions } from '#/chart-page/indicators/indicatorDefinitions';
import { readIndicatorSettings } from '#/chart-page/indicators/readIndicatorSettings';
import type { ChartIndicatorType } from '#/chart-page/messages/ChartIndicatorSetting';
import { localeMap } from '#/localisation/localeMap';
import { MmkvStorage } from '#/state/MmkvStorage';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { ToastStore } from '#/toasts/stores/ToastStore';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';
import { createFakeNumericFormatterStore } from '../../../../test/doubles/createFakeNumericFormatterStore';
import { getFields, isNumeric } from '../logic/indicators/indicatorFields';
import { ChartSettingsStore } from '../stores/ChartSettingsStore';
import { ChartIndicatorSettingsViewModel } from './ChartIndicatorSettingsViewModel';
import { ChartIndicatorsModalViewModel } from './ChartIndicatorsModalViewModel';

const location = 'Order Entry Screen';
const TYPES = Object.keys(indicatorDefinitions) as ChartIndicatorType[];

/**
 * With `isReported` off the store doesn't know the definitions until the test calls `report`.
 * `tellsLastFault` picks the older way of choosing which error to show.
 */
const open = async (
  indicatorType: ChartIndicatorType,
  { locale = 'en' as 'en' | 'de', isReported = true, tellsLastFault = false } = {},
) => {
  // The storage starts out empty, and `set` is a mock so that a test can make a write fail.
  const instance = { name: 'charts', get: () => undefined, set: vi.fn(), delete: () => {} };
  // Observable, so that the view models notice when a test changes the theme.
  const themeStore = observable({ isDark: true });
  const store = new ChartSettingsStore(
    { themeStore },
    { storage: new MmkvStorage({ instance, key: 'key' }) },
  );
  await store.initializer.start();
  const report = () => {
    for (const type of TYPES) store.setIndicatorSettings(indicatorDefinitions[type], type, darkTheme);
  };
  if (isReported) report();
  const host = new ToastControllerStore({ skipControllerAutoHideTimer: true });
  const stores = {
    chartSettingsStore: store,
    chartSessionStore: { currentSymbol: undefined },
    localeStore: { strings: localeMap[locale]! },
    themeStore,
    numericFormatterStore: createFakeNumericFormatterStore({ locale, punctuationConfig: { enabled: true } }),
    toastStore: new ToastStore(),
    analyticsStore: { track: vi.fn() },
    appNavigationStore: { navigateBack: vi.fn(), navigateToChartIndicatorSettingsScreen: vi.fn() },
  };
  // The host has to be mounted before a toast is shown, because `toasts` below reads them from it.
  stores.toastStore.onMounted(host);
  const modal = new ChartIndicatorsModalViewModel(stores, { closeModal: () => {}, location });
  await modal.initializer.start();
  const screen = new ChartIndicatorSettingsViewModel(stores, { indicatorType, location, tellsLastFault });
  // Looks the row up again on each call, as an edit or a report gives new rows. A wrong name
  // yields undefined despite the assertion.
  const row = (name: string) =>
    [...screen.inputRows, ...screen.parameterRows].find((other) => other.name === name)!;
  return {
    ...stores,
    ...stores.appNavigationStore,
    instance,
    store,
    report,
    modal,
    screen,
    row,
    // Leaving the text out is how a switch is flipped, as the test does with `flipped`.
    edit: (name: string, text?: string) => screen.onCustomSettingsChange(row(name).settingKey, name, text),
    // Returns the stored object itself, so a test can tell by identity whether anything was
    // written.
    saved: () => store.indicators[indicatorType].custom,
    // Toasts that have been hidden are left out. Title and description are joined, for example
    // 'Settings not saved: Enter a value for Period'.
    toasts: () =>
      host.toasts
        .filter(({ isVisible }) => isVisible)
        .map(({ title, description }) => [title, description].filter(Boolean).join(': ')),
  };
};

describe('the modal', () => {
  test('lists the indicators with their periods, once the chart page has told them', async () => {
    const { modal, report } = await open('rsi', { isReported: false });
    const periods = () => modal.rows.map((row) => row.periods);
    // Before the report the periods read as zeros, three of them for the indicator that will show
    // '12,26,9'. The rows without a period show nothing.
    expect(periods()).toEqual([undefined, '0', undefined, '0,0,0', undefined, undefined]);
    report();
    expect(periods()).toEqual(['20', '14', '14', '12,26,9', '50', undefined]);
    // RSI is toggled twice and ends up off, so MA alone remains.
    for (const type of ['rsi', 'ma', 'rsi'] as const) modal.onToggle(type);
    expect(modal.rows.filter((row) => row.isEnabled).map((row) => row.title)).toEqual(['MA']);
  });

  test('confirms a save once', async () => {
    const { modal, screen, edit, toasts, store } = await open('rsi');
    edit('Period', '9');
    screen.onSavePress();
    expect(toasts()).toEqual(['Settings saved']);
    // Hiding the modal clears the flag behind the confirmation, which would otherwise still be set
    // the next time.
    modal.onHidden();
    expect(store.showSettingsSuccessToast).toBe(false);
  });
});

describe('the settings screen', () => {
  test('stores each kind of value in its place, says so, and leaves one screen for two taps', async () => {
    const { screen, edit, row, saved, toasts, navigateBack } = await open('rsi');
    // These are the Arabic-Indic digits for 21, and they must be saved as the number 21.
    edit('Period', '٢١');
    edit('studyOverBought', '80');
    edit('flipped');
    const panel = row('panelName');
    if (panel.kind === 'select') screen.onSelectPress(panel);
    // The option arrives without the name of its row, so the select has to be pressed first.
    screen.onSelectOptionPress('chart');
    expect(row('panelName')).toMatchObject({ displayValue: 'Price chart' });
    // Nothing is saved yet: the row shows the new choice while the store still has the default of
    // 14.
    expect(saved()?.inputs.Period).toBe(14);

    screen.onSavePress();
    // The second tap and the back press come after the screen has already been left. They must not
    // navigate again, or the screen beneath would be closed too.
    screen.onSavePress();
    screen.onBackPress();
    expect(saved()).toMatchObject({
      inputs: { Period: 21 },
      parameters: { studyOverBoughtValue: 80 },
      otherParameters: { flippedEnabled: true, panelName: 'chart' },
    });
    expect(toasts()).toEqual(['Settings saved']);
    expect(navigateBack).toHaveBeenCalledOnce();
  });

  // The last entry is given only where the older screen tells another error than the newer one.
  type Refusal = [ChartIndicatorType, name: string, text: string, error: string, olderError?: string];
  // The two versions differ when a text breaks several rules. For Period, 1.5 is below the minimum
  // of 2 and also off the step of 1: the newer screen tells the first fault, the older one the
  // last. '80,5' is refused for its step and not for the maximum of 100, so it is read as 80.5 and
  // not as 805. '1e1' is refused although JavaScript would read it as 10.
  const REFUSALS: Refusal[] = [
    ['rsi', 'Period', '', 'Enter a value for Period', 'Period must be 2 or higher'],
    ['rsi', 'Period', '0', 'Period must be 2 or higher'],
    ['rsi', 'Period', '1.5', 'Period must be 2 or higher', 'Period must be a multiple of 1'],
    ['rsi', 'Period', '2.5', 'Period must be a multiple of 1'],
    ['rsi', 'Period', '1e1', 'This value is not valid'],
    ['rsi', 'studyOverBought', '150', 'Over Bought must be 100 or lower'],
    ['rsi', 'studyOverBought', '80,5', 'Over Bought must be a multiple of 1'],
    ['ma', 'Offset', '', 'Enter a value for Offset'],
    ['ma', 'Offset', '-', 'This value is not valid'],
    ['Bollinger Bands', 'Standard Deviations', '1.x.2', 'This value is not valid'],
  ];

  // Each refusal runs once per version, and a missing older error falls back to the newer one.
  test.each(
    REFUSALS.flatMap(([type, name, text, error, olderError = error]) => [
      { version: 'newer', type, name, text, errorText: error },
      { version: 'older', type, name, text, errorText: olderError },
    ]),
  )('the $version one refuses "$text" for $name of $type, however often Save is pressed', async (refusal) => {
    const { version, type, name, text, errorText } = refusal;
    const opened = await open(type, { tellsLastFault: version === 'older' });
    const { screen, edit, row, saved, toasts, navigateBack } = opened;
    const before = saved();
    edit(name, text);
    screen.onSavePress();
    // Pressing Save again must not stack a second toast.
    screen.onSavePress();
    expect(row(name)).toMatchObject({ value: text, errorText });
    expect(toasts()).toEqual([`Settings not saved: ${errorText}`]);
    // Compared by identity: a refused save may not even write an equal copy.
    expect(saved()).toBe(before);
    expect(navigateBack).not.toHaveBeenCalled();

    // A new edit clears the error of the row and takes the toast away, before Save is pressed
    // again.
    edit(name, '60');
    expect(row(name)).toMatchObject({ errorText: undefined });
    expect(toasts()).toEqual([]);
  });

  test.each(TYPES)('saves for %s no number that the chart page would draw as another', async (type) => {
    for (const { name, attributes } of getFields(indicatorDefinitions[type]).filter(isNumeric)) {
      const accepted: number[] = [];
      const drawn: unknown[] = [];
      // The list holds values on and around the limits, along with fractions that test the step.
      for (const number of [-101, -100, 0, 0.05, 0.1, 1, 2, 2.5, 10, 11, 49, 50, 51, 100, 101, 500, 501]) {
        // A successful save leaves the screen, so each number gets a fresh one.
        const { screen, edit, saved, navigateBack } = await open(type);
        edit(name, String(number));
        screen.onSavePress();
        // Not having navigated back means that the number was refused, and a refused number has
        // nothing to compare.
        if (navigateBack.mock.calls.length === 0) continue;
        const { inputs, zones } = readIndicatorSettings(type, saved());
        accepted.push(number);
        // The zones are read under other names than the fields, so they are mapped back before the
        // lookup by name.
        drawn.push({ ...inputs, studyOverBought: zones?.overBought, studyOverSold: zones?.overSold }[name]);
        if (zones) expect(zones.overSold).toBeLessThanOrEqual(zones.overBought);
      }
      // Keeps the comparison below from passing with nothing accepted. It also means that the
      // minimum and maximum of a numeric field must be in the list above, so a definition with new
      // limits needs them added there.
      expect(accepted, name).toEqual(expect.arrayContaining([attributes.min, attributes.max]));
      expect(drawn, name).toEqual(accepted);
    }
  });

  test('tells of a refusal although the last confirmation is still up', async () => {
    const { screen, edit, saved, store, toasts } = await open('rsi');
    // Saving through the store directly raises the confirmation without leaving the screen. The
    // refusal that follows has to replace it.
    store.saveIndicatorCustomSettings('rsi', saved()!);
    edit('Period', '');
    screen.onSavePress();
    expect(toasts()).toEqual(['Settings not saved: Enter a value for Period']);
  });

  test('takes away no toast of others, and none of those keeps its own away', async () => {
    const { screen, edit, toasts, toastStore } = await open('rsi');
    // These two come from elsewhere and must survive both refusals. The screen's own first
    // refusal, about the empty Period, has to give way to the second, which leaves three toasts.
    toastStore.show({ type: 'Error', title: 'Margin call', fromWs: true });
    toastStore.show({ title: 'Your account is in use' });
    edit('Period', '');
    screen.onSavePress();
    edit('Period', '1');
    screen.onSavePress();
    expect(toasts()).toEqual([
      'Margin call',
      'Your account is in use',
      'Settings not saved: Period must be 2 or higher',
    ]);
  });

  test('speaks German, in its numbers too', async () => {
    const { screen, edit, row, saved, store } = await open('Bollinger Bands', { locale: 'de' });
    const custom = saved()!;
    // Stored as the number 2.5 and expected in the row as '2,5'.
    store.saveIndicatorCustomSettings('Bollinger Bands', {
      ...custom,
      inputs: { ...custom.inputs, 'Standard Deviations': 2.5 },
    });
    expect(row('Standard Deviations')).toMatchObject({ value: '2,5', keyboardType: 'decimal-pad' });
    expect(row('Field')).toMatchObject({ displayValue: 'Schlusskurs' });
    edit('Standard Deviations', '0');
    screen.onSavePress();
    // The limit inside the error text is written in German as well, so the minimum of 0.1 appears
    // as '0,1'.
    expect(row('Standard Deviations')).toMatchObject({ errorText: expect.stringContaining('0,1') });
    edit('Standard Deviations', '2,50');
    // '2,50' is the same number as the stored 2.5. Values are compared and not texts, so there is
    // nothing to save.
    expect(screen.isSaveDisabled).toBe(true);
    edit('Standard Deviations', '2,3');
    screen.onSavePress();
    expect(saved()?.inputs['Standard Deviations']).toBe(2.3);
  });

  test('stays, with the edits, when they cannot be stored', async () => {
    const { screen, edit, saved, toasts, instance, analyticsStore, navigateBack } = await open('rsi');
    edit('Period', '9');
    // The write to the storage throws in the middle of the save, which must neither lose the edit
    // nor leave the screen.
    instance.set.mockImplementation(() => {
      throw new Error('The disk is full');
    });
    screen.onSavePress();
    expect(toasts()).toEqual(['We couldn’t save your settings. Try again.']);
    expect(analyticsStore.track).toHaveBeenCalledExactlyOnceWith(
      'Error Viewed',
      expect.objectContaining({ screen_id: 'Order Entry', location }),
    );
    expect(navigateBack).not.toHaveBeenCalled();

    // Takes the failure away. The second save needs no new edit, since the 9 is still in the
    // working copy, and its confirmation replaces the error.
    instance.set.mockReset();
    screen.onSavePress();
    expect(saved()?.inputs.Period).toBe(9);
    expect(toasts()).toEqual(['Settings saved']);
  });

  test('resets only the working copy, and takes a change of theme for no edit', async () => {
    const { screen, edit, row, themeStore } = await open('rsi');
    const buttons = () => ({ reset: screen.isDefaultSettingsUpdated, save: !screen.isSaveDisabled });
    // Even a text that is no number counts as a change. Save stays enabled, so that pressing it
    // can tell what is wrong.
    edit('Period', 'x');
    expect(buttons()).toEqual({ reset: true, save: true });
    screen.onResetPress();
    runInAction(() => {
      // The report was made with the dark theme. Changing it must not make the untouched settings
      // look edited, so both buttons have to stay off.
      themeStore.isDark = false;
    });
    expect(row('Period')).toMatchObject({ value: '14' });
    expect(buttons()).toEqual({ reset: false, save: false });
  });

  test('fills in when the chart page reports late', async () => {
    const { screen, report, row } = await open('ma', { isReported: false });
    // Until the definition arrives there are no rows and nothing to save, but the title is known
    // already.
    expect([screen.title, screen.inputRows, screen.isSaveDisabled]).toEqual(['MA', [], true]);
    report();
    expect(row('Offset')).toMatchObject({ value: '0', keyboardType: 'numbers-and-punctuation' });
  });

  test('hides and locks what the definition says, but never hides the inverted axis', async () => {
    const { screen, store, edit, row } = await open('macd');
    const hidden = { hidden: true };
    // `panelName` loses its row, while `flipped` keeps its own even though its setting is marked
    // as hidden.
    const attributes = { 'Signal Period': { readonly: true }, panelName: hidden, flippedEnabled: hidden };
    store.setIndicatorSettings({ ...indicatorDefinitions.macd, attributes }, 'macd', darkTheme);
    expect(screen.parameterRows.map(({ name }) => name)).toEqual(['underlay', 'yaxisDisplay', 'flipped']);
    // An edit to a read-only row is ignored, so the signal period remains 9.
    edit('Signal Period', '3');
    expect(row('Signal Period')).toMatchObject({ value: '9', isDisabled: true });
  });

  test.each(TYPES)('has a text for every word that the chart page uses for %s', async (type) => {
    const { screen } = await open(type, { locale: 'de' });
    const { labels, options } = screen.settingsStrings;
    // The texts of the chosen language. A label missing from them would be a word of the chart
    // page shown without a translation.
    const known = [...Object.values(labels), ...Object.values(options)];
    const rows = [...screen.inputRows, ...screen.parameterRows];
    const shown = [
      ...rows,
      ...screen.outputRows,
      ...rows.flatMap((row) => ('options' in row ? row.options : [])),
    ];
    // Formulas are the same in every language.
    expect(shown.filter(({ label }) => !known.includes(label) && !label.includes('/'))).toEqual([]);
  });
});
