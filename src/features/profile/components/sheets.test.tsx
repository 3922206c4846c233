/*
 * Checks two profile sheets through their buttons: the one for biometrics in both designs, and the
 * one for deposits. Each test renders inside `App`, which supplies insets, theme and overlay host,
 * and presses buttons by their accessible name. The call to the phone's settings, the alert and
 * `closeModal` are mocks, so the tests can count what a press sets off.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { Alert } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { openSystemSettings } from '#/platform/device/openSystemSettings';
import type { BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { KitProvider } from '#/ui-kit/KitProvider';
import { OverlayHost } from '#/ui-kit/OverlayHost';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { BiometricsModal } from './BiometricsModal';
import { FundAccountModal } from './FundAccountModal';

vi.mock('#/platform/device/openSystemSettings', () => ({ openSystemSettings: vi.fn(async () => {}) }));
// Without a layout the newer kit's sheet never opens.
vi.mock('#/ui-kit/components/sheets/BottomSheetView', () => ({
  BottomSheetView: ({ headerTitle, children }: BottomSheetViewProps) => (
    <main>
      {headerTitle}
      {children}
    </main>
  ),
}));

const App = ({ isNewer = false, children }: PropsWithChildren<{ isNewer?: boolean }>) => (
  <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
    <KitProvider theme={lightTheme} areSheetsRedesigned={isNewer}>
      <OverlayHost>{children}</OverlayHost>
    </KitProvider>
  </SafeAreaInsetsContext>
);

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

afterEach(() => {
  // Unmounts the last tree. `getByRole` throws when it finds two matches, so a leftover sheet
  // would break the next `press`.
  cleanup();
  vi.restoreAllMocks();
  // This mock is made once for the file, and the biometrics test runs twice. Calls left over from
  // the first run would spoil the exactly-once check of the second.
  vi.mocked(openSystemSettings).mockClear();
});

// The lists name the buttons that must each call `closeModal`: one in the newer sheet, two in the
// older. As the mock leaves `isShowing` true, the sheet stays up and they can be pressed one after
// the other.
it.each([
  [true, ['Cancel']],
  [false, ['Cancel', 'Close']],
])('biometrics lead to the settings of the phone; in the newer sheet: %s', (isNewer, waysOut) => {
  const closeModal = vi.fn();
  render(
    <App isNewer={isNewer}>
      <BiometricsModal isShowing closeModal={closeModal} testID="biometrics" />
    </App>,
  );
  screen.getByText('Allow biometrics');
  press('Phone Settings');
  expect(openSystemSettings).toHaveBeenCalledExactlyOnceWith('App');
  // This has to be checked before the ways out are pressed, since those raise the count. Going to
  // the settings must not close the sheet by itself.
  expect(closeModal).not.toHaveBeenCalled();
  for (const name of waysOut) press(name);
  expect(closeModal).toHaveBeenCalledTimes(waysOut.length);
});

it('the sheet for deposits says that it is yet to come', () => {
  const alert = vi.spyOn(Alert, 'alert').mockImplementation(() => {});
  const closeModal = vi.fn();
  // As a wrapper, `App` gets no `isNewer`, so this test runs with the older sheet.
  render(<FundAccountModal isShowing closeModal={closeModal} testID="funding" />, { wrapper: App });
  press('Fund account');
  expect(alert).toHaveBeenCalledExactlyOnceWith('Coming Soon');
  press('Close');
  expect(closeModal).toHaveBeenCalledOnce();
});
