import { useEffect, useState } from 'react';
import { useStores } from '#/root/useStores';

/** For what a start can do without: false until the first price has come, or has had its time. */
export const useHasFirstPrice = (): boolean => {
  const { marketDataStore } = useStores();
  const [isOver, setIsOver] = useState(marketDataStore.hasPrices);
  useEffect(() => {
    const controller = new AbortController();
    const { signal } = controller;
    marketDataStore.awaitFirstPrice(signal).then(() => {
      if (!signal.aborted) setIsOver(true);
    });
    return () => controller.abort();
  }, [marketDataStore]);
  return isOver;
};
