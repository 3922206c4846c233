/*
 * Presses the market buttons and checks which of them are then marked as current. The view model,
 * the filter store and the locale store are the real ones, while analytics, sign-in and the symbol
 * tree are small stubs.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it } from 'vitest';
import { MarketTypeViewModel } from '#/features/discovery/view-models/MarketTypeViewModel';
import { TrendingFiltersStore } from '#/features/watchlists/stores/TrendingFiltersStore';
import { LocaleStore } from '#/localisation/LocaleStore';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { MarketTypeView } from './MarketTypeView';

// Has to be registered before the first render. `as never` lets a root store with nothing but a
// locale store pass the type check.
registerRootStoreFactory(() => ({ foregroundStore: { localeStore: new LocaleStore() } }) as never);
afterEach(cleanup);

it('each press shows which markets are ticked', () => {
  const viewModel = new MarketTypeViewModel(
    {
      analyticsStore: { track: async () => {} },
      authStore: { isAuthorized: false },
      symbolTreeStore: { isCryptoEnabled: false },
    },
    { store: new TrendingFiltersStore() },
  );
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <MarketTypeView viewModel={viewModel} onFinishSaving={() => {}} />
    </SafeAreaInsetsContext>,
  );
  // Gives the labels in the order they stand on the screen, not in the order they were pressed.
  const press = (name: string) => {
    fireEvent.click(screen.getByRole('button', { name }));
    return screen.getAllByRole('button', { current: true }).map(({ textContent }) => textContent);
  };
  // The presses build on one another: the second adds Shares, the third takes Forex away again,
  // and All products replaces what is left. Confirm is not pressed, so this is the unsaved choice.
  expect(press('Forex')).toEqual(['Forex']);
  expect(press('Shares')).toEqual(['Forex', 'Shares']);
  expect(press('Forex')).toEqual(['Shares']);
  expect(press('All products')).toEqual(['All products']);
});
