import { untracked } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { useStores } from '#/root/useStores';
import { putOpenMarketsFirst } from '../../logic/putOpenMarketsFirst';
import { MarketsView } from './MarketsView';

/** All instruments with their live prices. */
export const MarketsScreen = observer(() => {
  const { localeStore, marketDataGateViewModel, networkStore, symbolListStore, symbolTreeStore } =
    useStores();
  const { categories } = symbolTreeStore;
  const { isEmpty } = symbolListStore;
  // Sorted once, when the hours are known: nothing moves under the user's finger when a market opens later.
  const sorted = useMemo(
    () => (isEmpty ? [] : untracked(() => putOpenMarketsFirst(categories, symbolListStore.isMarketClosed))),
    [categories, isEmpty, symbolListStore],
  );
  const refresh = () => {
    symbolListStore.request.fetch(undefined, { isRefresh: true });
    symbolTreeStore.request.fetch(undefined, { isRefresh: true });
  };
  return (
    <MarketsView
      categories={sorted}
      hasFailed={marketDataGateViewModel.error !== undefined}
      isConnected={networkStore.connectorWebSocketClient.state === 'connected'}
      onRefresh={refresh}
      strings={localeStore.strings}
    />
  );
});
