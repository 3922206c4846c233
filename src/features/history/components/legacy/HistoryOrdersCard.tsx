/*
 * Turns one order of the older history into the common history card, with side, volume, price and
 * type as its figures. Labels come from the strings, numbers and times from `useHistoryFigures`,
 * and the layout is left to the shared card views. A press hands the whole order back to the
 * caller.
 */
import { observer } from 'mobx-react-lite';
import { ProtoOrvoOrderStatus, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import { useStores } from '#/root/useStores';
import { getOrderStatusLabel, getOrderTypeLabel } from '../../logic/historyLabels';
import { resolveOrderPrice } from '../../logic/historyOrderFigures';
import { HistoryCardView } from '../cards/HistoryCardView';
import { OrderFiguresView } from '../cards/OrderFiguresView';
import { historyTestIdsLegacy } from './historyTestIdsLegacy';
import { useHistoryFigures } from './useHistoryFigures';

/**
 * Read once at load, since the ids are the same for every card; cards in a list are told apart by
 * their content.
 */
const testIds = historyTestIdsLegacy.tabs.orders.card;

type HistoryOrdersCardProps = {
  order: ProtoOrvoHistoryOrder;
  handleOrderItem: (order: ProtoOrvoHistoryOrder) => void;
};

export const HistoryOrdersCard = observer(({ order, handleOrderItem }: HistoryOrdersCardProps) => {
  const { orders: texts, positions } = useStores().localeStore.strings.historyScreen;
  const { formatLots, formatPrice, formatTime } = useHistoryFigures();
  const { side, status, symbol, type, volume } = order;
  // Whatever is not a buy is shown as a sell.
  const isBuy = side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
  const sides = positions.card.side;
  // The price does not always lie in `price`: a stop order with a `stopPrice` of 1.63 reads "@
  // 1.63000".
  const price = resolveOrderPrice(order);
  // A rejected order shows no price even if it carries one, such as a limit of 1.1. An order
  // cancelled before it had a price fails the second test, and the figure is then left out instead
  // of reading zero.
  const hasPrice = status !== ProtoOrvoOrderStatus.ORDER_STATUS_REJECTED && price > 0;
  return (
    <HistoryCardView
      symbol={symbol}
      badgeLabel={getOrderStatusLabel(status, texts.status)}
      time={formatTime(order)}
      idLabel={texts.card.id}
      id={String(order.orderId)}
      testIds={testIds}
      onPress={() => handleOrderItem(order)}
    >
      <OrderFiguresView
        isBuy={isBuy}
        sideLabel={isBuy ? sides.buy : sides.sell}
        volume={formatLots(volume)}
        price={hasPrice ? `@ ${formatPrice(price, symbol)}` : undefined}
        typeLabel={getOrderTypeLabel(type, texts.card.type)}
        testIds={testIds}
      />
    </HistoryCardView>
  );
});
