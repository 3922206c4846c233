import { intercept } from 'mobx';
import { expect, test, vi } from 'vitest';
import { ChartSettingsStore } from '../stores/ChartSettingsStore';
import { ChartToolBarViewModel } from './ChartToolBarViewModel';

const setUp = async () => {
  // The saved type differs from the view model's own default, 'candle', so finding 'hollow_candle'
  // later proves that opening the sheet copied it from the store.
  const storage = { tag: 'charts', getSync: () => ({ version: 5, type: 'hollow_candle' }), setSync: vi.fn() };
  const store = new ChartSettingsStore({ themeStore: { isDark: false } }, { storage });
  await store.initializer.start();
  const track = vi.fn(async () => {});
  const show = vi.fn();
  const model = new ChartToolBarViewModel(
    {
      chartSettingsStore: store,
      symbolListStore: { get: () => undefined },
      toastStore: { show },
      analyticsStore: { track },
    },
    { symbol: 'EURUSD' },
  );
  const scrollTo = vi.fn();
  model.setScrollViewRef({ scrollTo });
  return { model, store, storage, track, show, scrollTo };
};

test('edits reach the store only when they are applied, and then in one write', async () => {
  const { model, store, storage, track } = await setUp();
  model.openChartMoreModal();
  model.onChartTypePress('colored_line', '');
  model.toggleAskPrice();
  model.closeChartMoreModal();
  // Opening again copies the store afresh, which drops the line type and ask price chosen before
  // the sheet was closed.
  model.openChartMoreModal();
  expect(model).toMatchObject({ chartType: 'hollow_candle', showAskPrice: false });
  expect(storage.setSync).not.toHaveBeenCalled();

  model.onChartTypePress('colored_bar', '');
  model.toggleCrosshair();
  model.onViewPositionsAndOrdersTogglePress();
  model.onApplySettings();
  expect([store.type, store.showAskPrice, store.crosshair.enabled, store.showPositionsAndLiveOrders]).toEqual(
    ['colored_bar', false, true, true],
  );
  expect(storage.setSync).toHaveBeenCalledOnce();
  expect(model.isChartMoreShowing).toBe(false);

  // The crosshair is already on in the store by now, so applying again must not report it a second
  // time.
  model.openChartMoreModal();
  model.onApplySettings();
  expect(track.mock.calls).toEqual([
    [
      'Chart Crosshair Enabled',
      { screen_id: 'More - Crosshair', location: 'Instrument - Charts', symbol: 'EURUSD' },
    ],
  ]);
});

test('a type that cannot be chosen is reported', async () => {
  const { model, show, track } = await setUp();
  // Assigning to an observable does not normally fail, so an interceptor that throws is what leads
  // into the catch branch.
  intercept(model, 'chartType', () => {
    throw new Error('refused');
  });
  model.onChartTypePress('colored_line', 'Not possible', 'Order Entry Screen');
  expect(show).toHaveBeenCalledWith(expect.objectContaining({ title: 'Not possible' }));
  expect(track).toHaveBeenCalledWith('Error Viewed', expect.objectContaining({ screen_id: 'Order Entry' }));
});

test('the indicators open again on a chart that the user returns to, and never on a new one', async () => {
  const { model, store } = await setUp();
  store.setIndicatorsModalVisibility(true);
  // The flag is up, but it is ignored until the view model has started, and the first start then
  // lowers it.
  expect(model.isChartIndicatorsShowing).toBe(false);
  await model.initializer.start();
  expect(model.isChartIndicatorsShowing).toBe(false);

  // Clearing does not undo the memory of the first start, so this time the raised flag survives
  // and opens the indicators.
  model.initializer.clear();
  store.setIndicatorsModalVisibility(true);
  await model.initializer.start();
  expect(model.isChartIndicatorsShowing).toBe(true);
  model.onCloseIndicatorsModal();
  expect(model.isChartIndicatorsShowing).toBe(false);
});

// Where no width is given, 64 applies. An item at 150 in a strip of 200 needs 150 + 64 - 200 + 4 =
// 18, and one at 120 that is 90 wide needs 14. An item left of the offset is scrolled to its own
// start, and a strip of width 0 does not scroll.
test.each([
  { strip: 200, offset: 0, x: 40, target: undefined },
  { strip: 200, offset: 0, x: 150, target: 18 },
  { strip: 200, offset: 0, x: 120, width: 90, target: 14 },
  { strip: 200, offset: 150, x: 100, target: 100 },
  { strip: 200, offset: 30, x: 0, target: 0 },
  { strip: 0, offset: 0, x: 250, target: undefined },
])('a press on an interval at $x of a strip of $strip at $offset scrolls to $target', async (row) => {
  const { model, store, scrollTo } = await setUp();
  model.setScrollViewWidth(row.strip);
  model.setScrollOffset(row.offset);
  // Interval 3 is not the selected one yet. If it were, this call would itself jump the strip and
  // overwrite the offset set above.
  model.setItemPosition(3, row.x, row.width);
  model.onSelectCandleType(3);
  expect(store.timeInterval).toBe(3);
  expect(scrollTo.mock.calls).toEqual(row.target === undefined ? [] : [[{ x: row.target, animated: true }]]);
});
