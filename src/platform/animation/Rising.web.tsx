/*
 * Lets a CSS keyframe animation of 300ms bring the box in, put off by `delayMs`. With reduced
 * motion the box gets no style.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { RisingProps } from './Rising';

/** A box that fades in from a little below its place. */
export const Rising = ({ delayMs = 0, ...props }: RisingProps) => (
  <View
    {...props}
    style={
      !matchMedia('(prefers-reduced-motion: reduce)').matches && [
        styles.rising,
        { animationDelay: `${delayMs}ms` } as ViewStyle,
      ]
    }
  />
);

/**
 * `backwards` applies the first keyframe during the delay too, or the box would show before it
 * fades in.
 */
const styles = StyleSheet.create({
  rising: {
    animationKeyframes: [{ from: { opacity: 0, transform: 'translateY(25px)' } }],
    animationFillMode: 'backwards',
    animationDuration: '300ms',
    animationTimingFunction: 'ease-in',
  } as ViewStyle,
});
