/*
 * Runs the heatmap's view model against an observable tree and list of markets, which the tests
 * replace to act as a new read or another account. The layout logic is the real one, so counts and
 * heights are those of actual tiles. Analytics and navigation write into one shared list, which
 * shows their order.
 */
import { observable, reaction, runInAction } from 'mobx';
import { beforeEach, expect, it, vi } from 'vitest';
import strings from '#/localisation/messages/en.json';
import { logger } from '#/logging/logger';
import { MarketHeatmapViewModel } from './MarketHeatmapViewModel';

const calls: string[] = [];
const track = vi.fn((event: string) => void calls.push(event));
const navigateToInstrumentScreen = vi.fn(() => void calls.push('navigate'));

const createViewModel = () => {
  // Only the replacement of a field is observed, and the arrays stay plain. A deep observable
  // would wrap them in proxies, which structuredClone cannot copy.
  const tree = observable(
    {
      mobileSymbolTree: [
        { type: 'Forex', name: 'Forex', symbols: ['EURUSD', 'GBPUSD', 'USDJPY'] },
        { type: 'Shares', name: 'Shares', symbols: ['AAPL', 'NVDA'] },
      ],
      tabs: ['FX', 'Equity'],
    },
    {},
    { deep: false },
  );
  const vm = new MarketHeatmapViewModel(
    {
      analyticsStore: { track },
      appNavigationStore: { navigateToInstrumentScreen },
      localeStore: { strings },
      relevantSymbolsStore: { relevantSymbols: ['EURUSD'], request: {} },
      symbolTreeStore: { isEmpty: false, request: {} },
      mobileSymbolTreeStore: {
        // A getter, so that the view model reads the observable each time. A value copied here
        // would never change.
        get mobileSymbolTree() {
          return tree.mobileSymbolTree;
        },
        findCategoryBySymbol: (name: string) => (name === 'EURUSD' ? 'Forex' : undefined),
      },
    } as never,
    {
      discoveryViewModel: {
        get categoryFilterTabs() {
          return tree.tabs as never;
        },
      },
    },
  );
  return { vm, tree };
};

beforeEach(() => {
  // Emptied in place, because the mocks above write into this very array.
  calls.length = 0;
  vi.clearAllMocks();
});

it('keeps the chosen market over its absence', () => {
  const { vm, tree } = createViewModel();
  expect(vm.selectedPageIndex).toBe(0);
  vm.onFilterPress('Equity');
  expect(vm.selectedPageIndex).toBe(1);
  // Neither 'All' nor page 7 belongs to a sector, so Equity stays chosen.
  vm.onFilterPress('All');
  vm.onPageSelected(7);
  expect(vm.selectedPageIndex).toBe(1);
  // Without its sector the index falls back to 0, but the choice itself is kept and takes effect
  // again when Equity returns.
  runInAction(() => (tree.tabs = ['FX']));
  expect(vm.selectedPageIndex).toBe(0);
  runInAction(() => (tree.tabs = ['FX', 'Equity']));
  expect(vm.selectedPageIndex).toBe(1);
});

it('lays its tiles out again only for another width or other instruments', () => {
  const { vm, tree } = createViewModel();
  const layouts: number[] = [];
  // Also keeps the computed values alive, so that they are cached between the steps. It does not
  // fire at the start, when there are no tiles.
  const stop = reaction(
    () => vm.tilesBySector,
    (sectors) => layouts.push(sectors.flat().length),
  );
  vm.onCanvasLayout(320);
  // Only 0.6 wider than 320, so it is ignored, as is the negative width. The cloned tree has equal
  // content and causes no layout either.
  vm.onCanvasLayout(320.6);
  vm.onCanvasLayout(-32);
  runInAction(() => (tree.mobileSymbolTree = structuredClone(tree.mobileSymbolTree)));
  expect(layouts).toEqual([5]);
  // A full pixel is enough: the same 3 + 2 tiles are laid out again.
  vm.onCanvasLayout(321);
  runInAction(() => {
    tree.mobileSymbolTree = [{ type: 'Forex', name: 'Forex', symbols: ['EURUSD'] }];
  });
  expect(layouts).toEqual([5, 5, 1]);
  stop();
});

it('is no lower on a wide screen than on a phone, for the feed keeps room for it', () => {
  const { vm } = createViewModel();
  // For each width this yields the canvas height and the lowest edge of both sectors. All six
  // numbers have to be 280.
  const heights = [358, 812].map((width) => {
    vm.onCanvasLayout(width);
    return [
      vm.canvasHeight,
      ...vm.tilesBySector.map((tiles) => Math.max(...tiles.map((tile) => tile.top + tile.height))),
    ];
  });
  expect(new Set(heights.flat())).toEqual(new Set([280]));
});

it('opens the instrument of a tile, unless it is in no market', () => {
  const { vm } = createViewModel();
  const warn = vi.spyOn(logger, 'warn').mockReturnValue(undefined);
  vm.onTilePress('EURUSD');
  expect(calls).toEqual(['Instrument Clicked', 'navigate']);
  expect(navigateToInstrumentScreen).toHaveBeenCalledWith(
    'discover',
    'Discover - Market heatmap',
    'EURUSD',
    'Forex',
  );
  // No category is found, so neither analytics nor navigation is called and the list keeps its two
  // entries.
  vm.onTilePress('GONE');
  expect(calls).toHaveLength(2);
  expect(warn).toHaveBeenCalledOnce();
});
