/*
 * Renders two tool bars on one settings store, one without focus and one with it, and checks that
 * a request to show the indicators opens a single sheet. The stores, the focus hook and the sheet
 * are replaced.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { createContext, use } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, test, vi } from 'vitest';
import { useChartToolBarViewModel } from '../../hooks/useChartToolBarViewModel';
import { ChartSettingsStore } from '../../stores/ChartSettingsStore';
import { ChartToolBarComponent } from './ChartToolBarComponent';

/**
 * True by default, so the tool bar outside a provider counts as focused.
 */
const FocusContext = createContext(true);
/**
 * The payload is true for each flag, which makes the tool bar pick the sheet that is mocked below.
 */
const stores = {
  featureFlagsStore: { get: () => ({ payload: true }) },
  chartSettingsStore: new ChartSettingsStore(
    { themeStore: { isDark: false } },
    { storage: { tag: 'charts', getSync: () => undefined, setSync: () => {} } },
  ),
};

vi.mock('@react-navigation/native', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  useIsFocused: () => use(FocusContext),
}));
// vi.mock is hoisted above the constants, so stores is read only inside the function, when a
// component calls it.
vi.mock('#/root/useStores', () => ({ useStores: () => stores }));
vi.mock('../indicators/ChartIndicatorsModalComponent', () => ({
  ChartIndicatorsModalComponent: ({ isShowing }: { isShowing: boolean }) => isShowing && <dialog open />,
}));

const ToolBar = () => <ChartToolBarComponent viewModel={useChartToolBarViewModel('EURUSD')} />;

afterEach(cleanup);

test('of two charts on a stack, only the one on top opens the indicators again', async () => {
  await stores.chartSettingsStore.initializer.start();
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <FocusContext value={false}>
        <ToolBar />
      </FocusContext>
      <ToolBar />
    </SafeAreaInsetsContext>,
  );
  await act(async () => stores.chartSettingsStore.setIndicatorsModalVisibility(true));
  // The sheet is loaded on demand, so the query has to wait for it.
  expect(await screen.findAllByRole('dialog')).toHaveLength(1);
});
