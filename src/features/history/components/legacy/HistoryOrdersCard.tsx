import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { ProtoOrvoOrderStatus, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { getModifyTime } from '../../logic/HistoryRecord';
import { getOrderStatusLabel, getOrderTypeLabel } from '../../logic/historyLabels';
import { resolveOrderPrice } from '../../logic/historyOrderFigures';
import { HistoryCardView } from '../cards/HistoryCardView';
import { TradeSideIconView } from '../cards/TradeSideIconView';
import { olderHistoryTestIds } from './olderHistoryTestIds';
import { useHistoryFigures } from './useHistoryFigures';

const testIds = olderHistoryTestIds.tabs.orders.card;

type HistoryOrdersCardProps = {
  order: ProtoOrvoHistoryOrder;
  handleOrderItem: (order: ProtoOrvoHistoryOrder) => void;
};

export const HistoryOrdersCard = observer(({ order, handleOrderItem }: HistoryOrdersCardProps) => {
  const styles = useStyles();
  const { orders: texts, positions } = useStores().localeStore.strings.historyScreen;
  const { formatLots, formatPrice, formatTime } = useHistoryFigures();
  const { side, status, symbol, type, volume } = order;
  const isBuy = side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
  const sides = positions.card.side;
  const price = resolveOrderPrice(order);
  return (
    <HistoryCardView
      symbol={symbol}
      badgeLabel={getOrderStatusLabel(status, texts.status)}
      time={formatTime(getModifyTime(order))}
      idLabel={texts.card.id}
      id={String(order.orderId)}
      testIds={testIds}
      onPress={() => handleOrderItem(order)}
    >
      <View style={styles.figures}>
        <TradeSideIconView
          testID={testIds.side}
          isBuy={isBuy}
          accessibilityLabel={isBuy ? sides.buy : sides.sell}
        />
        <TextView testID={testIds.units} preset="Body/SM">
          {formatLots(volume)}
        </TextView>
        {status !== ProtoOrvoOrderStatus.ORDER_STATUS_REJECTED && price > 0 && (
          <TextView testID={testIds.price} preset="Body/SM">
            {`@ ${formatPrice(price, symbol)}`}
          </TextView>
        )}
        <TextView
          testID={testIds.type}
          preset="Body/SM"
          color="secondary"
          numberOfLines={1}
          style={styles.type}
        >
          {getOrderTypeLabel(type, texts.card.type)}
        </TextView>
      </View>
    </HistoryCardView>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  figures: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  type: { flexShrink: 1 },
}));
