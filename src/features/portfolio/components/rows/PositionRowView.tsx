/*
 * Puts together the row of a single position: details as the content, the profit in a chip, and a
 * close button beside them. A press on the row reports the id, while the close button reports what
 * a confirmation needs to name the position and its size. The profit is passed on unresolved, so
 * that its changes redraw the chip and not the details.
 */
import { observer } from 'mobx-react-lite';
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import { useStores } from '#/root/useStores';
import type { Derived } from '#/state/Derived';
import { describeTrade } from './describeTrade';
import { PortfolioRowCloseButtonView } from './PortfolioRowCloseButtonView';
import { ProfitLossChipComponent } from './ProfitLossChipComponent';
import { TradeDetailRowView, type TradeDetails } from './TradeDetailRowView';
import { type RowSpacing, TradeRowFrameView } from './TradeRowFrameView';

type PositionRowViewProps = TradeDetails &
  RowSpacing & {
    /**
     * Names the row and the button in test ids and goes to both callbacks. The `id` among the
     * details names the parts inside the row.
     */
    positionId: string;
    /** The size, also while `volume` is masked. */
    rawVolume: string;
    profit: Derived<string>;
    profitState: Derived<ProfitLossState>;
    /** Without it the row cannot be pressed. */
    onRowPress?: (positionId: string) => void;
    /**
     * `lots` is the volume as the row shows it and `rawLots` the size that stays readable under a
     * mask, so take any calculation from `rawLots`.
     */
    onClosePress: (position: { positionId: string; symbol: string; lots: string; rawLots: string }) => void;
  };

/** One open position with its profit. */
export const PositionRowView = observer(
  ({
    positionId,
    rawVolume,
    profit,
    profitState,
    onRowPress,
    onClosePress,
    isCompact,
    isLastItem,
    ...details
  }: PositionRowViewProps) => {
    const { strings } = useStores().localeStore;
    const { symbol, volume, displayType, isMasked } = details;
    return (
      <TradeRowFrameView
        testID={`row.${positionId}`}
        onPress={onRowPress && (() => onRowPress(positionId))}
        contentElement={<TradeDetailRowView {...details} />}
        chipElement={<ProfitLossChipComponent {...{ profit, profitState, displayType, isMasked }} />}
        {...{ isCompact, isLastItem }}
      >
        <PortfolioRowCloseButtonView
          testID={`button.${positionId}`}
          accessibilityLabel={`${strings.portfolioScreen.closeModals.buttons.close}: ${describeTrade(strings, details)}`}
          onPress={() => onClosePress({ positionId, symbol, lots: volume, rawLots: rawVolume })}
        />
      </TradeRowFrameView>
    );
  },
);
