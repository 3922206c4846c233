/*
 * Maps a position card onto the shared HistoryCardView, with PositionFiguresView as its content.
 */
import { useStrings } from '#/localisation/useStrings';
import type { HistoryPositionCard } from '../../view-models/HistoryCards';
import { historyTestIds } from '../historyTestIds';
import { HistoryCardView } from './HistoryCardView';
import { PositionFiguresView } from './PositionFiguresView';

const testIds = historyTestIds.positions.card;
/**
 * The frame looks up the id of its chip as badge, which for a position is the closeReason id. The
 * figures need no such alias and take testIds as it is.
 */
const cardIds = { ...testIds, badge: testIds.closeReason };

type HistoryPositionCardViewProps = { card: HistoryPositionCard; onPress: () => void };

export const HistoryPositionCardView = ({ card, onPress }: HistoryPositionCardViewProps) => {
  const texts = useStrings().historyScreenRedesign.positions.card;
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
      <PositionFiguresView {...card} testIds={testIds} />
    </HistoryCardView>
  );
};
