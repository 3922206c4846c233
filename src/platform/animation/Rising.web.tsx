import type { PropsWithChildren } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

/** A box that fades in from a little below its place. */
export const Rising = (props: PropsWithChildren<{ testID?: string }>) => (
  <View {...props} style={!matchMedia('(prefers-reduced-motion: reduce)').matches && styles.rising} />
);

const styles = StyleSheet.create({
  rising: {
    animationKeyframes: [{ from: { opacity: 0, transform: 'translateY(25px)' } }],
    animationDuration: '300ms',
    animationTimingFunction: 'ease-in',
  } as ViewStyle,
});
