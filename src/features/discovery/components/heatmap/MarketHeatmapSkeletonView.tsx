import { StyleSheet, View } from 'react-native';
import { Pulsing } from '#/platform/animation/Pulsing';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { heatmapTestIds as testIds } from './heatmapTestIds';

/** Columns of cells, each with its share of the room. */
const COLUMNS = [
  { share: 3, cells: [11, 10] },
  { share: 4, cells: [4, 3, 3] },
  { share: 3, cells: [5, 4, 3] },
];

/** Stands in place of the chips and tiles until they are known. */
export const MarketHeatmapSkeletonView = () => {
  const styles = useStyles();
  return (
    <Pulsing testID={testIds.skeleton} aria-hidden style={sheet.columns}>
      {COLUMNS.map(({ share, cells }) => (
        <View key={cells.join()} style={[sheet.column, { flexGrow: share }]}>
          {cells.map((height, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: they never change places
            <View key={index} style={[styles.cell, { flexGrow: height }]} />
          ))}
        </View>
      ))}
    </Pulsing>
  );
};

const sheet = StyleSheet.create({
  // As high as the chips and tiles of a phone.
  columns: { height: 320, flexDirection: 'row', gap: 4, paddingHorizontal: 16 },
  column: { flexBasis: 0, gap: 4 },
});

const useStyles = makeStyles(({ theme: { colors, radius } }) => ({
  cell: { flexBasis: 0, borderRadius: radius.sm, backgroundColor: colors.surface.tonal.default },
}));
