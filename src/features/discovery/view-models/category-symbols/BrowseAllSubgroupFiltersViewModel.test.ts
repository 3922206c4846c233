/*
 * Checks how a category is narrowed by chips and how its list keeps its order when the symbol tree
 * changes. Each test opens a model over one replaceable category, changes the category or the
 * choice, and compares the chips and symbols that result.
 */
import { autorun, observable, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import { LocaleStore } from '#/localisation/LocaleStore';
import {
  type BrowseAllDependencies,
  BrowseAllSubgroupFiltersViewModel,
} from './BrowseAllSubgroupFiltersViewModel';

/**
 * The index is the key of the map, so two groups may bear the same name, as the two 'EU' entries
 * of SHARES do.
 */
const groups = (...entries: [string, string[]][]) =>
  new Map(entries.map(([name, symbols], index) => [String(index), { name, symbols }]));

const SHARES = {
  type: MobileSymbolCategory.Shares,
  symbols: ['SAP', 'AAPL', 'ING', 'AAPL.24'],
  subcategories: groups(['US', ['AAPL']], ['EU', ['ING']], ['EU', ['SAP']], ['24h Trading', ['AAPL.24']]),
};

const open = ({ hasSubgroups = true } = {}) => {
  // Not deep: the category stays a plain object, and a change is noticed when `shares` is replaced
  // as a whole.
  const world = observable({ shares: SHARES }, {}, { deep: false });
  const model = new BrowseAllSubgroupFiltersViewModel(
    {
      analyticsStore: { track: vi.fn() },
      featureFlagsStore: { get: () => ({ payload: hasSubgroups }) },
      localeStore: new LocaleStore(),
      mobileSymbolTreeStore: {
        get mobileSymbolTree() {
          return [world.shares];
        },
      },
    } as unknown as BrowseAllDependencies,
    { categoryType: MobileSymbolCategory.Shares, getScreenId: () => '' },
  );
  // Keeps the list observed, as a screen would, so the first order is on record before a test
  // changes anything.
  onTestFinished(autorun(() => model.symbols));
  // Starts from SHARES each time, so a second change does not build on the first.
  const change = (shares: Partial<typeof SHARES>) =>
    runInAction(() => Object.assign(world, { shares: { ...SHARES, ...shares } }));
  const readChips = () => model.filterItems.map(({ name }) => name);
  return { model, change, readChips };
};

it('a category can be narrowed to one of its groups, unless the flag is off', () => {
  const { model, readChips } = open();
  expect(readChips()).toEqual(['All', '24h Trading', 'EU', 'US']);
  expect(model.symbols).toEqual(SHARES.symbols);
  model.onSelectFilter('EU');
  // Both 'EU' groups are joined, in the order of the category: SAP stands before ING there, though
  // the group with ING comes first.
  expect(model.symbols).toEqual(['SAP', 'ING']);

  const plain = open({ hasSubgroups: false });
  plain.model.onSelectFilter('EU');
  expect([plain.readChips(), plain.model.symbols]).toEqual([[], SHARES.symbols]);
});

it('a group that goes gives way to the whole category, and one group alone is none', () => {
  const { model, change, readChips } = open();
  model.onSelectFilter('US');
  change({ subcategories: groups(['EU', ['SAP', 'ING']], ['EU', ['AAPL']]) });
  expect([model.selectedFilter, readChips(), model.symbols]).toEqual(['All', [], SHARES.symbols]);
});

it('a ranking that comes late moves no instrument, and new ones come last', () => {
  const { model, change } = open();
  // AAPL.24 is gone from this ranking, so it leaves the list, while SAP, AAPL and ING keep their
  // old places.
  change({ symbols: ['NEW', 'AAPL', 'SAP', 'ING'] });
  expect(model.symbols).toEqual(['SAP', 'AAPL', 'ING', 'NEW']);
});
