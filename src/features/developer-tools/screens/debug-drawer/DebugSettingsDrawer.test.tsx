/*
 * Drives the drawer through its rendered switches and checks what changes outside it: the network
 * status, the mock subscription error, the flag values and the log level. Each draw() installs a
 * new root store, but the flag, auth and menu stores are made once and shared by the tests, as are
 * the imported state modules. The flag test depends on that sharing, since it draws a second
 * drawer and expects the first one's overrides.
 */
import { DrawerStatusContext } from '@react-navigation/drawer';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { loggerState } from '#/features/diagnostics/stores/loggerState';
import { isMockSubscriptionError } from '#/features/notifications/stores/mockSubscriptionError';
import { LocaleStore } from '#/localisation/LocaleStore';
import { defaultFeatureFlagValues } from '#/network/feature-flags/defaultFeatureFlagValues';
import { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { featureFlagsActions } from '#/network/feature-flags/featureFlagsState';
import { LaunchDarklyFeatureFlagRepository } from '#/network/feature-flags/LaunchDarklyFeatureFlagRepository';
import { networkActions } from '#/network/status/networkState';
import { setRootStore } from '#/root/getRootStore';
import { DebugSettingsDrawer } from './DebugSettingsDrawer';

/**
 * This is the real store and not a stub, because the flag test reads the overrides back through
 * get and getStable, as the app would.
 */
const featureFlagsStore = new FeatureFlagsStore(
  { userProvider: {}, activeAccountProvider: {} },
  {
    provider: LaunchDarklyFeatureFlagRepository.shared,
    wellKnownFeatureFlags: defaultFeatureFlagValues,
    onFlagsChanged: featureFlagsActions.tryUpdateFlags,
  },
);
const authStore = observable({ userId: 'ann', logout: vi.fn(async () => {}) });
/**
 * It has to be observable: the flag test sets isEnabled to false and expects the overrides to end
 * in reaction to that.
 */
const debugMenuStore = observable({ isEnabled: true });

const draw = () => {
  const foregroundStore = {
    authStore,
    debugMenuStore,
    featureFlagsStore,
    localeStore: new LocaleStore(),
    marketDataStore: { watchedSymbols: ['EURUSD', 'XAUUSD'] },
    debugNotificationsStore: { foregroundNotificationsList: [], backgroundNotificationsList: [] },
    navigationStore: { currentScreenName: 'HomeScreen' },
    otaUpdateViewModel: {},
    themeStore: observable({ isDark: false }),
  };
  // The cast lets a partial set of stores stand in for the full type. A component that starts to
  // read another store will find undefined here until it is added above.
  setRootStore({ foregroundStore } as never);
  // The status is fixed at "open" because the drawer draws nothing until it has been open once,
  // and useDrawerStatus throws when no drawer status is provided.
  return render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <DrawerStatusContext value="open">
        <DebugSettingsDrawer />
      </DrawerStatusContext>
    </SafeAreaInsetsContext>,
  );
};

/**
 * Section headers are switches too, since DrawerSection puts a DebugToggle there. The same helper
 * therefore opens a section and flips what is inside it.
 */
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('switch', { name }));

afterEach(cleanup);

it('has the app play offline and the notifications fail, for as long as the menu is there', () => {
  const { unmount } = draw();
  press('Error Settings');
  // The first value is true while the app counts as online, so [true, false] is the normal state
  // and [false, true] means that both mocks are in force.
  const read = () => [networkActions.getNetworkStatus(), isMockSubscriptionError()];
  expect(read()).toEqual([true, false]);
  press('Network Error');
  press('Subscription Error');
  expect(read()).toEqual([false, true]);
  // Unmounting runs the cleanup of useMockSwitches, which puts back readers that answer false. The
  // switches are not pressed again before the last check.
  unmount();
  expect(read()).toEqual([true, false]);
});

it('overrides flags while their section is open, at once and also over a new drawer', () => {
  const { unmount } = draw();
  const read = () => [
    featureFlagsStore.getStable('PROFILE_MENU_REDESIGN_2026_07').payload,
    featureFlagsStore.get('SCA_WEBVIEW_VARIANT_2026_01').payload,
  ];
  // The starting value is read and not written down, so the test holds whichever default the flag
  // has.
  const [menu] = read();
  press('Feature Flags Override');
  press('PROFILE_MENU_REDESIGN_2026_07');
  press('WebView');
  expect(read()).toEqual([!menu, 'scaWebView']);
  // The drawers hang together by this flag.
  unmount();
  // The second drawer must find the overrides still in force, which shows that they live outside
  // the component tree.
  draw();
  expect(read()).toEqual([!menu, 'scaWebView']);
  // Closing the section drops the overrides, and opening it again below must start from the
  // original values, not from the earlier presses.
  press('Feature Flags Override');
  expect(read()).toEqual([menu, 'legacy']);

  press('Feature Flags Override');
  expect(read()).toEqual([menu, 'legacy']);
  press('WebView');
  act(() =>
    runInAction(() => {
      // This time the overrides end because the menu is switched off, with nobody pressing the
      // section's own switch.
      debugMenuStore.isEnabled = false;
    }),
  );
  expect(read()).toEqual([menu, 'legacy']);
});

it('chooses what is logged', () => {
  draw();
  press('Data Logs');
  fireEvent.click(screen.getByRole('radio', { name: 'warn' }));
  expect(loggerState.minLogLevel).toBe('warn');
});
