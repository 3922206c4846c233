import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { Text } from '#/platform/text/Text';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { getFigureStyle } from './getFigureStyle';

const AnimatedText = Animated.createAnimatedComponent(Text);

type FloatingLabelViewProps = {
  label: string;
  /** Above the text. Otherwise it stands in the text's place, in the middle of the field. */
  isRaised: boolean;
  isDisabled: boolean;
  testID: string;
};

export const FloatingLabelView = ({ label, isRaised, isDisabled, testID }: FloatingLabelViewProps) => {
  const styles = useStyles();
  const fontSize = isRaised ? styles.raisedSize : styles.restingSize;
  // The text lies lower than the middle by half of what the label takes up above it.
  const translateY = isRaised ? -styles.restingSize : -styles.restingSize / 2;
  const place = useAnimatedStyle(() => ({
    fontSize: withTiming(fontSize),
    transform: [{ translateY: withTiming(translateY) }],
  }));
  return (
    <AnimatedText
      testID={testID}
      aria-hidden
      numberOfLines={1}
      allowFontScaling={false}
      style={[styles.label, isDisabled && styles.disabled, place]}
    >
      {label}
    </AnimatedText>
  );
};

const useStyles = makeStyles(({ theme, fontScale }) => {
  const { colors, typeface } = theme;
  const { figure, lineHeight, raisedLabelSize } = getFigureStyle(theme, fontScale);
  return {
    restingSize: figure.fontSize,
    raisedSize: raisedLabelSize,
    label: {
      ...typeface.subheading.xs,
      // As tall as the text's line, so that it stays in the middle of it at either size.
      lineHeight,
      position: 'absolute',
      bottom: 0,
      start: 0,
      end: 0,
      textAlign: 'center',
      color: colors.text.secondary,
      pointerEvents: 'none',
    },
    disabled: { color: colors.text.disabled },
  };
});
