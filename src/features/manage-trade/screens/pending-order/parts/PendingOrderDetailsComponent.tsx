/*
 * Sums up the order in four rows: when it was made, its side and size with its price, its type,
 * and the market price now. Size, price and time are read from shownOrder and not from the inputs,
 * so typing in the form leaves them alone. Nothing is drawn while the model loads or when there is
 * no order.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { getPendingOrderPrice } from '#/features/trading/logic/orderType';
import { DEFAULT_VALUE } from '#/features/trading/view-models/MarginDetailsViewModel';
import { formatDateTime } from '#/localisation/logic/timeFormats';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { DetailRowView } from '../../../components/details/DetailRowView';
import { SideLotsView } from '../../../components/details/SideLotsView';
import type { AppManagePendingOrderViewModel } from '../../../view-models/order/AppManagePendingOrderViewModel';
import { pendingOrderTestIds } from '../pendingOrderTestIds';

const testIds = pendingOrderTestIds.details;

/** The order as the broker has it, whatever the fields say. */
export const PendingOrderDetailsComponent = observer(
  ({ model }: { model: AppManagePendingOrderViewModel }) => {
    const styles = useStyles();
    const { isBuy, isLimitOrder, isSpreadBetAccount, shownOrder: order, strings, symbol } = model;
    if (model.isLoading || !order) return null;
    const texts = strings.managePendingOrderScreen.orderDetails;
    const { limit, stop } = strings.portfolioScreen.orderOverview.orderType;
    // Both formatters are called without their store, so they must not rely on this.
    const { formatNumber, formatTradeSize } = model.numericFormatterStore;
    // The texts get the raw volume as well as the formatted one, since a formatted string can't
    // serve as a count. Spread bet accounts word the same size as points, others as lots.
    const size = { count: order.volume, formatted: formatTradeSize(order.volume) };
    // The price is turned into a string before it is formatted. Without a symbol, digits is
    // undefined, and the formatter has to do without a precision.
    const price = formatNumber({ value: String(getPendingOrderPrice(order)), digits: symbol?.digits });
    // Any order that is not a limit order is labelled as a stop. The market price is passed as a
    // function, so this component does not read it while drawing, and DEFAULT_VALUE stands in
    // until there is one.
    return (
      <View style={styles.rows}>
        <DetailRowView
          testID={testIds.created}
          preset="Body/XS"
          color="secondary"
          label={texts.created}
          value={formatDateTime(order.time, model)}
        />
        <DetailRowView
          testID={testIds.price}
          preset="Label/SM"
          label={
            <SideLotsView isBuy={isBuy} lots={isSpreadBetAccount ? texts.points(size) : texts.lots(size)} />
          }
          value={`@ ${price}`}
        />
        <DetailRowView testID={testIds.type} label={texts.type} value={isLimitOrder ? limit : stop} />
        <DetailRowView
          testID={testIds.currentPrice}
          label={texts.currentPrice}
          value={() => model.formattedMarketPrice ?? DEFAULT_VALUE}
        />
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  rows: { gap: spacing[8], padding: spacing[16] },
}));
