import type { ViewProps } from 'react-native';
import Animated, { type AnimatedProps, FadeInDown, FadeOutDown } from 'react-native-reanimated';
import { TextView, type TextViewProps } from './TextView';

type AnimatableTextViewProps = TextViewProps & Pick<AnimatedProps<ViewProps>, 'entering' | 'exiting'>;

const DURATION_MS = 220;

// "FadeInDown" comes from below, so the text moves up into its place.
const ENTERING = FadeInDown.duration(DURATION_MS);
const EXITING = FadeOutDown.duration(DURATION_MS);

/** A text that leaves when another one takes its place. */
export const AnimatableTextView = ({
  entering = ENTERING,
  exiting = EXITING,
  ...props
}: AnimatableTextViewProps) => (
  <Animated.View key={String(props.children)} entering={entering} exiting={exiting}>
    <TextView {...props} />
  </Animated.View>
);
