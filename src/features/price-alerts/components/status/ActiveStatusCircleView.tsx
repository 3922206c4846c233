/*
 * Draws a pale disc with a green dot at its centre, which sways in size when animation is asked
 * for.
 */
import { View } from 'react-native';
import { Swaying } from '#/platform/animation/Swaying';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * Shared with the moon, so that either drawing can be put in the other's place.
 */
export type StatusDrawingProps = { size: number; withAnimation?: boolean };

const BREATH = { scale: 1.1 };

/** An open market: a green dot that breathes. */
export const ActiveStatusCircleView = ({ size, withAnimation = false }: StatusDrawingProps) => {
  const styles = useStyles();
  // Half as wide as the disc. At size 16 the dot is 8 wide with a radius of 4, and grows to 8.8.
  const dot = { width: size / 2, height: size / 2, borderRadius: size / 4 };
  return (
    <View style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }]}>
      <Swaying to={BREATH} isStill={!withAnimation} style={[styles.dot, dot]} />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors } }) => ({
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.accent.green.subtler,
  },
  dot: { backgroundColor: colors.icon.accent.green.default },
}));
