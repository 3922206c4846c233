/*
 * Checks for the older and the newer filters that the label on each button agrees with the value
 * in its test id. Each case draws one real view over a real view model, with the sheet around it
 * replaced by its bare children. The number of buttons is checked first, then each button in turn.
 */
import { cleanup, render, screen } from '@testing-library/react';
import type { PropsWithChildren, ReactElement } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { HistoryStatusButtons } from '../../screens/history/legacy/HistoryStatusButtons';
import { HistoryFilterModal } from '../../screens/search/legacy/HistoryFilterModal';
import { SearchHistoryFilterModalView } from '../../screens/search/SearchHistoryFilterModalView';
import { getWidestChoice } from '../../stores/legacy/SearchFiltersLegacy';
import { SearchHistoryFilterViewModelLegacy } from '../../view-models/legacy/SearchHistoryFilterViewModelLegacy';
import { getNoFilters, SearchHistoryFilterViewModel } from '../../view-models/SearchHistoryFilterViewModel';

/**
 * One object for the whole run, so the mocked hook gives the same stores at every render.
 */
const stores = { localeStore: new LocaleStore() };
// Vitest lifts `vi.mock` above the imports, so the factory must not read `stores` at once. The
// inner function reads it when a component calls the hook, and by then it is set.
vi.mock('#/root/useStores', () => ({ useStores: () => stores }));
// The children are drawn without sheet, title or footer buttons, so what is counted below comes
// from the filter rows alone.
vi.mock('./HistoryFilterModalView', () => ({
  HistoryFilterModalView: ({ children }: PropsWithChildren) => children,
}));
afterEach(cleanup);

const ignore = () => {};
const drawStatusButtons = () => (
  <HistoryStatusButtons activeStatusButton="All" handleActiveStatusButton={ignore} />
);
/**
 * Gives a function rather than an element, so the model is made when the case runs. The type is
 * set on the draft because it decides which rows there are: 18 buttons for orders, 11 for
 * positions.
 */
const drawNewer = (type: 'Orders' | 'Positions') => () => {
  const model = new SearchHistoryFilterViewModel(getNoFilters, ignore);
  model.onDraftChange({ type });
  return <SearchHistoryFilterModalView model={model} />;
};
const drawOlder = () => {
  const model = new SearchHistoryFilterViewModelLegacy(getWidestChoice, ignore);
  model.onTypeChange('Orders');
  return <HistoryFilterModal model={model} />;
};

/**
 * Periods are the labels that differ from their value: "1 week" has to stand for `1w`. Other
 * labels are looked up as they are.
 */
const PERIODS: Record<string, string> = { '1 day': '1d', '1 week': '1w', '1 month': '1m' };

it.each<[string, () => ReactElement, number]>([
  ['the older orders', drawStatusButtons, 5],
  ['the older search', drawOlder, 13],
  ['the search for orders', drawNewer('Orders'), 18],
  ['the search for positions', drawNewer('Positions'), 11],
])('each filter button of %s stands for what it says', (_name, draw, count) => {
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>{draw()}</SafeAreaInsetsContext>,
  );
  // Some buttons are radios and others tabs, and `queryAll` gives an empty list for a missing role
  // instead of throwing. The count keeps the loop below from passing with nothing to check.
  const buttons = [...screen.queryAllByRole('radio'), ...screen.queryAllByRole('tab')];
  expect(buttons).toHaveLength(count);
  for (const { textContent: text, dataset } of buttons) {
    // The id is split at its dots and one whole segment has to equal the value, so a value that is
    // merely part of a longer word does not count.
    expect(dataset.testid?.split('.')).toContain(PERIODS[text!] ?? text);
  }
});
