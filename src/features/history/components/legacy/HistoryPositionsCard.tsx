import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { getPositionCloseReasonLabel } from '../../logic/historyLabels';
import { HistoryCardView } from '../cards/HistoryCardView';
import { TradeSideIconView } from '../cards/TradeSideIconView';
import { historyTestIdsLegacy } from './historyTestIdsLegacy';
import { useHistoryFigures } from './useHistoryFigures';

const testIds = historyTestIdsLegacy.tabs.positions.card;

type HistoryPositionsCardProps = {
  position: ProtoOrvoHistoryPosition;
  handlePositionItem: (position: ProtoOrvoHistoryPosition) => void;
};

export const HistoryPositionsCard = observer(
  ({ position, handlePositionItem }: HistoryPositionsCardProps) => {
    const styles = useStyles();
    const { activeTradingAccountStore, localeStore, numericFormatterStore } = useStores();
    const { formatLots, formatMoney, formatTime, getResultColor } = useHistoryFigures();
    const { card: texts, closeReason, detailsModal } = localeStore.strings.historyScreen.positions;
    const { positionId, profit, side, symbol, volume } = position;
    const isBuy = side === ProtoOrvoTradeSide.TRADE_SIDE_BUY;
    const color = profit === undefined ? undefined : getResultColor(profit);
    const resultLabel = color === 'loss' ? texts.loss : texts.profit;

    const drawColumn = (value: ReactNode, label: string) => (
      <View style={styles.column}>
        {value}
        <TextView preset="Body/SM" color="secondary">
          {label}
        </TextView>
      </View>
    );
    const drawFigure = (testID: string, text: string, color?: 'gain' | 'loss') => (
      <TextView testID={testID} preset="Label/SM" color={color} numberOfLines={1} style={styles.figure}>
        {text}
      </TextView>
    );
    return (
      <HistoryCardView
        symbol={symbol}
        badgeLabel={getPositionCloseReasonLabel(position.closeReason, closeReason)}
        time={formatTime(position.modifyTime)}
        idLabel={texts.id}
        id={positionId}
        testIds={testIds}
        onPress={() => handlePositionItem(position)}
      >
        <View style={styles.columns}>
          {drawColumn(
            <TradeSideIconView testID={testIds.side} isBuy={isBuy} />,
            isBuy ? texts.side.buy : texts.side.sell,
          )}
          <View style={styles.rule} />
          {drawColumn(
            drawFigure(testIds.units, formatLots(volume)),
            activeTradingAccountStore.isSpreadBetAccount ? texts.stakes : texts.lots,
          )}
          <View style={styles.rule} />
          {drawColumn(
            profit === undefined
              ? drawFigure(testIds.profit, '-')
              : drawFigure(testIds.profit, formatMoney(profit), color),
            numericFormatterStore.isMasked ? detailsModal.pl : resultLabel,
          )}
        </View>
      </HistoryCardView>
    );
  },
);

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  columns: { flexDirection: 'row', gap: spacing[12] },
  column: { alignItems: 'flex-start', justifyContent: 'space-between', gap: spacing[4] },
  figure: { lineHeight: 20 },
  rule: { width: stroke.xs, alignSelf: 'stretch', backgroundColor: colors.stroke.primary },
}));
