import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import type { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { HistoryList } from '../../../components/legacy/HistoryList';
import { HistoryPositionsCard } from '../../../components/legacy/HistoryPositionsCard';
import { historyTestIdsLegacy } from '../../../components/legacy/historyTestIdsLegacy';
import { PositionsTabViewModelLegacy } from '../../../view-models/legacy/PositionsTabViewModelLegacy';

export const Positions = observer(() => {
  const stores = useStores();
  const model = useViewModel(() => new PositionsTabViewModelLegacy(stores), [stores]);
  useScreenViewTracking({
    screenId: 'Portfolio - History - Positions',
    tabName: 'Positions',
    opts: { triggerFromBackground: true },
  });
  const renderItem = useCallback(
    (position: ProtoOrvoHistoryPosition) => (
      <HistoryPositionsCard position={position} handlePositionItem={model.onRecordPress} />
    ),
    [model],
  );
  return <HistoryList model={model} testIds={historyTestIdsLegacy.tabs.positions} renderItem={renderItem} />;
});
