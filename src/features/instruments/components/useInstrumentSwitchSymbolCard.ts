import { untracked } from 'mobx';
import { useInSight } from '#/platform/scrolling/inSight';
import { useStores } from '#/root/useStores';
import { useCalculateChange } from './useCalculateChange';

/** The live figures of an instrument's card. Out of sight, the last ones stay and nothing is subscribed. */
export const useInstrumentSwitchSymbolCard = ({ name }: { name: string }) => {
  const store = useStores().marketDataStore.get(name);
  const readBid = () => store.item?.bid;
  const bid = useInSight() ? readBid() : untracked(readBid);
  return { bid, percentage: useCalculateChange(name, bid).change };
};
