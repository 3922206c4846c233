/*
 * Shows one symbol with the number of its pending orders, and beside it a button that hands the
 * whole group to the caller's callback. Name, market status and frame come from the shared widget
 * row, which also receives the spacing props untouched.
 */
import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { PortfolioRowCloseButtonView } from './PortfolioRowCloseButtonView';
import { rowTestIds } from './rowTestIds';
import { type WidgetRowProps, WidgetRowView } from './WidgetRowView';

type PortfolioOrderRowViewProps = WidgetRowProps & { orderCount: number; onClosePress: () => void };

/** The newer row of one symbol's pending orders. */
export const PortfolioOrderRowView = observer(
  ({ orderCount: count, onClosePress, ...row }: PortfolioOrderRowViewProps) => {
    const { homeScreen, portfolioScreen } = useStores().localeStore.strings;
    // The count goes in both as a number and as text: 3 orders give `count` 3 and `formatted` "3".
    return (
      <WidgetRowView
        {...row}
        description={homeScreen.portfolioWidget.orders.numberOfOrders({ count, formatted: String(count) })}
        testIds={rowTestIds.orderRow}
      >
        <PortfolioRowCloseButtonView
          testID={`${rowTestIds.orderRow.cancelButton}.${row.symbol}`}
          accessibilityLabel={portfolioScreen.closeModals.labels.cancelSymbolOrders(row.symbol)}
          onPress={onClosePress}
        />
      </WidgetRowView>
    );
  },
);
