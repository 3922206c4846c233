/*
 * Turns a group of one symbol's trades into a row, and wires its two actions, opening the group
 * and closing it, to the model. The kind of trade picks the handlers and the model's widget flag
 * picks the row's design, so there are four combinations in all. Both designs share the same
 * handlers and profit getters, so a press does the same in either.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import type { ConsolidatedItem } from '../../logic/PortfolioItem';
import type { TradesViewModel } from '../../view-models/TradesViewModel';
import { type PositionOrderRowStyles, PositionOrderRowView } from './legacy/PositionOrderRowView';
import { PortfolioOrderRowView } from './PortfolioOrderRowView';
import { PortfolioPositionRowView } from './PortfolioPositionRowView';
import { PortfolioRowCloseButtonView } from './PortfolioRowCloseButtonView';
import type { RowSpacing } from './TradeRowFrameView';

type ConsolidatedRowComponentProps = ConsolidatedItem &
  RowSpacing & { model: TradesViewModel; olderRowStyles?: PositionOrderRowStyles };

/** One symbol's positions or orders, in the row of either generation. */
export const ConsolidatedRowComponent = observer(
  ({ symbol, count, type, model, olderRowStyles, ...spacing }: ConsolidatedRowComponentProps) => {
    const { labels } = useStores().localeStore.strings.portfolioScreen.closeModals;
    const { portfolio, getMarketStatus, isMarketClosed } = model;
    // Rebuilt from the three fields so that the handlers get the group alone, without the spacing
    // and style props that came with it.
    const group = { symbol, count, type };
    const hasPositions = type === 'Position';

    const open = () =>
      hasPositions ? model.onConsolidatedPositionPress(group) : model.onConsolidatedOrderPress(symbol);
    const close = () =>
      hasPositions ? model.onCloseGroupPositionPress(group) : model.onCancelGroupOrderPress(group);
    // The profit getters are handed down uncalled. The figure is then read where it is drawn, and
    // a new profit need not redraw the whole row.
    const getProfit = () => portfolio.figures.getSymbolProfitStr(symbol);
    const getProfitState = () => portfolio.figures.getSymbolProfitState(symbol);
    const row = { ...spacing, symbol, onPress: open };

    // In the older design one component serves both kinds. For orders the spread of false adds
    // nothing, so the row gets no profit and no status.
    if (!model.isPortfolioWidgetEnabled) {
      return (
        <PositionOrderRowView
          {...row}
          {...(hasPositions && { value: getProfit, status: getProfitState })}
          {...{ count, isMarketClosed }}
          {...olderRowStyles}
        >
          <PortfolioRowCloseButtonView
            testID={`${symbol}.position`}
            accessibilityLabel={
              hasPositions ? labels.closeSymbolPositions(symbol) : labels.cancelSymbolOrders(symbol)
            }
            onPress={close}
          />
        </PositionOrderRowView>
      );
    }
    // The newer rows take the close handler as a prop, where the older one gets a finished button
    // as its child.
    const widgetRow = { ...row, getMarketStatus, onClosePress: close };
    return hasPositions ? (
      <PortfolioPositionRowView
        {...widgetRow}
        positionCount={count}
        profitStr={getProfit}
        profitLossState={getProfitState}
        isMasked={portfolio.isMasked}
      />
    ) : (
      <PortfolioOrderRowView {...widgetRow} orderCount={count} />
    );
  },
);
