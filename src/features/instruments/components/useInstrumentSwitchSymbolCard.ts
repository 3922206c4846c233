import { useStores } from '#/root/useStores';
import { useCalculateChange } from './useCalculateChange';

/** The live figures of an instrument's card. */
export const useInstrumentSwitchSymbolCard = ({ name }: { name: string }) => {
  const bid = useStores().marketDataStore.get(name).item?.bid;
  return { bid, percentage: useCalculateChange(name, bid).change };
};
