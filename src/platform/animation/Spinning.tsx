/*
 * Turns its children full circle every 900ms through a CSS animation of Reanimated, without state
 * or effects of its own.
 */
import type { PropsWithChildren } from 'react';
import Animated, { type CSSAnimationKeyframes } from 'react-native-reanimated';

/**
 * 360deg looks like 0deg, so the repeat shows no jump.
 */
const turn: CSSAnimationKeyframes = {
  from: { transform: [{ rotate: '0deg' }] },
  to: { transform: [{ rotate: '360deg' }] },
};

/** Turns its content for as long as it is shown. */
export const Spinning = ({ children }: PropsWithChildren) => (
  <Animated.View
    style={{
      animationName: turn,
      animationDuration: '900ms',
      animationIterationCount: 'infinite',
      animationTimingFunction: 'linear',
    }}
  >
    {children}
  </Animated.View>
);
