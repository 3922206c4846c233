import { when } from 'mobx';
import { useEffect, useState } from 'react';
import { useStores } from '#/root/useStores';

const LONGEST_WAIT_MS = 3000;

/** For what a start can do without: false until the first price has come, or has had its time. */
export const useHasFirstPrice = (): boolean => {
  const { marketDataStore } = useStores();
  const [isOver, setIsOver] = useState(marketDataStore.hasPrices);
  useEffect(() => {
    if (isOver) return undefined;
    const waiting = when(() => marketDataStore.hasPrices);
    const timer = setTimeout(() => setIsOver(true), LONGEST_WAIT_MS);
    waiting.then(
      () => setIsOver(true),
      () => {},
    );
    return () => {
      waiting.cancel();
      clearTimeout(timer);
    };
  }, [isOver, marketDataStore]);
  return isOver;
};
