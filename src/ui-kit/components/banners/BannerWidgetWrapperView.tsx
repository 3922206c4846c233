import type { ComponentProps, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { ResizingView } from '#/platform/animation/ResizingView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import {
  LAYOUT_FADE_IN,
  LAYOUT_FADE_OUT,
  LAYOUT_TRANSITION,
  LAYOUT_TRANSITION_DURATION_MS,
} from './layoutTransitions';

type BannerWidgetWrapperViewProps = Omit<ComponentProps<typeof Animated.View>, 'children'> & {
  children?: ReactNode;
  /** Of the column that holds the children. */
  containerStyle?: StyleProp<ViewStyle>;
};

/** The raised card of a widget, which fades in and out and moves when its content changes. */
export const BannerWidgetWrapperView = ({
  children,
  style,
  containerStyle,
  ...props
}: BannerWidgetWrapperViewProps) => {
  const styles = useStyles();
  return (
    <Animated.View
      entering={LAYOUT_FADE_IN}
      exiting={LAYOUT_FADE_OUT}
      layout={LAYOUT_TRANSITION}
      style={[styles.card, style]}
      {...props}
    >
      <ResizingView duration={LAYOUT_TRANSITION_DURATION_MS} style={[styles.content, containerStyle]}>
        {children}
      </ResizingView>
    </Animated.View>
  );
};

const useStyles = makeStyles(({ theme: { colors, elevation, radius, spacing } }) => ({
  card: {
    padding: spacing[16],
    borderRadius: radius.md,
    backgroundColor: colors.surface.desaturated.primary,
    shadowColor: elevation.brand.subtle,
    shadowOffset: { width: 4, height: 4 },
    shadowOpacity: 0.1,
    shadowRadius: radius.md,
    elevation: 5,
  },
  content: { gap: spacing[12], overflow: 'hidden' },
}));
