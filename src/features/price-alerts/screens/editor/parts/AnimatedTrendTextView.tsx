/*
 * Draws a text whose colour follows its status by moving one shared number between -1 and 1 and
 * mixing the colour from it. A change of status starts a timed run to the new number, and the
 * animated style follows it without React rendering each step.
 */
import { useEffect } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import Animated, {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import type { ProfitLossState } from '#/features/trading/logic/getProfitLossState';
import { Text } from '#/platform/text/Text';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type AnimatedTrendTextViewProps = { text: string; status: ProfitLossState; style?: StyleProp<TextStyle> };

const AnimatedText = Animated.createAnimatedComponent(Text);

const DURATION_MS = 300;
/**
 * A status missing here falls back to 0, the neutral colour.
 */
const POSITIONS: Partial<Record<ProfitLossState, number>> = { negative: -1, positive: 1 };

/** A signed figure whose colour glides with its sign. */
export const AnimatedTrendTextView = ({ text, status, style }: AnimatedTrendTextViewProps) => {
  const styles = useStyles();
  const target = POSITIONS[status] ?? 0;
  // Starts neutral whatever the status, so a figure that first appears as positive glides from the
  // secondary colour to its own.
  const position = useSharedValue(0);
  useEffect(() => position.set(withTiming(target, { duration: DURATION_MS })), [position, target]);
  const { colors } = styles;
  // The stops pair by position with the three theme colours, so their order must match: negative,
  // neutral, positive. Going from -1 to 1 passes through 0, hence through the neutral colour.
  const color = useAnimatedStyle(() => ({ color: interpolateColor(position.get(), [-1, 0, 1], colors) }));
  return (
    <AnimatedText testID={`animated-trend-text-${status}`} style={[styles.text, style, color]}>
      {text}
    </AnimatedText>
  );
};

/**
 * The fixed left-to-right direction keeps the sign in front of the digits in a right-to-left
 * language.
 */
const useStyles = makeStyles(({ theme: { colors, typeface } }) => ({
  colors: [colors.trend.negative.default, colors.text.secondary, colors.trend.positive.default],
  text: {
    ...typeface.subheading.xs,
    fontVariant: ['tabular-nums'],
    writingDirection: 'ltr',
    textAlign: 'center',
  },
}));
