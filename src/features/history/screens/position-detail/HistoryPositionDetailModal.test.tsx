/*
 * Tests how an open position detail reacts when the stores behind it are swapped. With the same
 * account it must stay open; with another account it must close its own route, show nothing, and
 * never format an amount in the new currency.
 */
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { act, cleanup, render, screen } from '@testing-library/react';
import { makeAutoObservable, observable, runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { registerRootStoreFactory } from '#/root/getRootStore';
import { createFakeNumericFormatterStore } from '../../../../../test/doubles/createFakeNumericFormatterStore';
import { HistoryPositionDetailModal } from './HistoryPositionDetailModal';

const closeRoute = vi.fn();
const numericFormatterStore = createFakeNumericFormatterStore();
/**
 * Wraps the original formatter before the spy is put in its place on the store, so calls still
 * give real output while their currency codes are recorded.
 */
const formatCurrency = vi.fn(numericFormatterStore.formatCurrency);
const activeTradingAccountStore = observable({
  requestAccountId: 'default:5001',
  activeAccount: { currency: 'EUR' },
});
/**
 * Each call makes a new container around the same account store and formatter, so swapping
 * containers alone doesn't change the account.
 */
const createContainer = () => ({
  activeTradingAccountStore,
  localeStore: new LocaleStore(),
  mobileSymbolTreeStore: {},
  navigationStore: { closeRoute },
  numericFormatterStore: Object.assign(numericFormatterStore, { formatCurrency }),
  symbolListStore: { get: () => undefined },
  tradeHistoryStore: { history: { position: [], order: [] } },
  tradingAccountsStore: {},
});
/**
 * With deep off, only the foregroundStore reference is observed; the container put in it is left
 * as it is.
 */
const root = makeAutoObservable({ foregroundStore: createContainer() }, {}, { deep: false });
registerRootStoreFactory(() => root as never);
afterEach(cleanup);

it('goes on with another connector, and leaves with its account without a figure under the next', async () => {
  const item = ProtoOrvoHistoryPosition.fromPartial({ positionId: '7', symbol: 'EURUSD', closeTime: 1 });
  const params = { item, accountId: 'default:5001' };
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <NavigationRouteContext value={{ key: 'a', name: 'HistoryPositionDetailModal', params }}>
        <NavigationContext value={{} as never}>
          <HistoryPositionDetailModal />
        </NavigationContext>
      </NavigationRouteContext>
    </SafeAreaInsetsContext>,
  );
  act(() =>
    runInAction(() => {
      // The stores are new but the account is still 5001, so the detail must remain and no route
      // may be closed.
      root.foregroundStore = createContainer();
    }),
  );
  expect([screen.queryByText('5001')?.textContent, closeRoute.mock.calls]).toEqual(['5001', []]);

  // The account comes into use first, and its stores right after it.
  act(() => {
    // Two separate actions let MobX reactions run in between, when the account is already 5002 but
    // the container is still the old one. That is the moment a figure could be drawn in USD.
    runInAction(() => {
      activeTradingAccountStore.requestAccountId = 'default:5002';
      activeTradingAccountStore.activeAccount = { currency: 'USD' };
    });
    runInAction(() => {
      root.foregroundStore = createContainer();
    });
  });
  // Closing may come later than the act, hence the wait. The key 'a' is the one given in the route
  // context above.
  await vi.waitFor(() => expect(closeRoute.mock.calls).toEqual([['a']]));
  expect(document.body.textContent).toBe('');
  // A set ignores how often amounts were formatted. It must equal EUR exactly, so USD fails it,
  // and so would no formatting at all.
  expect(new Set(formatCurrency.mock.calls.map(([{ currencyCode }]) => currencyCode))).toEqual(
    new Set(['EUR']),
  );
});
