import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { Text } from '#/platform/text/Text';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { getFigureStyle } from './getFigureStyle';

type HintViewProps = { hint: string; isVisible: boolean; style?: StyleProp<ViewStyle> };

/** What to type. It fades in, and is gone with the first character. */
export const HintView = ({ hint, isVisible, style }: HintViewProps) => {
  const styles = useStyles();
  const visibility = useAnimatedStyle(() => ({ opacity: isVisible ? withTiming(1) : 0 }));
  return (
    <Animated.View aria-hidden={!isVisible} style={[styles.area, style, visibility]}>
      <Text numberOfLines={1} allowFontScaling={false} style={styles.hint}>
        {hint}
      </Text>
    </Animated.View>
  );
};

const useStyles = makeStyles(({ theme, fontScale }) => ({
  area: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
  hint: {
    // Without a line height, as inputs are, so that both stand at one height.
    ...getFigureStyle(theme, fontScale).figure,
    textAlign: 'center',
    color: theme.colors.text.disabled,
  },
}));
