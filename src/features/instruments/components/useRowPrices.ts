import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useInSight } from '#/platform/scrolling/inSight';
import type { SymbolDailyChange } from '../logic/dailyChange';
import type { SymbolStore } from '../stores/SymbolStore';

/** A closed market may never send a price, and a placeholder that pulses keeps the phone awake. */
const LONGEST_WAIT_MS = 3000;

type Prices = { bid?: string; ask?: string; change?: SymbolDailyChange | null };

/**
 * The prices of a row in a list; for an observer. While nobody can see the row it keeps what it showed last and reads
 * nothing, which ends the subscription.
 */
export const useRowPrices = (store: SymbolStore): Prices & { isLoading: boolean } => {
  const isInSight = useInSight();
  const isSeen = useIsFocused() && isInSight;
  // Both name their store, because a list hands its rows on to other instruments.
  const shown = useRef<{ store: SymbolStore; prices: Prices }>(undefined);
  const [givenUpOn, setGivenUpOn] = useState<SymbolStore>();

  const isWaiting = isSeen && store.delayedIsLoading;
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setGivenUpOn(store), LONGEST_WAIT_MS);
    return () => clearTimeout(timer);
  }, [isWaiting, store]);

  if (isSeen) {
    const { delayedFormattedBid: bid, delayedFormattedAsk: ask, delayedDailyChange: change } = store;
    shown.current = { store, prices: { bid, ask, change } };
  }
  return {
    ...(shown.current?.store === store && shown.current.prices),
    isLoading: isWaiting && givenUpOn !== store,
  };
};
