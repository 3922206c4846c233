import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { getRowHeight, VISIBLE_REST } from './wheel';

/** Lies behind wheels that stand side by side, and marks the row that is chosen. */
export const WheelBandView = () => <View style={useStyles().band} />;

const useStyles = makeStyles(({ theme: { colors, radius } }) => {
  const rowHeight = getRowHeight();
  return {
    band: {
      position: 'absolute',
      start: 0,
      end: 0,
      top: VISIBLE_REST * rowHeight,
      height: rowHeight,
      borderRadius: radius.lg,
      backgroundColor: colors.surface.tonal.default,
      pointerEvents: 'none',
    },
  };
});
