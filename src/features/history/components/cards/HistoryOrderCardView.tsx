import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HistoryOrderCard } from '../../view-models/HistoryCards';
import { historyTestIds } from '../historyTestIds';
import { HistoryCardView } from './HistoryCardView';
import { TradeSideIconView } from './TradeSideIconView';

const testIds = historyTestIds.orders.card;
const cardIds = { ...testIds, badge: testIds.status };

export const HistoryOrderCardView = ({ card, onPress }: { card: HistoryOrderCard; onPress: () => void }) => {
  const styles = useStyles();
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
      <View style={styles.figures}>
        <TradeSideIconView testID={testIds.side} isBuy={card.isBuy} accessibilityLabel={card.sideLabel} />
        <TextView testID={testIds.units} preset="Body/SM">
          {card.volume}
        </TextView>
        {card.price && (
          <TextView testID={testIds.separator} preset="Body/SM">
            {card.price}
          </TextView>
        )}
        <TextView
          testID={testIds.type}
          preset="Body/SM"
          color="secondary"
          numberOfLines={1}
          style={styles.type}
        >
          {card.typeLabel}
        </TextView>
      </View>
    </HistoryCardView>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  figures: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  type: { flexShrink: 1 },
}));
