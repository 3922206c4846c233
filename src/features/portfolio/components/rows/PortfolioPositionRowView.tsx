/*
 * Shows one symbol with the number of its positions, a chip with their profit, and a button that
 * hands the whole group to the caller's callback. The row itself never reads the profit: it passes
 * both figures on to the chip, which resolves them. The rest of the props go to the shared widget
 * row.
 */
import { observer } from 'mobx-react-lite';
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import { useStores } from '#/root/useStores';
import type { Derived } from '#/state/Derived';
import { PortfolioRowCloseButtonView } from './PortfolioRowCloseButtonView';
import { ProfitLossChipComponent } from './ProfitLossChipComponent';
import { rowTestIds } from './rowTestIds';
import { type WidgetRowProps, WidgetRowView } from './WidgetRowView';

type PortfolioPositionRowViewProps = WidgetRowProps & {
  positionCount: number;
  /**
   * Resolving it in this component would make the whole row draw again with each change of profit.
   */
  profitStr: Derived<string>;
  profitLossState: Derived<ProfitLossState>;
  /**
   * Leaving it out counts as not masked.
   */
  isMasked?: boolean;
  onClosePress: () => void;
};

/** The newer row of one symbol's positions, with their profit. */
export const PortfolioPositionRowView = observer(
  ({
    positionCount: count,
    profitStr,
    profitLossState,
    isMasked,
    onClosePress,
    ...row
  }: PortfolioPositionRowViewProps) => {
    const { homeScreen, portfolioScreen } = useStores().localeStore.strings;
    return (
      <WidgetRowView
        {...row}
        description={homeScreen.portfolioWidget.positions.numberOfPositions({
          count,
          formatted: String(count),
        })}
        chipElement={
          <ProfitLossChipComponent profit={profitStr} profitState={profitLossState} isMasked={isMasked} />
        }
        testIds={rowTestIds.positionRow}
      >
        <PortfolioRowCloseButtonView
          testID={`${rowTestIds.positionRow.closeButton}.${row.symbol}`}
          accessibilityLabel={portfolioScreen.closeModals.labels.closeSymbolPositions(row.symbol)}
          onPress={onClosePress}
        />
      </WidgetRowView>
    );
  },
);
