/*
 * Shows the positions tab: a list of position cards and the positions filter over it. One view
 * model supplies the records, the card descriptions, the press handler and the state of the
 * filter.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import type { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { HistoryPositionCardView } from '../../components/cards/HistoryPositionCardView';
import { historyTestIds } from '../../components/historyTestIds';
import { HistoryListView } from '../../components/list/HistoryListView';
import type { PositionsTabViewModel } from '../../view-models/PositionsTabViewModel';
import { PositionsFilterModalView } from './PositionsFilterModalView';

const testIds = historyTestIds.positions;

type PositionsCardProps = { position: ProtoOrvoHistoryPosition; model: PositionsTabViewModel };

/**
 * Describing the position inside an observer, not in renderItem, lets a card follow the observable
 * values its description reads without the whole list being drawn again.
 */
const PositionsCardComponent = observer(({ position, model }: PositionsCardProps) => (
  <HistoryPositionCardView
    card={model.cards.describePosition(position)}
    onPress={() => model.onPositionPress(position)}
  />
));

export const PositionsTabComponent = observer(({ viewModel }: { viewModel: PositionsTabViewModel }) => {
  useScreenViewTracking({
    screenId: 'Portfolio - History Redesign - Positions',
    tabName: 'Positions',
    opts: { triggerFromBackground: true },
  });
  // The handler is handed back as the effect's cleanup. It runs when the tab unmounts or receives
  // another view model, so the filter isn't left open behind it; it is called without its object
  // and so must be bound.
  useEffect(() => viewModel.onFilterClose, [viewModel]);
  // Depends on the view model alone; the position arrives as an argument, so new records need no
  // new function.
  const renderItem = useCallback(
    (position: ProtoOrvoHistoryPosition) => <PositionsCardComponent position={position} model={viewModel} />,
    [viewModel],
  );
  return (
    <>
      <HistoryListView
        testID={testIds.list}
        sectionHeaderTestID={testIds.sectionHeader}
        model={viewModel}
        renderItem={renderItem}
        refresh={viewModel.model}
      />
      <PositionsFilterModalView viewModel={viewModel} />
    </>
  );
});
