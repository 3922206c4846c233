/*
 * Checks what the home card makes of the pending and the triggered alerts: which instruments it
 * names, how it counts, and what it says when there are none to name. `open` writes values or
 * errors straight into the two requests of a real `PriceAlertStore`, so nothing is fetched, and
 * the view model reads its lists from that same store. Pending is the tab in use until a test
 * selects the other.
 */
import { runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { PriceAlertTab } from '#/features/price-alerts/logic/PriceAlertTab';
import { PriceAlertStore } from '#/features/price-alerts/stores/PriceAlertStore';
import type { PriceAlertsDependencies } from '#/features/price-alerts/view-models/PriceAlertsDependencies';
import { Alert } from '#/protocol/generated/alerts';
import { HomePriceAlertsViewModel } from './HomePriceAlertsViewModel';

const createAlert = (symbol: string, enabled = true) =>
  Alert.fromPartial({ enabled, alertDto: { conditions: [{ symbol, targetPrice: 1.1 }] } });

/** What has become of a list: the alerts in it, a failure, or nothing yet. */
type List = readonly Alert[] | 'failed' | undefined;

/**
 * The flag store gives one payload for whatever flag is asked, so `hasTriggeredTab` alone decides
 * whether the second tab exists.
 */
const open = (pending: List, triggered: List, hasTriggeredTab = true) => {
  const stores = {
    appNavigationStore: { navigateToViewAllPriceAlertsScreen: vi.fn() },
    featureFlagsStore: { get: () => ({ payload: hasTriggeredTab }) },
    marketDataStore: { get: () => ({ digits: 4 }) },
    numericFormatterStore: { formatNumber: ({ value }: { value: string }) => value },
  };
  const priceAlertStore = new PriceAlertStore(stores as never);
  const { getAlertsRequest, getTriggeredAlertsRequest } = priceAlertStore;
  // A failed list gets an error and keeps its value undefined. A list passed as undefined gets
  // neither, which is how "not known yet" differs from "failed".
  runInAction(() => {
    if (pending === 'failed') getAlertsRequest.stickyError = new Error('down');
    else getAlertsRequest.value = pending && { alerts: [...pending] };
    if (triggered === 'failed') getTriggeredAlertsRequest.stickyError = new Error('down');
    else {
      getTriggeredAlertsRequest.value = triggered && {
        alerts: triggered.map((alert) => ({ alert, triggeredTime: 1 })),
      };
    }
  });
  const dependencies = { ...stores, priceAlertStore } as unknown as PriceAlertsDependencies;
  return { model: new HomePriceAlertsViewModel(dependencies), stores };
};

it('shows three instruments by their letters, and counts the alerts of each as its own screen does', () => {
  const names = ['eurgbp', 'US500', 'EURUSD', 'AUDUSD', 'GBPUSD', 'EURUSD'];
  const pending = [
    ...names.map((name) => createAlert(name)),
    createAlert('EURUSD', false),
    createAlert('AAPL', false),
  ];
  const { model, stores } = open(pending, [createAlert('XAUUSD')]);
  // Five different names are enabled. Capitals sort before small letters, so `US500` and `eurgbp`
  // come last and fall beyond the three. `AAPL` would come first, but is disabled.
  expect([model.activeSymbols, model.hasMoreItems]).toEqual([['AUDUSD', 'EURUSD', 'GBPUSD'], true]);
  // Two enabled alerts and a disabled one: this count comes from the store, which does not leave
  // out the disabled. The count of the tab below does, hence 6 of the 8.
  expect(model.getSymbolCount('EURUSD')).toBe(3);
  expect(model.tabs.map(model.getCount)).toEqual([6, 1]);

  model.selectedTabStore.setSelected(PriceAlertTab.Triggered);
  expect([model.activeSymbols, model.hasMoreItems]).toEqual([['XAUUSD'], false]);
  model.onSymbolPress('XAUUSD');
  expect(stores.appNavigationStore.navigateToViewAllPriceAlertsScreen).toHaveBeenCalledWith(
    'XAUUSD',
    'Triggered',
  );
});

const some = [createAlert('EURUSD')];

it.each<[List, List, string]>([
  [undefined, some, 'loading'],
  ['failed', some, 'error'],
  [some, undefined, 'symbols'],
  [some, 'failed', 'symbols'],
  [[], some, 'emptyTab'],
  [[createAlert('EURUSD', false)], [], 'noAlerts'],
  // Nobody knows yet whether there is none at all.
  [[], undefined, 'loading'],
  [[], 'failed', 'emptyTab'],
])('case %#: pending %j, triggered %j', (pending, triggered, content) => {
  expect(open(pending, triggered).model.content).toBe(content);
});

it('does not wait for a list that has no tab', () => {
  // The triggered list is as unknown here as in the "loading" case above, but without its tab it
  // is not asked about.
  const { model } = open([], undefined, false);
  expect([model.content, model.tabs]).toEqual(['noAlerts', ['Pending']]);
});
