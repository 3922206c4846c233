import type { LocaleStore } from '#/localisation/LocaleStore';
import type { NetworkStore } from '#/network/NetworkStore';
import { onBecomeListened } from '#/state/onBecomeListened';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { getHistoryStart, toSeconds } from '../logic/historyPeriods';
import { HistoryPager, type HistorySource, type HistoryWindow } from './HistoryPager';
import { OlderSearchFilters } from './OlderSearchFilters';
import { TradeHistoryOrderEventListener } from './TradeHistoryOrderEventListener';

type Dependencies = {
  readonly activeTradingAccountStore: { readonly requestAccountId: string };
  readonly networkStore: Pick<NetworkStore, 'connectorHttpClient' | 'connectorWebSocketClient'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
};

const FAILURE_TOAST = 'trade-history-refresh-failure';

const createSource = (stores: Dependencies): HistorySource => ({
  getAccountId: () => stores.activeTradingAccountStore.requestAccountId,
  getOrderHistory: (request) => stores.networkStore.connectorHttpClient.getOrderHistory(request),
  onRefreshFailure: () =>
    stores.toastStore.show({
      id: FAILURE_TOAST,
      type: ToastType.Error,
      title: stores.localeStore.strings.historyScreenRedesign.emptyState.connectionFailure.title,
    }),
});

/**
 * All that can still be read of the account's past, for both histories. While a screen shows it, it follows the
 * account's orders.
 */
export class TradeHistoryStore extends HistoryPager {
  readonly olderSearchFilters = new OlderSearchFilters();
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    super(createSource(stores), () => ({ from: toSeconds(getHistoryStart()) }));
    this.stores = stores;
    const listener = new TradeHistoryOrderEventListener(stores.networkStore, this.refresh);
    onBecomeListened<HistoryPager>(this, {
      fieldName: 'history',
      onStartListening: listener.initializer.start,
      onStopListening: listener.initializer.clear,
    });
  }

  /** A history of its own for days that were chosen, so that nobody pages through all that came later. */
  openWindow(window: Required<HistoryWindow>): HistoryPager {
    return new HistoryPager(createSource(this.stores), () => window);
  }
}
