/*
 * Lists the indicator rows and ties each row's type to its two handlers. Rows, labels and handlers
 * come in as props, picked from the view model's type, so the list needs no store.
 */
import { View } from 'react-native';
import { chartTestIds } from '#/test-ids/chartTestIds';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ChartIndicatorsModalViewModel } from '../../view-models/ChartIndicatorsModalViewModel';
import { ChartIndicatorsRowView } from './ChartIndicatorsRowView';

type Props = Pick<
  ChartIndicatorsModalViewModel,
  'rows' | 'getSettingsLabel' | 'onToggle' | 'onSettingsPress'
>;

/**
 * It observes nothing itself: a change reaches it when its parent renders again.
 */
export const ChartIndicatorsModalView = ({ rows, getSettingsLabel, onToggle, onSettingsPress }: Props) => (
  <View testID={chartTestIds.options.indicators.view} style={useStyles().list}>
    {rows.map((row) => (
      <ChartIndicatorsRowView
        key={row.id}
        row={row}
        settingsLabel={getSettingsLabel(row)}
        onToggle={() => onToggle(row.type)}
        onSettingsPress={() => onSettingsPress(row.type)}
      />
    ))}
  </View>
);

const useStyles = makeStyles(({ theme: { spacing } }) => ({ list: { paddingBottom: spacing[24] } }));
