import type { PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { FadeIn, FadeOut, LayoutAnimationConfig } from 'react-native-reanimated';

export type FadingProps = PropsWithChildren<{
  name: string;
  duration?: number;
  /** Without it the content fills its parent. */
  style?: StyleProp<ViewStyle>;
}>;

const fill = { flex: 1 };

/** Fades from one content to the next whenever `name` changes. The first one is there at once. */
export const Fading = ({ name, duration = 300, style = fill, children }: FadingProps) => (
  <LayoutAnimationConfig skipEntering>
    <Animated.View
      key={name}
      entering={FadeIn.duration(duration)}
      exiting={FadeOut.duration(duration)}
      style={style}
    >
      {children}
    </Animated.View>
  </LayoutAnimationConfig>
);
