import { useMemo } from 'react';
import { connectorLead } from '#/network/connector/connectorTime';
import { useStores } from '#/root/useStores';

/**
 * When the instrument's market opens next, for observing components. The moment is kept, unless the device's clock
 * turns out to be wrong: asked again just after the opening, the list would name the session after it.
 */
export const useNextOpening = (symbol: string | undefined): Date | undefined => {
  const { symbolListStore } = useStores();
  const listed = symbol && symbolListStore.get(symbol);
  const lead = connectorLead.get();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list reckons with it
  return useMemo(
    () => (listed ? symbolListStore.getNextTradingSession(listed.name)?.upcomingDate : undefined),
    [symbolListStore, listed, lead],
  );
};
