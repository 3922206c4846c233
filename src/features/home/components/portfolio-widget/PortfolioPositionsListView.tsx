/*
 * Fills the shared group list with rows for positions. The exported view passes its props through
 * and adds the row and the message for an empty list. Each row hands profit, profit state and
 * market status down as functions, so these are read where they are called and not while the row
 * itself renders.
 */
import { observer } from 'mobx-react-lite';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { PortfolioPositionRowView } from '#/features/portfolio/components/rows/PortfolioPositionRowView';
import { useStrings } from '#/localisation/useStrings';
import { type GroupRowProps, type GroupsProps, PortfolioGroupsListView } from './PortfolioGroupsListView';

const PositionsRow = observer(({ group, vm, isLastItem }: GroupRowProps) => {
  const read = useReadInSight();
  const { portfolio } = vm;
  const { count, symbol } = group;
  return (
    <PortfolioPositionRowView
      isCompact
      isLastItem={isLastItem}
      symbol={symbol}
      positionCount={count}
      profitStr={() => read(() => portfolio.figures.getSymbolProfitStr(symbol))}
      profitLossState={() => read(() => portfolio.figures.getSymbolProfitState(symbol))}
      isMasked={portfolio.isMasked}
      getMarketStatus={() => read(() => portfolio.getMarketStatus(symbol))}
      onPress={() => vm.onPositionPress(group)}
      onClosePress={() => vm.onClosePositionPress(group)}
    />
  );
});

/**
 * Row and emptyMessage stand after the spread, so they win over props of the same name.
 */
export const PortfolioPositionsListView = (props: GroupsProps) => (
  <PortfolioGroupsListView
    {...props}
    Row={PositionsRow}
    emptyMessage={useStrings().homeScreen.portfolioWidget.empty.positions}
  />
);
