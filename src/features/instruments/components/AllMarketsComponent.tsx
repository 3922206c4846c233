import { untracked } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { putOpenMarketsFirst } from '../logic/putOpenMarketsFirst';
import { AllMarketsView, FIRST_LINES } from './AllMarketsView';
import { useWaitForFirstPrices } from './useWaitForFirstPrices';

/** All instruments with their live prices. */
export const AllMarketsComponent = observer(() => {
  const { marketDataStore, marketsStore, mobileSymbolTreeStore, symbolListStore, symbolTreeStore } =
    useStores();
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
  // One of the first lines is a heading.
  const firstNames = useMemo(
    () => sorted.flatMap(({ symbols }) => symbols).slice(0, FIRST_LINES - 1),
    [sorted],
  );
  const isWaiting = useWaitForFirstPrices(marketDataStore, firstNames);
  const isLoading = isWaiting || symbolTreeStore.isLoading || symbolListStore.request.isLoading;
  return (
    <AllMarketsView
      categories={isWaiting ? [] : sorted}
      isLoading={isLoading}
      isRefreshing={marketsStore.request.isRefreshing}
      onRefresh={marketsStore.onRefresh}
    />
  );
});
