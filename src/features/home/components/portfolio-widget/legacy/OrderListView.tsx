/*
 * Draws one compact row for each group of orders, with its count and symbol but no profit figures.
 */
import { observer } from 'mobx-react-lite';
import { PositionOrderRowView } from '#/features/portfolio/components/rows/legacy/PositionOrderRowView';
import type { HomeTradesViewModel } from '../../../view-models/HomeTradesViewModel';

/**
 * The symbol is the key, so it may occur only once in the list. Of three rows, index 2 is the
 * last.
 */
export const OrderListView = observer(({ model }: { model: HomeTradesViewModel }) =>
  model.portfolio.rows
    .orderConsolidatedList({})
    .map(({ count, symbol }, index, { length }) => (
      <PositionOrderRowView
        key={symbol}
        isCompact
        isLastItem={index === length - 1}
        count={count}
        symbol={symbol}
        isMarketClosed={model.isMarketClosed}
        onPress={() => model.onConsolidatedOrderPress(symbol)}
      />
    )),
);
