/*
 * Keeps an account's history current while something observes it. Observing `history` starts a
 * listener for order events and connections, and a reaction to the account id; both lead to
 * `refresh`, and both are cleared when the observing ends. A refresh that fails while records are
 * held goes back to the listener as a delayed retry. The main store and each opened window are
 * separate pagers, with their own records and timers.
 */
import { reaction } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { NetworkStore } from '#/network/NetworkStore';
import { InitializerStore } from '#/state/InitializerStore';
import { onBecomeListened } from '#/state/onBecomeListened';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { getHistoryEnd, getHistoryStart, toSeconds } from '../logic/historyPeriods';
import { HistoryPager, type HistoryWindow } from './HistoryPager';
import { SearchFiltersLegacy } from './legacy/SearchFiltersLegacy';
import { TradeHistoryOrderEventListener } from './TradeHistoryOrderEventListener';

type Dependencies = {
  readonly activeTradingAccountStore: { readonly requestAccountId: string };
  readonly networkStore: Pick<NetworkStore, 'connectorHttpClient' | 'connectorWebSocketClient'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

const FAILURE_TOAST = 'trade-history-refresh-failure';

/** While a screen shows it, it follows the account's orders. */
class AccountHistoryPager extends HistoryPager {
  constructor(stores: Dependencies, getWindow: () => HistoryWindow) {
    const { activeTradingAccountStore, localeStore, networkStore, toastStore } = stores;
    const getAccountId = () => activeTradingAccountStore.requestAccountId;
    let isShown = false;
    let isRetry = false;
    // `this` cannot be used before this call, so the flags are locals that the callbacks share.
    // They may name `listener`, which is declared further down, because the base constructor
    // stores them without calling them.
    super(
      {
        getAccountId,
        getOrderHistory: (request) => networkStore.connectorHttpClient.getOrderHistory(request),
        onRefreshFailure: () => {
          if (!isShown) return;
          // Comes before the check below, so that silent attempts go on: the first failure shows
          // the toast, and the next ones, five seconds apart, only schedule another try.
          listener.retry();
          if (isRetry) return;
          toastStore.show({
            id: FAILURE_TOAST,
            type: ToastType.Error,
            title: localeStore.strings.historyScreenRedesign.emptyState.connectionFailure.title,
          });
        },
      },
      getWindow,
    );
    const listener = new TradeHistoryOrderEventListener(networkStore, async (isAgain) => {
      // Has to hold until the read has ended, since `refresh` reports a failure before it
      // resolves.
      isRetry = isAgain;
      await this.refresh();
      isRetry = false;
    });
    const following = new InitializerStore(
      () => {
        isShown = true;
        listener.initializer.start();
        return [
          listener.initializer.clear,
          // A temporary account may become a real one.
          reaction(getAccountId, () => void this.refresh()),
          () => {
            isShown = false;
          },
        ];
      },
      { name: 'AccountHistoryPager' },
    );
    onBecomeListened<HistoryPager>(this, {
      fieldName: 'history',
      onStartListening: following.start,
      onStopListening: following.clear,
    });
  }
}

/** All that is read of the account's past, for both histories. */
export class TradeHistoryStore extends AccountHistoryPager {
  readonly searchFiltersLegacy = new SearchFiltersLegacy();
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    // Called for every page that is fetched, so the period moves on with the clock while the store
    // lives.
    super(stores, () => ({ from: toSeconds(getHistoryStart()), to: toSeconds(getHistoryEnd()) }));
    this.stores = stores;
  }

  /** A history of its own for days that were chosen, so that nobody pages through all that came later. */
  openWindow(window: HistoryWindow): HistoryPager {
    // Nothing is fetched here. The first records come with a `refresh` or `startOver` by the
    // caller, or with an event once the history is observed.
    return new AccountHistoryPager(this.stores, () => window);
  }
}
