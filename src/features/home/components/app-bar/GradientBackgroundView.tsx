/*
 * Paints the ground of the screen and on it one large circle, whose radial gradient fades to
 * nothing at the rim.
 */
import { useId } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Circle, Defs, RadialGradient, Stop, Svg } from '#/platform/drawing/vectorShapes';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** A faint glow that rises from the lower edge. It lies behind the whole screen. */
export const GradientBackgroundView = () => {
  const styles = useStyles();
  const { width, height } = useWindowDimensions();
  // An SVG gradient is found by its id, so two of these views at once need different ones.
  const id = useId();
  // At 400 by 800 with a lower inset of 34 the radius is 300 and the centre lies at 600 + 300 - 34
  // = 866, below the window. The glow therefore begins at 566, and the ground cuts off the rest.
  const radius = width * 0.75;
  return (
    <View aria-hidden style={styles.ground}>
      <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`} fill="none">
        <Defs>
          <RadialGradient id={id} cx="0.5" cy="0.5" r="0.5">
            <Stop offset={0} stopColor={styles.glow} stopOpacity={styles.strength} />
            <Stop offset={1} stopColor={styles.glow} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Circle cx={width / 2} cy={height * 0.75 + radius - styles.below} r={radius} fill={`url(#${id})`} />
      </Svg>
    </View>
  );
};

/**
 * Pointer events are off, so that the ground takes no touches.
 */
const useStyles = makeStyles(({ theme: { colors, dark }, safePaddings }) => ({
  below: safePaddings.paddingBottom,
  glow: dark ? colors.surface.fixed.brand.default : colors.neutral[1200],
  // On white any more looks like a stain.
  strength: dark ? 0.2 : 0.02,
  ground: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    backgroundColor: colors.surface.primary,
    pointerEvents: 'none',
  },
}));
