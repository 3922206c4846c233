/*
 * Renders the filter's tabs and its country list over one view model and presses rows as a user
 * would. Both views read the same selection, so each press is checked in two places: the badge on
 * the country tab and the ticks in the list.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { EconomicCalendarFilterViewModel } from '../../view-models/EconomicCalendarFilterViewModel';
import { CountryFilterListView } from './CountryFilterListView';
import { EconomicCalendarFilterTabsView } from './EconomicCalendarFilterTabsView';

afterEach(cleanup);

it('ticks countries one by one or all together, and counts them', () => {
  const viewModel = new EconomicCalendarFilterViewModel({
    analyticsStore: { track: vi.fn() },
    localeStore: new LocaleStore(),
  });
  viewModel.onTabChange('country');
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <EconomicCalendarFilterTabsView viewModel={viewModel} testID="tabs" />
      <CountryFilterListView viewModel={viewModel} scrolling={{}} />
    </SafeAreaInsetsContext>,
  );
  // Presses one row, then reads the badge followed by the ticks of All, Australia and Canada, in
  // that order.
  const press = (name: string) => {
    fireEvent.click(screen.getByRole('checkbox', { name }));
    const ticks = ['All', 'Australia', 'Canada'].map((row) =>
      screen.getByRole('checkbox', { name: row }).getAttribute('aria-checked'),
    );
    return [screen.getByTestId('tabs.option.country.badge').textContent, ...ticks];
  };
  // The 29 major economies are ticked at the start, so taking Australia out leaves 28, and All is
  // unticked because the selection is partial.
  expect(press('Australia')).toEqual(['28', 'false', 'false', 'true']);
  expect(press('All')).toEqual(['All', 'true', 'true', 'true']);
  expect(press('All')).toEqual(['0', 'false', 'false', 'false']);
  expect(press('Canada')).toEqual(['1', 'false', 'false', 'true']);
});
