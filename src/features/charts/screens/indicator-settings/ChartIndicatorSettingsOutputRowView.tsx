/*
 * Draws one output of an indicator as a label with its colour swatch. It is no observer itself, so
 * a changed row reaches it through the parent's render.
 */
import { View } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ChartIndicatorSettingsColorSwatchView } from '../../components/indicators/settings/ChartIndicatorSettingsColorSwatchView';
import type { ChartIndicatorSettingsOutputRow } from '../../logic/indicators/indicatorSettingsRows';

export const ChartIndicatorSettingsOutputRowView = ({ row }: { row: ChartIndicatorSettingsOutputRow }) => {
  const styles = useStyles();
  return (
    <View testID={`${row.testId}.labelColorView`} style={styles.row}>
      <TextView preset="Label/SM" style={styles.label}>
        {row.label}
      </TextView>
      <ChartIndicatorSettingsColorSwatchView color={row.color} testId={row.testId} />
    </View>
  );
};

/**
 * The label takes the free width, so a long text wraps instead of pushing the swatch off the row.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[12] },
  label: { flex: 1 },
}));
