/*
 * Draws the chart types as a radio group and marks the one that the view model holds. A press
 * passes the type on, along with the translated text for a failed choice and the location that the
 * parent gave.
 */
import { observer } from 'mobx-react-lite';
import { useStrings } from '#/localisation/useStrings';
import { chartTestIds } from '#/test-ids/chartTestIds';
import type { ChartToolBarViewModel } from '../../view-models/ChartToolBarViewModel';
import { ChartToolBarOptionForModal } from './ChartToolBarOptionForModal';
import { TileGroupView } from './TileGroupView';
import { useChartToolBarTypes } from './useChartToolBarTypes';

type ChartToolBarTypesProps = { viewModel: ChartToolBarViewModel; location?: string };

export const ChartToolBarTypes = observer(({ viewModel, location }: ChartToolBarTypesProps) => {
  const { type: title, error } = useStrings().chart.settings;
  // Only the type is taken out of a tile, as key and for the press. The rest is spread, so a field
  // added to the tiles arrives at the option as a prop.
  const tiles = useChartToolBarTypes();
  return (
    <TileGroupView role="radiogroup" testID={chartTestIds.settings.type} title={title}>
      {tiles.map(({ type, ...tile }) => (
        <ChartToolBarOptionForModal
          role="radio"
          key={type}
          {...tile}
          selected={type === viewModel.chartType}
          onPress={() => viewModel.onChartTypePress(type, error.unableToSelect, location)}
        />
      ))}
    </TileGroupView>
  );
});
