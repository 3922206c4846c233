/*
 * Chooses a row by the shape of the item: one with a count becomes a consolidated row, one with a
 * position id a position row, and anything else an order row. The two wrappers for single trades
 * join the item's fields with callbacks and mask state from the model. They are observers, so a
 * row whose props stay the same can still follow the model's mask.
 */
import { observer } from 'mobx-react-lite';
import { memo, useMemo } from 'react';
import {
  isPositionItem,
  type OrderItem,
  type PortfolioItem,
  type PositionItem,
} from '../../logic/PortfolioItem';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { ConsolidatedRowComponent } from './ConsolidatedRowComponent';
import type { PositionOrderRowStyles } from './legacy/PositionOrderRowView';
import { OrderRowView } from './OrderRowView';
import { PositionRowView } from './PositionRowView';
import type { DisplayType } from './ProfitLossChipComponent';
import type { RowSpacing } from './TradeRowFrameView';

type ItemProps<Item> = RowSpacing & { item: Item; model: TradesViewModel; displayType?: DisplayType };

const PositionRow = observer(({ item, model, ...look }: ItemProps<PositionItem>) => {
  const { portfolio } = model;
  const { positionId } = item;
  // The profit is handed on as functions, so that this wrapper does not read it and the chip that
  // calls them does. Memoising keeps both functions the same until the portfolio or the id
  // changes.
  const figures = useMemo(
    () => ({
      profit: () => portfolio.figures.getPositionProfitStr(positionId),
      profitState: () => portfolio.figures.getPositionProfitState(positionId),
    }),
    [portfolio, positionId],
  );
  return (
    <PositionRowView
      {...item}
      {...figures}
      {...look}
      id={positionId}
      isMarketClosed={model.isMarketClosed}
      isMasked={portfolio.isMasked}
      onClosePress={model.onClosePositionPress}
    />
  );
});

/**
 * An order has no profit to follow, so nothing is derived here. Its numeric id is turned into text
 * for the row: 42 becomes "42".
 */
const OrderRow = observer(({ item, model, ...look }: ItemProps<OrderItem>) => {
  return (
    <OrderRowView
      {...item}
      {...look}
      id={String(item.orderId)}
      isMarketClosed={model.isMarketClosed}
      isMasked={model.portfolio.isMasked}
      onClosePress={model.onCancelOrderPress}
    />
  );
});

type PortfolioConsolidatedItemViewProps = ItemProps<PortfolioItem> & {
  /** For the older row of a group. */
  consolidatedAdditionalProps?: PositionOrderRowStyles;
};

/** The row of any item in a list of trades. */
export const PortfolioConsolidatedItemView = memo(
  ({ item, consolidatedAdditionalProps, displayType, ...row }: PortfolioConsolidatedItemViewProps) => {
    // The item decides, not the list's display: just after a change of display a row still holds its old item.
    if ('count' in item) {
      return <ConsolidatedRowComponent {...item} {...row} olderRowStyles={consolidatedAdditionalProps} />;
    }
    return isPositionItem(item) ? (
      <PositionRow {...row} item={item} displayType={displayType} />
    ) : (
      <OrderRow {...row} item={item} displayType={displayType} />
    );
  },
);
