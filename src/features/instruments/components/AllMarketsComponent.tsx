import { untracked } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { putOpenMarketsFirst } from '../logic/putOpenMarketsFirst';
import { AllMarketsView } from './AllMarketsView';

/** All instruments with their live prices. */
export const AllMarketsComponent = observer(() => {
  const { marketsStore, mobileSymbolTreeStore, symbolListStore, symbolTreeStore } = useStores();
  // In the connector's order: the user's ranking comes later, and would move every row.
  const { appTree, typeToName } = mobileSymbolTreeStore;
  const { isEmpty } = symbolListStore;
  // Sorted once, when the hours are known: nothing moves under the user's finger when a market opens later.
  const sorted = useMemo(() => {
    if (isEmpty) return [];
    const categories = [...appTree.values()].map(({ type, symbols }) => ({
      name: typeToName[type],
      symbols: [...new Set(symbols)],
    }));
    return untracked(() => putOpenMarketsFirst(categories, symbolListStore.isMarketClosed));
  }, [appTree, typeToName, isEmpty, symbolListStore]);
  const isLoading = symbolTreeStore.isLoading || symbolListStore.request.isLoading;
  return (
    <AllMarketsView
      categories={sorted}
      isLoading={isLoading}
      isRefreshing={marketsStore.request.isRefreshing}
      onRefresh={marketsStore.onRefresh}
    />
  );
});
