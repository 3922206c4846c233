/*
 * Checks when the screen of one instrument leaves by itself and what its closing button asks.
 * `open` builds the model over one observable object that plays portfolio, batches and navigation,
 * then starts its watcher. Each test changes that object and reads the spies.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import type { TradeType } from '../logic/PortfolioItem';
import { SymbolTradesViewModel } from './SymbolTradesViewModel';

const USUAL = {
  positions: ['EURUSD', 'XAUUSD'],
  orders: ['EURUSD'],
  isLoading: false,
  hasError: false,
  isBusy: false,
  isMarketClosed: false,
  inFront: 'this',
};

let model: SymbolTradesViewModel;
// Stops the watcher, so a model from one test doesn't go on reacting during the next.
afterEach(() => model.initializer.clear());

const open = async (type: TradeType, start: Partial<typeof USUAL> = {}) => {
  // Observable, because the model's watcher reruns only for values that MobX tracks.
  const world = observable({ ...USUAL, ...start });
  const [goBack, track, onConfirmationModalShow] = [vi.fn(), vi.fn(), vi.fn()];
  const only =
    (list: 'positions' | 'orders') =>
    ({ filterSymbol }: { filterSymbol: string }) =>
      world[list].filter((symbol) => symbol === filterSymbol);
  // The portfolio and its batches are `world` itself, so a change of `isLoading` or `isBusy` there
  // is what the model sees.
  const portfolio = Object.assign(world, {
    rows: { filteredPositions: only('positions'), filteredOrders: only('orders') },
    batches: world,
    confirmation: { onConfirmationModalShow },
  });
  model = new SymbolTradesViewModel(
    {
      analyticsStore: { track },
      localeStore: new LocaleStore(),
      navigationStore: {
        goBack,
        // A getter, so that each run of the watcher reads `inFront` afresh and tracks it.
        get currentVisit() {
          return { key: world.inFront, params: undefined };
        },
      },
      portfolioScreenStore: { portfolio: portfolio as never },
      symbolListStore: { isMarketClosed: () => world.isMarketClosed, getNextTradingSession: () => undefined },
    },
    { symbol: 'EURUSD', type, location: 'Home', routeKey: 'this' },
  );
  await model.initializer.start();
  // One action for all changes: the watcher runs after the last of them, never on a half-changed
  // state.
  const change = (changes: Partial<typeof USUAL>) => runInAction(() => Object.assign(world, changes));
  const readClicks = () =>
    track.mock.calls.map(([, click]) => [click.link_text, click.location, click.screen_id]);
  return { change, goBack, readClicks, onConfirmationModalShow };
};

it('leaves once when its last trade goes, whatever else is pressed or pushed', async () => {
  const { change, goBack, readClicks } = await open('Position');
  // The screen shows positions, so losing the only order must not close it.
  change({ orders: [] });
  expect(goBack).not.toHaveBeenCalled();
  // XAUUSD is still held, but the screen counts EURUSD alone, and that is now 0.
  change({ positions: ['XAUUSD'] });
  expect(goBack).toHaveBeenCalledOnce();
  // Comes after the automatic leave, so it must add neither a second `goBack` nor a second click.
  model.onNavigateBack();
  change({ positions: [] });
  expect(goBack).toHaveBeenCalledOnce();
  expect(readClicks()).toEqual([['Back', 'Positions - Collection', 'Positions - Collection']]);
});

it.each([{ isLoading: true }, { hasError: true }, { isBusy: true }, { inFront: 'another of its kind' }])(
  'stays without trades for as long as %j',
  async (reason) => {
    const { change, goBack } = await open('Position', { ...reason, positions: [] });
    expect(goBack).not.toHaveBeenCalled();
    // Lifts the reason while the list stays empty, which is the moment the screen has to go.
    change({ ...USUAL, positions: [] });
    expect(goBack).toHaveBeenCalledOnce();
  },
);

it.each([
  ['Position', false, 'closeGroupPosition', 'Close all positions'],
  ['Order', true, 'cancelGroupOrder', 'Cancel all orders'],
  ['Position', true, undefined, undefined],
] as const)('%s in a market that is closed (%s) asks %s', async (type, isMarketClosed, sheet, click) => {
  const { onConfirmationModalShow, readClicks } = await open(type, { isMarketClosed });
  model.onCloseTrades();
  expect(onConfirmationModalShow.mock.calls).toEqual(sheet ? [[sheet, { symbol: 'EURUSD' }]] : []);
  expect(readClicks()).toEqual(click ? [[click, 'Home', `${type} - Collection`]] : []);
});
