/*
 * Draws the settings group with the two checkboxes for the ask price and the crosshair. Their
 * state lives in the view model: each tile reads its flag there, its press calls the matching
 * toggle, and observer redraws the group when a flag changes. The ask price is disabled while the
 * view model has no symbol, the crosshair when the parent says so.
 */
import { observer } from 'mobx-react-lite';
import { useStrings } from '#/localisation/useStrings';
import { chartTestIds } from '#/test-ids/chartTestIds';
import type { ChartToolBarViewModel } from '../../view-models/ChartToolBarViewModel';
import { ChartToolBarOptionForModal } from './ChartToolBarOptionForModal';
import { CreditCardDownSVG, CrosshairThinnerSVG } from './settingsSheetIcons';
import { TileGroupView } from './TileGroupView';

type ChartToolBarToolsProps = { viewModel: ChartToolBarViewModel; crosshairBtnDisabled?: boolean };

const testIds = chartTestIds.settings;

/**
 * Both toggles are handed over as bare functions and called without the view model in front, so
 * they have to be bound to it.
 */
export const ChartToolBarTools = observer(({ viewModel, crosshairBtnDisabled }: ChartToolBarToolsProps) => {
  const { chartTools, priceType, crosshair } = useStrings().chart.more;
  return (
    <TileGroupView testID={testIds.chartTools} title={chartTools}>
      <ChartToolBarOptionForModal
        role="checkbox"
        testID={testIds.askPrice}
        label={priceType.ask}
        Icon={CreditCardDownSVG}
        selected={viewModel.showAskPrice}
        disabled={!viewModel.symbol}
        onPress={viewModel.toggleAskPrice}
      />
      <ChartToolBarOptionForModal
        role="checkbox"
        testID={testIds.crosshair}
        label={crosshair}
        Icon={CrosshairThinnerSVG}
        selected={viewModel.showCrosshair}
        disabled={crosshairBtnDisabled}
        onPress={viewModel.toggleCrosshair}
      />
    </TileGroupView>
  );
});
