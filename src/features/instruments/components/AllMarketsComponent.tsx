import { untracked } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { putOpenMarketsFirst } from '../logic/putOpenMarketsFirst';
import { AllMarketsView, type ScrollMemory } from './AllMarketsView';

/** All instruments with their live prices. */
export const AllMarketsComponent = observer(({ scrollMemory }: { scrollMemory: ScrollMemory }) => {
  const { symbolListStore, symbolTreeStore } = useStores();
  const { categories } = symbolTreeStore;
  const { isEmpty } = symbolListStore;
  // Sorted once, when the hours are known: nothing moves under the user's finger when a market opens later.
  const sorted = useMemo(
    () => (isEmpty ? [] : untracked(() => putOpenMarketsFirst(categories, symbolListStore.isMarketClosed))),
    [categories, isEmpty, symbolListStore],
  );
  return <AllMarketsView categories={sorted} scrollMemory={scrollMemory} />;
});
