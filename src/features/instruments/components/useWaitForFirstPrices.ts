import { when } from 'mobx';
import { useLayoutEffect, useState } from 'react';
import type { MarketDataStore } from '../stores/MarketDataStore';

/** A round trip on a fair network. Beyond it, names without prices are better than nothing. */
const LONGEST_WAIT_MS = 250;

/**
 * Subscribes to the first rows of a list, and is true until their prices are in or have had their time. A phone
 * takes longer to draw the rows twice, first without prices, than the prices take to come. It waits only once.
 */
export const useWaitForFirstPrices = (
  marketDataStore: Pick<MarketDataStore, 'get'>,
  names: readonly string[],
): boolean => {
  const [isOver, setIsOver] = useState(false);
  const isWaiting = !isOver && names.length > 0;
  useLayoutEffect(() => {
    if (!isWaiting) return undefined;
    const end = () => setIsOver(true);
    const stores = names.map((name) => marketDataStore.get(name));
    // Each price is read, for reading is what subscribes to it.
    const stop = when(() => stores.filter(({ item }) => item).length > 0, end);
    const timer = setTimeout(end, LONGEST_WAIT_MS);
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [isWaiting, marketDataStore, names]);
  return isWaiting;
};
