/*
 * Shows a color as a small square centred on a tile. The 20 by 20 square leaves 10 free on each
 * side of the 40 by 40 tile.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type Props = { color: string; testId: string; style?: StyleProp<ViewStyle> };

/**
 * The passed style comes after the tile's own and so wins where both set a value.
 */
export const ChartIndicatorSettingsColorSwatchView = ({ color, testId, style }: Props) => {
  const styles = useStyles();
  return (
    <View testID={`${testId}.colorContainer`} style={[styles.tile, style]}>
      <View testID={`${testId}.colorView`} style={[styles.square, { backgroundColor: color }]} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius } }) => ({
  tile: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.xs,
    backgroundColor: colors.surface.secondary,
  },
  square: { width: 20, height: 20, borderRadius: radius.xs },
}));
