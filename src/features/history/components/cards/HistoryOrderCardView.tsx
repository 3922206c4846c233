/*
 * Maps an order card onto the shared HistoryCardView and puts OrderFiguresView inside it. The
 * order id is turned into text on the way, as the frame takes only strings.
 */
import { useStrings } from '#/localisation/useStrings';
import type { HistoryOrderCard } from '../../view-models/HistoryCards';
import { historyTestIds } from '../historyTestIds';
import { HistoryCardView } from './HistoryCardView';
import { OrderFiguresView } from './OrderFiguresView';

const testIds = historyTestIds.orders.card;
/**
 * The shared views look ids up as badge and price, so the order's status and separator ids are
 * offered under those names as well.
 */
const cardIds = { ...testIds, badge: testIds.status, price: testIds.separator };

export const HistoryOrderCardView = ({ card, onPress }: { card: HistoryOrderCard; onPress: () => void }) => {
  const texts = useStrings().historyScreenRedesign.orders.card;
  return (
    <HistoryCardView
      symbol={card.symbol}
      badgeLabel={card.statusLabel}
      time={card.time}
      idLabel={texts.id}
      id={String(card.orderId)}
      testIds={cardIds}
      onPress={onPress}
    >
      <OrderFiguresView {...card} testIds={cardIds} />
    </HistoryCardView>
  );
};
