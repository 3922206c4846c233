import type { PropsWithChildren } from 'react';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';

export type StretchingProps = PropsWithChildren<{ height: number; duration: number }>;

/** A box that moves to its height. Towards 0 it fades out. It cuts off what does not fit. */
export const Stretching = ({ height, duration, children }: StretchingProps) => {
  const style = useAnimatedStyle(() => ({
    height: withTiming(height, { duration }),
    opacity: withTiming(height > 0 ? 1 : 0, { duration }),
  }));
  return <Animated.View style={[CLIPPING, style]}>{children}</Animated.View>;
};

const CLIPPING = { overflow: 'hidden' } as const;
