/*
 * Shows the orders tab: a list of order cards with the orders filter beside it. The view model
 * feeds both, and each card turns its order into display data through that same model.
 */
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import { HistoryOrderCardView } from '../../components/cards/HistoryOrderCardView';
import { historyTestIds } from '../../components/historyTestIds';
import { HistoryListView } from '../../components/list/HistoryListView';
import type { OrdersTabViewModel } from '../../view-models/OrdersTabViewModel';
import { OrdersFilterModalView } from './OrdersFilterModalView';

const testIds = historyTestIds.orders;

type OrdersCardProps = { order: ProtoOrvoHistoryOrder; model: OrdersTabViewModel };

/**
 * Each card is an observer, so a change in what describeOrder reads can redraw that card alone.
 * The loaded history goes in with the order, unlike for positions, whose description takes the
 * record only.
 */
const OrdersCardComponent = observer(({ order, model }: OrdersCardProps) => (
  <HistoryOrderCardView
    card={model.cards.describeOrder(order, model.pager.history)}
    onPress={() => model.onOrderPress(order)}
  />
));

export const OrdersTabComponent = observer(({ viewModel }: { viewModel: OrdersTabViewModel }) => {
  useScreenViewTracking({
    screenId: 'Portfolio - History Redesign - Orders',
    tabName: 'Orders',
    opts: { triggerFromBackground: true },
  });
  // Returns onFilterClose as the cleanup rather than calling it, so the filter closes on unmount
  // or when the view model is replaced, not on mount.
  useEffect(() => viewModel.onFilterClose, [viewModel]);
  // The function stays the same until the view model changes, which spares the list a new
  // renderItem on every draw.
  const renderItem = useCallback(
    (order: ProtoOrvoHistoryOrder) => <OrdersCardComponent order={order} model={viewModel} />,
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
      <OrdersFilterModalView viewModel={viewModel} />
    </>
  );
});
