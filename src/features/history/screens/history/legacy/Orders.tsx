/*
 * Shows the orders tab of the older history: status chips above a list. Its model holds the active
 * status and feeds the list, so pressing a chip goes through the model and comes back as a new
 * draw.
 */
import { observer } from 'mobx-react-lite';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { HistoryList } from '../../../components/legacy/HistoryList';
import { historyTestIdsLegacy } from '../../../components/legacy/historyTestIdsLegacy';
import { useRecordCards } from '../../../components/legacy/useRecordCards';
import { OrdersTabViewModelLegacy } from '../../../view-models/legacy/OrdersTabViewModelLegacy';
import { HistoryStatusButtons } from './HistoryStatusButtons';

export const Orders = observer(() => {
  const stores = useStores();
  // The model is built from the stores and depends on them, so other stores call for another
  // model.
  const model = useViewModel(() => new OrdersTabViewModelLegacy(stores), [stores]);
  useScreenViewTracking({
    screenId: 'Portfolio - History - Orders',
    tabName: 'Orders',
    opts: { triggerFromBackground: true },
  });
  // The cards are drawn by a hook shared with the positions tab, which needs only the model.
  const renderItem = useRecordCards(model);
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
