/*
 * Lays out tiles in a grid under a heading that also names the group for screen readers. Every
 * child gets a cell of its own, so callers pass bare tiles and leave widths and gaps to the grid.
 */
import { Children, type PropsWithChildren } from 'react';
import { View } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type TileGroupViewProps = PropsWithChildren<{ title: string; role?: 'group' | 'radiogroup'; testID: string }>;

/** A heading over tiles, three to a row however wide the sheet is. */
export const TileGroupView = ({ title, role = 'group', testID, children }: TileGroupViewProps) => {
  const styles = useStyles();
  return (
    <View role={role} accessibilityLabel={title} style={styles.group}>
      <TextView testID={testID} accessibilityRole="header" preset="Label/SM">
        {title}
      </TextView>
      <View style={styles.grid}>
        {Children.map(children, (tile) => (
          <View style={styles.cell}>{tile}</View>
        ))}
      </View>
    </View>
  );
};

/**
 * The space between columns is padding inside the cells, because a columnGap on top of three times
 * 33.33% would push the third tile onto the next row. The grid's negative margin takes that
 * padding back at the outer edges, in line with the heading.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  group: { gap: spacing[12], marginBottom: spacing[24] },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing[8], marginHorizontal: -spacing[4] },
  cell: { width: '33.33%', paddingHorizontal: spacing[4] },
}));
