/*
 * Draws one compact row for each group of positions. The list reads the groups, and each row
 * passes its profit and status on as functions, so a new figure is not read by the list.
 */
import { observer } from 'mobx-react-lite';
import { useReadInSight } from '#/features/instruments/hooks/useReadInSight';
import { PositionOrderRowView } from '#/features/portfolio/components/rows/legacy/PositionOrderRowView';
import type { ConsolidatedItem } from '#/features/portfolio/logic/PortfolioItem';
import type { HomeTradesViewModel } from '../../../view-models/HomeTradesViewModel';

type Props = { model: HomeTradesViewModel };

/**
 * A separate component because the hook inside cannot be called from within the map callback
 * below.
 */
const PositionsRow = observer(
  ({ model, group, isLastItem }: Props & { group: ConsolidatedItem; isLastItem: boolean }) => {
    const read = useReadInSight();
    const { count, symbol } = group;
    return (
      <PositionOrderRowView
        isCompact
        isLastItem={isLastItem}
        count={count}
        symbol={symbol}
        value={() => read(() => model.portfolio.figures.getSymbolProfitStr(symbol))}
        status={() => read(() => model.portfolio.figures.getSymbolProfitState(symbol))}
        isMarketClosed={model.isMarketClosed}
        onPress={() => model.onConsolidatedPositionPress(group)}
      />
    );
  },
);

/**
 * Symbols serve as keys and must not repeat. A press hands over the whole group, not just its
 * symbol.
 */
export const PositionListView = observer(({ model }: Props) =>
  model.portfolio.rows
    .positionConsolidatedList({})
    .map((group, index, { length }) => (
      <PositionsRow key={group.symbol} model={model} group={group} isLastItem={index === length - 1} />
    )),
);
