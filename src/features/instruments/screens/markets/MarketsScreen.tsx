import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { MarketsView } from './MarketsView';

/** All instruments with their live prices. */
export const MarketsScreen = observer(() => {
  const { localeStore, marketDataGateViewModel, networkStore, symbolListStore, symbolTreeStore } =
    useStores();
  const refresh = () => {
    symbolListStore.request.fetch(undefined, { isRefresh: true });
    symbolTreeStore.request.fetch(undefined, { isRefresh: true });
  };
  return (
    <MarketsView
      categories={symbolTreeStore.categories}
      hasFailed={marketDataGateViewModel.error !== undefined}
      isConnected={networkStore.connectorWebSocketClient.state === 'connected'}
      onRefresh={refresh}
      strings={localeStore.strings}
    />
  );
});
