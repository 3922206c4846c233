import { StyleSheet, View } from 'react-native';
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { Pressable } from '#/platform/controls/Pressable';

const SHADE = '#00000080';

type BackdropViewProps = {
  /** How far the sheet is up: -1 while it is down, 0 and more when it is open. */
  animatedIndex: SharedValue<number>;
  onPress: () => void;
  /** The strip under a lifted sheet, painted so that it looks like a part of the sheet. */
  bottomFillColor: string;
  bottomFillHeight: number;
};

/** Shades the screen behind a sheet. */
export const BackdropView = ({
  animatedIndex,
  onPress,
  bottomFillColor,
  bottomFillHeight,
}: BackdropViewProps) => {
  const appearance = useAnimatedStyle(() => ({
    opacity: interpolate(animatedIndex.value, [-1, 0], [0, 1], 'clamp'),
  }));
  return (
    <Animated.View style={[StyleSheet.absoluteFill, appearance]}>
      <Pressable aria-hidden tabIndex={-1} onPress={onPress} style={styles.shade} />
      <View style={[styles.fill, { height: bottomFillHeight, backgroundColor: bottomFillColor }]} />
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: SHADE },
  fill: { position: 'absolute', start: 0, end: 0, bottom: 0, pointerEvents: 'none' },
});
