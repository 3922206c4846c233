/*
 * Fits the shared list of groups with a row for orders and a message for when there are none. A
 * row stands for all the orders of one symbol, and its presses hand the whole group to the view
 * model.
 */
import { observer } from 'mobx-react-lite';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { PortfolioOrderRowView } from '#/features/portfolio/components/rows/PortfolioOrderRowView';
import { useStrings } from '#/localisation/useStrings';
import { type GroupRowProps, type GroupsProps, PortfolioGroupsListView } from './PortfolioGroupsListView';

const OrdersRow = observer(({ group, vm, isLastItem }: GroupRowProps) => {
  // The market's status is passed on as a function, so it is read where the row calls it and not
  // here.
  const read = useReadInSight();
  const { count, symbol } = group;
  return (
    <PortfolioOrderRowView
      isCompact
      isLastItem={isLastItem}
      symbol={symbol}
      orderCount={count}
      getMarketStatus={() => read(() => vm.portfolio.getMarketStatus(symbol))}
      onPress={() => vm.onOrderPress(group)}
      onClosePress={() => vm.onCancelOrderPress(group)}
    />
  );
});

export const PortfolioOrdersListView = (props: GroupsProps) => (
  <PortfolioGroupsListView
    {...props}
    Row={OrdersRow}
    emptyMessage={useStrings().homeScreen.portfolioWidget.empty.orders}
  />
);
