import type { StyleProp, ViewProps, ViewStyle } from 'react-native';
import { ResizingView } from '#/platform/animation/ResizingView';
import { Settling } from '#/platform/animation/Settling';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { LAYOUT_TRANSITION_DURATION_MS } from './layoutTransitions';

type BannerWidgetWrapperViewProps = ViewProps & {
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
    <Settling {...props} duration={LAYOUT_TRANSITION_DURATION_MS} style={[styles.card, style]}>
      <ResizingView duration={LAYOUT_TRANSITION_DURATION_MS} style={[styles.content, containerStyle]}>
        {children}
      </ResizingView>
    </Settling>
  );
};

const useStyles = makeStyles(({ theme: { colors, elevation, radius, spacing } }) => ({
  card: {
    borderRadius: radius.md,
    backgroundColor: colors.surface.desaturated.primary,
    shadowColor: elevation.brand.subtle,
    shadowOffset: { width: 4, height: 4 },
    shadowOpacity: 0.1,
    shadowRadius: radius.md,
    elevation: 5,
  },
  // It cuts at the card's edge, so a ring of focus around a control at its side is whole.
  content: { gap: spacing[12], padding: spacing[16], overflow: 'hidden' },
}));
