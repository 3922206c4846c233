/*
 * Loops the shared beat as a keyframe animation, whose settings come after the caller's `style`
 * and so win over it.
 */
import type { ViewProps } from 'react-native';
import Animated from 'react-native-reanimated';
import { BEAT, BEAT_MS } from './beat';

/**
 * Keyframes are keyed by percentage: an offset of 0.5 becomes '50%'.
 */
const KEYFRAMES = Object.fromEntries(
  BEAT.map(({ offset, scale }) => [`${offset * 100}%`, { transform: [{ scale }] }]),
);

/** A box that grows and shrinks a little, again and again. */
export const Beating = ({ delay = 0, style, ...props }: ViewProps & { delay?: number }) => (
  <Animated.View
    {...props}
    style={[
      style,
      {
        animationName: KEYFRAMES,
        animationDuration: BEAT_MS,
        animationDelay: delay,
        animationIterationCount: 'infinite',
        animationTimingFunction: 'ease-in-out',
      },
    ]}
  />
);
