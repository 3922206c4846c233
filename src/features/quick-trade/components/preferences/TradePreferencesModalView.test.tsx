/*
 * Checks that closing and reopening the trade preferences sheet drops the consent and the choice
 * made before, and that Confirm does nothing when pressed right after Accept. The view runs on a
 * small hand-made set of stores, in which the `stored` object is both the settings that are read
 * and the target of the mocked setter. Fake timers hold the time between Accept and Confirm still
 * until the test moves it.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { registerRootStoreFactory } from '#/root/getRootStore';
import type { BottomSheetViewProps } from '#/ui-kit/components/sheets/BottomSheetView';
import { TradePreferencesModalView } from './TradePreferencesModalView';

// Like a sheet that never finishes sliding out.
vi.mock('#/ui-kit/components/sheets/BottomSheetView', () => ({
  // `visible` is ignored, so the children stay mounted after a close, and the ticks go away only
  // if the view itself remounts them.
  BottomSheetView: ({ headerTitle, children }: BottomSheetViewProps) => (
    <section aria-label={headerTitle}>{children}</section>
  ),
}));

const stored = observable({ isQuickTradeEnabled: true, isOneClickTradingEnabled: false });
/**
 * Writes back into the same observable, so a saved choice would show in the settings that the view
 * reads.
 */
const setOneClickTradingEnabled = vi.fn(async (isOneClickTradingEnabled: boolean) =>
  runInAction(() => Object.assign(stored, { isOneClickTradingEnabled })),
);
const stores = {
  accountStatusViewModel: {},
  localeStore: { strings: { tradingSettingsScreen: { disclaimerConfirmation: {} } } },
  toastStore: { show: () => {} },
  tradingAccountNavigationViewModel: { onTemporaryAccountGate: () => false },
  tradingSettingsStore: Object.assign(stored, { setOneClickTradingEnabled }),
};
registerRootStoreFactory(() => ({ foregroundStore: stores }) as never);
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const press = (role: string, name: string | RegExp) => fireEvent.click(screen.getByRole(role, { name }));
const isChecked = (role: string, name: string | RegExp) =>
  screen.getByRole(role, { name }).getAttribute('aria-checked') === 'true';
const sheet = (isOpen: boolean) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <TradePreferencesModalView bottomSheetIsVisible={isOpen} onDismissModal={() => {}} location="Test" />
  </SafeAreaInsetsContext>
);

it('takes a new consent and a new choice each time, and no second tap of Accept as Confirm', async () => {
  vi.useFakeTimers();
  const { rerender } = render(sheet(true));
  const consent = () => [isChecked('checkbox', /terms/), isChecked('switch', 'One tap trading')];
  const accept = () => {
    press('switch', 'One tap trading');
    press('checkbox', /terms/);
    press('button', 'Accept');
  };
  accept();
  expect(consent()).toEqual([true, true]);
  // No fake time has passed since Accept, so this press counts as the rest of a double tap.
  press('button', 'Confirm');
  expect(setOneClickTradingEnabled).not.toHaveBeenCalled();

  rerender(sheet(false));
  rerender(sheet(true));
  expect(consent()).toEqual([false, false]);
  accept();
  // With 600 ms gone, the same press is a decision of its own and saves once.
  await vi.advanceTimersByTimeAsync(600);
  press('button', 'Confirm');
  expect(setOneClickTradingEnabled).toHaveBeenCalledOnce();
});
