/*
 * Drives the metrics store through a scripted socket and fake timers, with an observable account
 * that a test can switch. The pushes go the whole way through the feed into the store, and the
 * tests look at what readers are told, what survives a switch, and which state flags are up. Each
 * test needs setUp first, since it creates the store that the flags and the clean-up use.
 */
import { autorun, observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { followWsState } from '#/network/connector/wsState';
import { ScriptedSocket } from '../../../../test/doubles/ScriptedSocket';
import { AccountMetricsStore } from './AccountMetricsStore';

let store: AccountMetricsStore;

const setUp = (requestAccountId = 'A') => {
  const socket = new ScriptedSocket();
  const account = observable({ requestAccountId });
  store = new AccountMetricsStore({
    activeTradingAccountStore: account,
    networkStore: { connectorWebSocketClient: socket as never },
  });
  // The store reads connection errors from wsState, not from the socket it is given, so wsState
  // has to follow this socket too.
  followWsState(socket);
  store.initializer.start();
  socket.open();
  /** The positions 1 and 2 are in EURUSD, a third in gold. */
  const push = (accountId: string, balance: number, ...profits: number[]) =>
    socket.pushMetrics({
      metrics: { accountId, balance, equity: balance + 1 },
      positions: profits.map((profit, index) => ({
        positionId: String(index + 1),
        symbol: index < 2 ? 'EURUSD' : 'XAUUSD',
        profit,
        margin: 100 + index,
      })),
      marginLevels: { liquidation: 0.5 },
    });
  return { socket, account, push };
};

/**
 * Lists the flags that are up, so one comparison also shows that the others are down.
 */
const readFlags = () =>
  (['isLoading', 'isWebSocketError', 'isAccountMetricsStale'] as const).filter((flag) => store[flag]);

beforeEach(() => {
  vi.useFakeTimers();
});
// The store is cleared before the real timers return, because the timers of its feed were set with
// the fake ones.
afterEach(() => {
  store.initializer.clear();
  vi.useRealTimers();
});

test('a push tells only the readers of the figures that have changed or gone', () => {
  const { push } = setUp();
  push('A', 1000, 0.1, 0.2, 7);
  const readers = {
    first: () => store.getPositionProfit('1'),
    second: () => store.getPositionProfit('2'),
    pair: () => store.getSymbolProfit('EURUSD'),
    gold: () => store.getSymbolProfit('XAUUSD'),
    margin: () => store.getPositionMargin('3'),
    level: () => store.marginLevels?.liquidation,
  };
  const seen: string[] = [];
  const stops = Object.entries(readers).map(([name, read]) => autorun(() => seen.push(`${name} ${read()}`)));
  expect(seen.splice(0)).toEqual([
    'first 0.1',
    'second 0.2',
    'pair 0.3',
    'gold 7',
    'margin 102',
    'level 0.5',
  ]);
  // The third position is missing now, so its readers get undefined. The first profit and the
  // margin level are as before, and their readers stay silent.
  push('A', 1000, 0.1, -0.3);
  // Sorted, since the order in which the readers run is not under test.
  expect(seen.sort()).toEqual(['gold undefined', 'margin undefined', 'pair -0.2', 'second -0.3']);
  for (const stop of stops) stop();
});

test('after a switch nothing of the old account is left but its balance, under its own id', () => {
  const { account, push } = setUp();
  const expectNothing = () => {
    const { accountMetrics, activeBalance, activeEquity, marginLevels, isLoading } = store;
    const ofPositions = [
      store.getPositionProfit('1'),
      store.getPositionMargin('1'),
      store.getSymbolProfit('EURUSD'),
    ];
    expect([accountMetrics, activeBalance, marginLevels, ...ofPositions].filter(Boolean)).toEqual([]);
    expect([activeEquity, isLoading, store.getBalance('A')]).toEqual([0, true, 1000]);
  };
  push('A', 1000, 5);
  // Reactions wait for the end of the action, so the check inside it sees the new account before
  // the feed has cleared anything. The old figures must be hidden even then.
  runInAction(() => {
    account.requestAccountId = 'B';
    expectNothing();
  });
  // A late push of the account that was left is refused, so its balance stays at 1000 as well.
  push('A', 2000, 6);
  expectNothing();
  runInAction(() => {
    account.requestAccountId = 'A';
  });
  // Coming back does not revive the earlier snapshot. The figures load until a new one arrives.
  expectNothing();
});

test('figures load until the socket fails or stays mute, and then keep what they were', () => {
  const { socket, push } = setUp();
  expect(readFlags()).toEqual(['isLoading']);
  // Five seconds is the time the feed waits for an answer before it calls the figures stale.
  vi.advanceTimersByTime(5000);
  expect(readFlags()).toEqual(['isAccountMetricsStale']);
  push('A', 1000);
  expect(readFlags()).toEqual([]);
  socket.drop({ withError: true });
  expect(readFlags()).toEqual(['isWebSocketError']);
  vi.advanceTimersByTime(5000);
  socket.open();
  // Opening the socket takes the error away, but only an accepted snapshot ends the staleness.
  // Till then the last figures stay readable.
  expect([readFlags(), store.activeBalance, store.activeEquity]).toEqual([
    ['isAccountMetricsStale'],
    1000,
    1001,
  ]);
});

test('a guest has no figures to wait for or to miss', () => {
  const { socket } = setUp('');
  expect(readFlags()).toEqual([]);
  socket.drop({ withError: true });
  vi.advanceTimersByTime(5000);
  expect(readFlags()).toEqual([]);
});
