import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { HistoryPositionCard } from '../../view-models/HistoryCards';
import { historyTestIds } from '../historyTestIds';
import { HistoryCardView } from './HistoryCardView';
import { TradeSideIconView } from './TradeSideIconView';

const testIds = historyTestIds.positions.card;
const cardIds = { ...testIds, badge: testIds.closeReason };

type HistoryPositionCardViewProps = { card: HistoryPositionCard; onPress: () => void };

export const HistoryPositionCardView = ({ card, onPress }: HistoryPositionCardViewProps) => {
  const styles = useStyles();
  const texts = useStrings().historyScreenRedesign.positions.card;
  const { openPrice, result } = card;
  const drawMetric = (value: ReactNode, label: string, labelId: string) => (
    <View style={styles.metric}>
      {value}
      <TextView testID={labelId} preset="Body/SM" color="secondary">
        {label}
      </TextView>
    </View>
  );
  const drawFigure = (text: string, testID: string, color?: 'gain' | 'loss') => (
    <TextView
      testID={testID}
      preset="Label/SM"
      weight="semiBold"
      color={color}
      numberOfLines={1}
      style={styles.figure}
    >
      {text}
    </TextView>
  );
  return (
    <HistoryCardView
      symbol={card.symbol}
      badgeLabel={card.badgeLabel}
      time={card.time}
      idLabel={texts.id}
      id={card.positionId}
      testIds={cardIds}
      onPress={onPress}
    >
      <View style={styles.metrics}>
        {drawMetric(
          <TradeSideIconView testID={testIds.side} isBuy={card.isBuy} />,
          card.sideLabel,
          testIds.sideLabel,
        )}
        <View style={styles.rule} />
        {drawMetric(drawFigure(card.volume, testIds.units), card.volumeLabel, testIds.unitsLabel)}
        <View style={styles.rule} />
        {openPrice !== undefined &&
          drawMetric(drawFigure(openPrice, testIds.openPrice), texts.openPrice, testIds.openPriceLabel)}
        {result &&
          drawMetric(drawFigure(result.profit, testIds.pl, result.color), result.label, testIds.plLabel)}
      </View>
    </HistoryCardView>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  metrics: { flexDirection: 'row', gap: spacing[12] },
  metric: { gap: spacing[4], alignItems: 'flex-start' },
  figure: { lineHeight: 20 },
  rule: { width: stroke.xs, alignSelf: 'stretch', backgroundColor: colors.stroke.primary },
}));
