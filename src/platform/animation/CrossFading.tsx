import type { PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

export type CrossFadingProps = PropsWithChildren<{ isShown: boolean }>;

/** One of several layers that fill the same place. Screen readers find only the one that is shown. */
export const CrossFading = ({ isShown, children }: CrossFadingProps) => (
  <Animated.View
    aria-hidden={!isShown}
    style={[
      StyleSheet.absoluteFill,
      { opacity: isShown ? 1 : 0, transitionProperty: 'opacity', transitionDuration: '400ms' },
    ]}
  >
    {children}
  </Animated.View>
);
