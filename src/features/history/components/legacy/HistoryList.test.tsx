/*
 * Runs the older list against a real history store and a real view model, with only the network,
 * the account and the navigation played by simple doubles. `open` builds these, renders the list
 * and hands back the parts a test may change: the account, the connector and a switch to
 * searching. The tests then walk through the states of an empty list in the order a user would
 * meet them.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { observable, runInAction } from 'mobx';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { TradeHistoryStore } from '../../stores/TradeHistoryStore';
import { PositionsTabViewModelLegacy } from '../../view-models/legacy/PositionsTabViewModelLegacy';
import { HistoryList } from './HistoryList';
import { historyTestIdsLegacy } from './historyTestIdsLegacy';

/**
 * Shared by the mocked hook, the store and the view model, so all of them speak the same language.
 */
const stores = { localeStore: new LocaleStore() };
vi.mock('#/root/useStores', () => ({ useStores: () => stores }));
// The animation is of no interest here, so it draws nothing; the skeleton is found by the id of
// its outer view.
vi.mock('#/platform/animation/Pulsing', () => ({ Pulsing: () => null }));
vi.mock('#/features/client-area/hooks/usePromptCreateAccount', () => ({
  usePromptCreateAccount: () => ({ promptCreateAccount: () => {} }),
}));
afterEach(cleanup);

const testIds = historyTestIdsLegacy.tabs.positions;

/**
 * An empty id stands for a user without an account.
 */
const open = (requestAccountId: string) => {
  // Observable, so that a later change of the id reaches the store and the list without a new
  // render from outside.
  const account = observable({ requestAccountId });
  const connector = { isDown: true };
  // Reads `isDown` at each call, so a test can mend the connection between two loads. A working
  // answer is empty on purpose: the list has to reach its empty state.
  const getOrderHistory = async () => {
    if (connector.isDown) throw new Error('down');
    return { orders: [], positions: [] };
  };
  // The doubles carry just the members used here, and `as never` gets them past the full store
  // types. The two subscriptions return an empty function and never send an event.
  const tradeHistoryStore = new TradeHistoryStore({
    ...stores,
    activeTradingAccountStore: account,
    networkStore: {
      connectorHttpClient: { getOrderHistory },
      connectorWebSocketClient: { onOrderEvent: () => () => {}, onConnect: () => () => {} },
    } as never,
    toastStore: { show: () => {} } as never,
  });
  const model = new PositionsTabViewModelLegacy({
    ...stores,
    tradeHistoryStore,
    tradingAccountsStore: {
      // A getter, so it is worked out from the observable id at each read. A plain value would
      // stay as it was when the model was made.
      get hasTradingAccounts() {
        return account.requestAccountId !== '';
      },
    },
    appNavigationStore: { navigateToModal: () => {} },
  });
  const draw = (hasSearchTerm: boolean) => (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <HistoryList model={model} testIds={testIds} hasSearchTerm={hasSearchTerm} renderItem={() => <div />} />
    </SafeAreaInsetsContext>
  );
  const { rerender } = render(draw(false));
  // `search` draws the same model again with `hasSearchTerm` set; the history is not loaded anew
  // for it.
  return { account, connector, tradeHistoryStore, search: () => rerender(draw(true)) };
};

// Before the first load ends, the skeleton stands. The refresh then fails, as the connector starts
// out down, and the reload button appears; once the connector is up, pressing it leads to the
// empty text, which a search changes.
it('says that nothing is known, that it cannot be read, and only then that there is nothing', async () => {
  const { connector, tradeHistoryStore, search } = open('default:5001');
  screen.getByTestId(historyTestIdsLegacy.searchHistory.skeleton);
  await act(tradeHistoryStore.refresh);
  connector.isDown = false;
  // The asynchronous `act` waits for the load that the press starts, so the text is there when it
  // is looked for.
  await act(async () => void fireEvent.click(screen.getByTestId(testIds.connectionFailure.reload)));
  screen.getByText('No records found');
  search();
  screen.getByText('No records match your search');
});

// The connector is down here too, yet the way to an account is what shows, not a failure.
it('leads whoever has no account to one, and shows the history of that', async () => {
  const { account, connector } = open('');
  screen.getByText('Add trading account');
  connector.isDown = false;
  // The connector must be up before the id changes, because the change itself sets off the load.
  await act(async () => runInAction(() => Object.assign(account, { requestAccountId: 'default:5001' })));
  screen.getByText('No records found');
});
