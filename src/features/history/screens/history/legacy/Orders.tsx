import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { HistoryList } from '../../../components/legacy/HistoryList';
import { HistoryOrdersCard } from '../../../components/legacy/HistoryOrdersCard';
import { historyTestIdsLegacy } from '../../../components/legacy/historyTestIdsLegacy';
import { OrdersTabViewModelLegacy } from '../../../view-models/legacy/OrdersTabViewModelLegacy';
import { HistoryStatusButtons } from './HistoryStatusButtons';

export const Orders = observer(() => {
  const stores = useStores();
  const model = useViewModel(() => new OrdersTabViewModelLegacy(stores), [stores]);
  useScreenViewTracking({
    screenId: 'Portfolio - History - Orders',
    tabName: 'Orders',
    opts: { triggerFromBackground: true },
  });
  const renderItem = useCallback(
    (order: ProtoOrvoHistoryOrder) => (
      <HistoryOrdersCard order={order} handleOrderItem={model.onRecordPress} />
    ),
    [model],
  );
  return (
    <>
      <HistoryStatusButtons
        activeStatusButton={model.activeStatusButton}
        handleActiveStatusButton={model.handleActiveStatusButton}
      />
      <HistoryList model={model} testIds={historyTestIdsLegacy.tabs.orders} renderItem={renderItem} />
    </>
  );
});
