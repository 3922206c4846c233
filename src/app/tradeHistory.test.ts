import { runInAction, when } from 'mobx';
import { expect, it } from 'vitest';
import { AppTradeHistoryViewModel } from '#/features/history/view-models/AppTradeHistoryViewModel';
import { OrdersTabViewModel } from '#/features/history/view-models/OrdersTabViewModel';
import { PositionsTabViewModel } from '#/features/history/view-models/PositionsTabViewModel';
import { wsState } from '#/network/connector/wsState';
import { GTC, SELL, STOP } from '../../sandbox/desk/trades';
import { startPortfolio, until, watch } from '../../test/startPortfolio';
import { desk, setFaults, withSandbox } from '../../test/startStores';

const POSITION = { symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.09 } as const;

withSandbox();

/** The history's screen as `useViewModel` and its lists hold it. */
const openHistory = async (container: Awaited<ReturnType<typeof startPortfolio>>['stores']) => {
  const model = new AppTradeHistoryViewModel(container);
  const positions = new PositionsTabViewModel(container, model);
  const orders = new OrdersTabViewModel(container, model);
  const seen = watch(() => [positions.sections, orders.sections]);
  await model.initializer.start();
  const ids = () => positions.records.map(({ positionId }) => positionId);
  return { model, positions, orders, ids, seen };
};

it('shows what has just been closed, without a word from the user', async () => {
  const { stores, book, askToClose, confirm } = await startPortfolio({ positions: [POSITION], history: 3 });
  const { model, positions } = await openHistory(stores);
  await until(() => positions.records.length === 4);
  const openId = book.positions[0]!.positionId;
  const readState = () =>
    positions.records.map(({ positionId, closeTime }) => positionId === openId && closeTime === 0);
  expect(readState().filter(Boolean)).toHaveLength(1);
  askToClose();
  await confirm();
  await until(() => !readState().some(Boolean));
  expect(positions.records).toHaveLength(4);
  expect(model.pager.isHistoryLoading).toBe(false);
});

it('pages on for a filter until it has found enough, and goes on after a page that failed', async () => {
  const { stores } = await startPortfolio({ positions: [POSITION], history: 100 });
  const { model, positions, orders } = await openHistory(stores);
  await until(() => !model.pager.isHistoryLoading);
  expect(positions.records).toHaveLength(20);

  orders.filter.onOpen();
  orders.filter.onDraftChange({ orderStatus: 'Expired' });
  orders.filter.onConfirm();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 4 } });
  const stop = orders.feed.start();
  await until(() => orders.feed.hasFailed);
  // Nothing is on its way, and the positions still have some to show.
  expect([orders.feed.isSearching, positions.feed.hasFailed]).toEqual([false, false]);
  orders.feed.onRetry();
  await until(() => !orders.feed.isSearching);
  expect([orders.records.length, model.pager.isComplete]).toEqual([0, true]);
  expect(positions.records).toHaveLength(101);
  expect(model.pager.history.order.length).toBeGreaterThan(200);
  stop();
});

it('lists all open positions, those that have changed since first', async () => {
  const { app, stores, book, positionRows, askToClose, confirm } = await startPortfolio({
    balance: 1_000_000,
    positions: Array.from({ length: 25 }, (_, index) => ({
      ...POSITION,
      volume: 0.1,
      openTime: new Date(Date.now() - (index + 1) * 3_600_000).toISOString(),
    })),
  });
  const expected = [...book.positions]
    .sort((a, b) => b.openTime - a.openTime)
    .map(({ positionId }) => positionId);
  const protection = { side: SELL, type: STOP, tif: GTC, symbol: 'EURUSD', stopPrice: 1.05, volume: 0 };
  const accountId = app.activeTradingAccountStore.requestAccountId;
  for (const positionId of expected.slice(3)) {
    await app.networkStore.connectorHttpClient.placeOrder({ ...protection, accountId, positionId });
  }
  const { model, positions } = await openHistory(stores);
  const read = () => positions.sections.flatMap(({ data }) => data.map(({ positionId }) => positionId));
  await until(() => !model.pager.isHistoryLoading);
  expect(read()).not.toContain(expected[0]);
  positions.filter.onOpen();
  positions.filter.onDraftChange({ positionStatus: 'Open' });
  positions.filter.onConfirm();
  const stop = positions.feed.start();
  expect([read().toSorted(), positions.feed.isSearching]).toEqual([expected.toSorted(), false]);
  expect(read().slice(-3)).toEqual(expected.slice(0, 3));

  askToClose(positionRows().find(({ positionId }) => positionId === expected[0]));
  await confirm();
  await until(() => !read().includes(expected[0]!));
  expect(read().toSorted()).toEqual(expected.slice(1).toSorted());
  stop();
});

it('says when the history could not be read, and keeps what it shows when the latest could not', async () => {
  const { stores, errorToasts } = await startPortfolio({ history: 3 });
  await desk.disturbCalls({ ORDER_HISTORY: { error: 4 } });
  const { model, positions } = await openHistory(stores);
  await until(() => model.pager.hasConnectionFailure);
  expect(errorToasts()).toEqual([]);
  positions.onReload();
  await until(() => positions.records.length === 3);

  await desk.disturbCalls({ ORDER_HISTORY: { error: 4 } });
  const pulled = model.onRefresh();
  expect(model.isRefreshing).toBe(true);
  await pulled;
  expect([model.isRefreshing, positions.records.length]).toEqual([false, 3]);
  expect(errorToasts()).toMatchObject([{ title: 'Failed to load trade history' }]);
});

it('says nothing of a failure while no screen shows the history', async () => {
  const { stores, errorToasts } = await startPortfolio({ history: 1 });
  const { tradeHistoryStore } = stores;
  await tradeHistoryStore.refresh();
  await desk.disturbCalls({ ORDER_HISTORY: { error: 4 } });
  await tradeHistoryStore.refresh();
  expect([tradeHistoryStore.history.position.length, errorToasts()]).toEqual([1, []]);
});

it('shows after a lost connection what has happened meanwhile', async () => {
  const { stores } = await startPortfolio({});
  const { model, positions } = await openHistory(stores);
  await until(() => !model.pager.isHistoryLoading);
  await Promise.all([
    when(() => !wsState.isConnected),
    setFaults({ dropSockets: true, refuseSockets: true }),
  ]);
  await desk.setBook({ history: 2 });
  await setFaults({ refuseSockets: false });
  await when(() => positions.records.length === 2, { timeout: 10_000 });
});

it('never shows the history of one account under another, however late its pages come', async () => {
  const { app, stores } = await startPortfolio({ history: 60 });
  await desk.setBook({ history: 2 }, '5004');
  const old = await openHistory(stores);
  await until(() => old.positions.records.length > 0);
  const oldIds = new Set(old.ids());
  // Both are on their way during the switch.
  const lateRefresh = old.model.pager.startOver();
  const late = old.model.pager.loadNextPages();
  runInAction(() => app.switchTradingAccountInteractor.ensureActiveAccount('default:5004'));
  expect(app.foregroundStore).not.toBe(stores);
  old.model.initializer.clear();
  const next = await openHistory(app.foregroundStore);
  expect(next.ids()).toEqual([]);
  await Promise.all([late, lateRefresh]);
  await until(() => next.positions.records.length === 2);
  expect(next.ids().filter((id) => oldIds.has(id))).toEqual([]);
});
