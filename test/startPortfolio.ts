/*
 * Prepares a portfolio for tests of its view models. The sandbox gets pinned prices and a book,
 * then the stores start, flags are overridden, Ann signs in, and the portfolio and its metrics are
 * waited for. The row helpers and `confirm` work on `model`, the list opened first, unless given
 * another from `openList`; `askToClose` uses `model` whichever row it gets.
 */
import { autorun, runInAction, when } from 'mobx';
import { onTestFinished, vi } from 'vitest';
import { isPositionItem, type OrderItem, type PositionItem } from '#/features/portfolio/logic/PortfolioItem';
import type { TradesViewModelParams } from '#/features/portfolio/view-models/TradesDependencies';
import { TradesViewModel } from '#/features/portfolio/view-models/TradesViewModel';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import type { WantedBook } from './deskControls';
import { desk, signIn, startStores } from './startStores';

/**
 * Rejects if the condition is still false after four seconds.
 */
export const until = (condition: () => boolean) => when(condition, { timeout: 4000 });

/** Every value that an observer is given, for as long as the test runs. */
export const watch = <Value>(read: () => Value): Value[] => {
  // `autorun` reads at once, so the first entry is the value at the time of the call.
  const seen: Value[] = [];
  onTestFinished(autorun(() => seen.push(read())));
  return seen;
};

/** Ann's portfolio with this book, in the app without its screens. Needs `withSandbox`. */
export const startPortfolio = async (wanted: WantedBook, flags: Record<string, unknown> = {}) => {
  await desk.pinPrice('EURUSD', 1.1, 1.1002);
  await desk.pinPrice('GBPUSD', 1.3, 1.3002);
  // A balance in `wanted` replaces the 100,000.
  const book = await desk.setBook({ balance: 100_000, ...wanted });
  const app = await startStores();
  // Bound before the property is replaced, or the fallback below would call itself. The
  // replacement is in place before `signIn`, so what reads a flag during it already gets the
  // test's value.
  const get = app.featureFlagsStore.get.bind(app.featureFlagsStore);
  // Not a spy, which would keep every one of its calls.
  Object.defineProperty(app.featureFlagsStore, 'get', {
    // A key in `flags` counts even if its value is false or undefined.
    value: (key: Parameters<typeof get>[0]) => (key in flags ? { payload: flags[key] } : get(key)),
  });
  await signIn(app);
  const stores = app.foregroundStore;
  await stores.initializer.start();
  await stores.portfolioSettingsStore.setMasking(false);
  await until(() => !!app.portfolioStore.portfolioData && !!app.accountMetricsStore.accountMetrics);

  const toastHost = new ToastControllerStore();
  onTestFinished(app.toastStore.onMounted(toastHost));
  const track = vi.spyOn(app.analyticsStore, 'track');
  const visit = (key: string) =>
    runInAction(() => {
      app.navigationStore.currentVisit = { key, params: undefined };
    });
  visit('portfolio');

  const openList = (params: TradesViewModelParams, container = stores) => {
    const model = new TradesViewModel(container, params);
    watch(() => [model.selectedList, model.closeSymbolModalProps]);
    return model;
  };
  const model = openList({ location: 'Portfolio' });
  const positionRows = (list = model) => list.selectedList.filter(isPositionItem);
  return {
    app,
    stores,
    book,
    model,
    portfolio: model.portfolio,
    track,
    visit,
    openList,
    positionRows,
    orderRows: (list = model) => list.selectedList.filter((row): row is OrderItem => 'orderId' in row),
    errorToasts: () => toastHost.toasts.filter(({ type }) => type === 'Error'),
    // The press carries the row's whole volume as the amount to close.
    askToClose: (row: PositionItem = positionRows()[0]!) =>
      model.onClosePositionPress({ ...row, lots: row.volume, rawLots: row.rawVolume }),
    confirm: async (list = model) => list.closeSymbolModalProps.onPrimaryButtonClick?.(),
  };
};
