import type { PropsWithChildren } from 'react';
import Animated, { FadeIn, FadeOut, LayoutAnimationConfig } from 'react-native-reanimated';

const fill = { flex: 1 };

/** Fades from one content to the next whenever `name` changes. The first one is there at once. */
export const Fading = ({ name, children }: PropsWithChildren<{ name: string }>) => (
  <LayoutAnimationConfig skipEntering>
    <Animated.View key={name} entering={FadeIn} exiting={FadeOut} style={fill}>
      {children}
    </Animated.View>
  </LayoutAnimationConfig>
);
