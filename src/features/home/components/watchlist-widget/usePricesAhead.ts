/*
 * Runs `subscribeWatchlistAhead` while the widget is enabled and leaves its result to the effect
 * as cleanup.
 */
import { useEffect } from 'react';
import { useStores } from '#/root/useStores';
import { subscribeWatchlistAhead } from '../../logic/subscribeWatchlistAhead';

export const usePricesAhead = (isWidgetEnabled: boolean): void => {
  const stores = useStores();
  useEffect(() => (isWidgetEnabled ? subscribeWatchlistAhead(stores) : undefined), [isWidgetEnabled, stores]);
};
