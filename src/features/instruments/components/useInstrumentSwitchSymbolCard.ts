import { useStores } from '#/root/useStores';
import { useReadInSight } from '../hooks/useReadInSight';
import { useCalculateChange } from './useCalculateChange';

/** The live figures of an instrument's card. Out of sight, the last ones stay and nothing is subscribed. */
export const useInstrumentSwitchSymbolCard = ({ name }: { name: string }) => {
  const store = useStores().marketDataStore.get(name);
  const bid = useReadInSight()(() => store.item?.bid);
  return { bid, percentage: useCalculateChange(name, bid).change };
};
