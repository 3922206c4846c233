/*
 * Tests the older history screen for three things: which tab it shows, what the way back does to
 * the profile menu, and that each focus refreshes the history. Navigation, the stores and both tab
 * bodies are replaced, so the tests drive the screen through a shared route object and look for
 * plain words in place of lists.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentType } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { ProfileDrawerActions, profileDrawerState } from '#/features/profile/stores/profileDrawerState';
import { LocaleStore } from '#/localisation/LocaleStore';
import { History } from './History';

/**
 * Hoisted because vi.mock factories are moved above the imports and use this object. Tests change
 * its params and call its onFocus.
 */
const { route } = vi.hoisted(() => ({
  route: { params: undefined as object | undefined, onFocus: () => {} },
}));
const stores = {
  appNavigationStore: { navigateBack: () => {} },
  localeStore: new LocaleStore(),
  tradeHistoryStore: { refresh: vi.fn() },
};
vi.mock('@react-navigation/native', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  // Only remembers the callback, so drawing never refreshes by itself and the test decides when
  // focus happens.
  useFocusEffect: (onFocus: () => void) => {
    route.onFocus = onFocus;
  },
  useNavigation: () => ({}),
  useRoute: () => route,
}));
vi.mock('#/root/useStores', () => ({ useStores: () => stores }));
vi.mock('./Orders', () => ({ Orders: () => 'the orders' }));
vi.mock('./Positions', () => ({ Positions: () => 'the positions' }));
afterEach(cleanup);

/**
 * History takes no props; the cast lets draw pass one that differs each time. Observer components
 * are memoised, and the faked route announces no change, so with equal props a rerender would be
 * skipped.
 */
const Screen = History as ComponentType<{ turn: number }>;
let turn = 0;
const draw = (params: object | undefined) => {
  route.params = params;
  return (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <Screen turn={++turn} />
    </SafeAreaInsetsContext>
  );
};

it('each way to the screen that names a tab shows it', () => {
  const { rerender } = render(draw(undefined));
  screen.getByText('the positions');
  rerender(draw({ screen: 'Orders' }));
  screen.getByText('the orders');
  fireEvent.click(screen.getByRole('tab', { name: 'Positions' }));
  screen.getByText('the positions');
  // A new object with the same tab as before must still switch from Positions back to Orders,
  // because the screen reacts to the params object and not to the name in it.
  rerender(draw({ screen: 'Orders' }));
  screen.getByText('the orders');
});

it.each([
  [{ screen: 'Positions', params: { shouldOpenProfileDrawerOnGoBack: true } }, true],
  [{ screen: 'Positions', params: { shouldOpenProfileDrawerOnGoBack: false } }, false],
  [{ screen: 'Orders' }, false],
  [undefined, false],
])('the way back from %j opens the profile menu: %s', (params, isOpen) => {
  // The drawer state lives in a module and outlasts a test, so an earlier true would otherwise
  // leak into the next case.
  ProfileDrawerActions.setProfileMenuOpen(false);
  render(draw(params));
  fireEvent.click(screen.getByTestId('backButton'));
  expect(profileDrawerState.isOpen).toBe(isOpen);
});

it('whoever comes back to it sees what has happened meanwhile', () => {
  render(draw(undefined));
  route.onFocus();
  route.onFocus();
  // Two focuses give exactly two calls; the earlier tests never call onFocus, so they add none to
  // this shared mock.
  expect(stores.tradeHistoryStore.refresh).toHaveBeenCalledTimes(2);
});
