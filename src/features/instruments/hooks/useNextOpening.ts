import { useMemo } from 'react';
import { useStores } from '#/root/useStores';

/**
 * When the instrument's market opens next, for observing components. The moment is kept once it is known: asked
 * again just after the opening, the list would name the session after it.
 */
export const useNextOpening = (symbol: string | undefined): Date | undefined => {
  const { symbolListStore } = useStores();
  const listed = symbol && symbolListStore.get(symbol);
  return useMemo(
    () => (listed ? symbolListStore.getNextTradingSession(listed.name)?.upcomingDate : undefined),
    [symbolListStore, listed],
  );
};
