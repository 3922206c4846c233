import { useEffect } from 'react';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { isRTL } from '#/platform/language/layoutDirection';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { TabsVariant } from './tabsOptionStyles';

type TabsIndicatorViewProps = {
  variant: TabsVariant;
  /** The selected option's place in the row, counted from the left. */
  offset: number;
  width: number;
  /** How much shorter the line is than the option, at either end. */
  inset: number;
};

const SPRING = { damping: 20, stiffness: 150, mass: 1 };

/** Marks the selected option, and springs to the next one. */
export const TabsIndicatorView = ({ variant, offset, width, inset }: TabsIndicatorViewProps) => {
  const styles = useStyles();
  const margin = variant === 'underline' ? inset : 0;
  const targetOffset = offset + margin;
  const targetWidth = Math.max(0, width - 2 * margin);
  const animatedOffset = useSharedValue(margin);
  const animatedWidth = useSharedValue(0);

  useEffect(() => {
    animatedOffset.value = withSpring(targetOffset, SPRING);
    animatedWidth.value = withSpring(targetWidth, SPRING);
  }, [animatedOffset, animatedWidth, targetOffset, targetWidth]);

  const place = useAnimatedStyle(() => ({
    width: Math.max(0, animatedWidth.value),
    transform: [{ translateX: animatedOffset.value }],
  }));
  return <Animated.View style={[styles.indicator, styles[variant], place]} />;
};

const useStyles = makeStyles(({ theme: { colors, radius } }) => ({
  indicator: {
    position: 'absolute',
    bottom: 0,
    pointerEvents: 'none',
    // At the left, whatever the direction.
    ...(isRTL ? { end: 0 } : { start: 0 }),
  },
  button: { top: 0, borderRadius: radius.sm, backgroundColor: colors.surface.inverse.primary },
  underline: { height: 2, borderRadius: radius.pill, backgroundColor: colors.surface.brand.default },
}));
