import { View } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { DetailRow } from '../../view-models/RecordDetailViewModel';
import { TradeSideIconView } from '../cards/TradeSideIconView';

type HistoryDetailItemViewProps = {
  testID: string;
  row: DetailRow;
  /** Stands in for a value that is missing. */
  noValue: string;
};

/** One figure of a record. */
export const HistoryDetailItemView = ({ testID, row, noValue }: HistoryDetailItemViewProps) => {
  const styles = useStyles();
  const { color, isBuy, label, value = noValue } = row;
  return (
    <View style={styles.row}>
      <TextView testID={testID} preset="Body/SM" color="secondary" style={styles.label}>
        {label}
      </TextView>
      <View style={styles.figure}>
        {isBuy !== undefined && (
          <TradeSideIconView testID={`${testID}.${isBuy ? 'TrendUp' : 'TrendDown'}.icon`} isBuy={isBuy} />
        )}
        <TextView testID={`${testID}.value`} preset="Body/SM" color={color} style={styles.value}>
          {value}
        </TextView>
      </View>
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  // The figure goes below its label before it squeezes it.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: spacing[16],
  },
  label: { flexGrow: 1 },
  figure: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  // Its sign keeps its end in every layout.
  value: { writingDirection: 'ltr' },
}));
