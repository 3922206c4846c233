import type { PropsWithChildren } from 'react';
import { View, type ViewStyle } from 'react-native';

// The browser's own animation goes on while the app is busy, and needs no library on the first page.
const style = {
  animationKeyframes: { from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } },
  animationDuration: '900ms',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
} as ViewStyle;

/** Turns its content for as long as it is shown. */
export const Spinning = ({ children }: PropsWithChildren) => <View style={style}>{children}</View>;
