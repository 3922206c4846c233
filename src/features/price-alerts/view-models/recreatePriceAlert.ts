/*
 * Asks the store to set a fired alert again at the present market price and reports the outcome in
 * a toast. A call for an alert that is already being set again ends before anything is tracked or
 * shown.
 */
import type { PriceAlertListItem } from '../logic/priceAlertItems';
import { getMarketPriceForPriceAlertType } from '../logic/priceAlertPrices';
import type { PriceAlertsDependencies } from './PriceAlertsDependencies';
import { showPriceAlertToast } from './showPriceAlertToast';

/** Sets an alert that has fired once more. */
export const recreatePriceAlert = async (
  stores: PriceAlertsDependencies,
  { id, price, symbol, type }: PriceAlertListItem,
  location: string,
): Promise<void> => {
  const { analyticsStore, localeStore, marketDataStore, priceAlertStore } = stores;
  if (priceAlertStore.isRecreatingTriggeredAlert(id)) return;
  void analyticsStore.track('Button Clicked', { type: 'Click', link_text: 'Recreate', location });
  const marketPrice = getMarketPriceForPriceAlertType(marketDataStore.get(symbol), type);
  // Without a market price the store is not asked at all, and the user gets the same error as for
  // a refused request.
  const isCreated =
    marketPrice !== undefined && (await priceAlertStore.recreateTriggeredAlert({ alertId: id, marketPrice }));
  const { createErrorMessage, createSuccessMessage } = localeStore.strings.priceAlerts.actions;
  showPriceAlertToast(stores, isCreated ? createSuccessMessage(symbol, price) : createErrorMessage, {
    isError: !isCreated,
  });
};
