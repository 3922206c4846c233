/*
 * Shows the positions tab of the older history as a single list, with no status chips above it.
 * The model built from the stores feeds both the list and the hook that draws its cards.
 */
import { observer } from 'mobx-react-lite';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { HistoryList } from '../../../components/legacy/HistoryList';
import { historyTestIdsLegacy } from '../../../components/legacy/historyTestIdsLegacy';
import { useRecordCards } from '../../../components/legacy/useRecordCards';
import { PositionsTabViewModelLegacy } from '../../../view-models/legacy/PositionsTabViewModelLegacy';

export const Positions = observer(() => {
  const stores = useStores();
  // Created inside the tab, not in the History screen, which mounts just the tab in view.
  const model = useViewModel(() => new PositionsTabViewModelLegacy(stores), [stores]);
  useScreenViewTracking({
    screenId: 'Portfolio - History - Positions',
    tabName: 'Positions',
    opts: { triggerFromBackground: true },
  });
  const renderItem = useRecordCards(model);
  return <HistoryList model={model} testIds={historyTestIdsLegacy.tabs.positions} renderItem={renderItem} />;
});
