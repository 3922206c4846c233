/*
 * Turns one closed position of the older history into the common history card, with side, volume
 * and result as its figures. The amount, its colour and the word beside it are worked out here
 * from `profit`, so that the three agree; the shared views merely lay them out. As an observer,
 * the card follows changes of language, account and masking in the stores.
 */
import { observer } from 'mobx-react-lite';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { useStores } from '#/root/useStores';
import { getPositionCloseReasonLabel } from '../../logic/historyLabels';
import { HistoryCardView } from '../cards/HistoryCardView';
import { PositionFiguresView } from '../cards/PositionFiguresView';
import { historyTestIdsLegacy } from './historyTestIdsLegacy';
import { useHistoryFigures } from './useHistoryFigures';

const testIds = historyTestIdsLegacy.tabs.positions.card;
/**
 * The shared figures view looks for the id of the result under `pl`, while the older ids call it
 * `profit`. The copy adds the missing name and leaves the id itself as it was.
 */
const figureIds = { ...testIds, pl: testIds.profit };

type HistoryPositionsCardProps = {
  position: ProtoOrvoHistoryPosition;
  handlePositionItem: (position: ProtoOrvoHistoryPosition) => void;
};

export const HistoryPositionsCard = observer(
  ({ position, handlePositionItem }: HistoryPositionsCardProps) => {
    const { activeTradingAccountStore, localeStore, numericFormatterStore } = useStores();
    const { formatLots, formatMoney, formatTime, getResultColor } = useHistoryFigures();
    const { card: texts, closeReason, detailsModal } = localeStore.strings.historyScreen.positions;
    const { positionId, profit, side, symbol, volume } = position;
    const isBuy = side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
    // A missing profit is not the same as zero: it gets no colour and is written as "-", whereas
    // zero is formatted as money.
    const color = profit === undefined ? undefined : getResultColor(profit);
    // The word follows the colour, not the sign of the number. A result of -0.004 is written as
    // $0.00 and reads "Profit", while -26.03 reads "Loss". A missing profit has no colour and so
    // reads "Profit" too. While amounts are masked, neither word is used and the general `pl` text
    // takes their place.
    const resultLabel = color === 'loss' ? texts.loss : texts.profit;
    return (
      <HistoryCardView
        symbol={symbol}
        badgeLabel={getPositionCloseReasonLabel(position.closeReason, closeReason)}
        time={formatTime(position)}
        idLabel={texts.id}
        id={positionId}
        testIds={testIds}
        onPress={() => handlePositionItem(position)}
      >
        <PositionFiguresView
          isBuy={isBuy}
          sideLabel={isBuy ? texts.side.buy : texts.side.sell}
          volume={formatLots(volume)}
          volumeLabel={activeTradingAccountStore.isSpreadBetAccount ? texts.stakes : texts.lots}
          result={{
            profit: profit === undefined ? '-' : formatMoney(profit),
            color,
            label: numericFormatterStore.isMasked ? detailsModal.pl : resultLabel,
          }}
          testIds={figureIds}
        />
      </HistoryCardView>
    );
  },
);
