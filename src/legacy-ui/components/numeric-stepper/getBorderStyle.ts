import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

type BorderState = 'default' | 'focused' | 'error';

/** The border is always there, so that nothing moves when it shows. */
export const getBorderStyle = ({ colors, stroke }: UIKitTheme, state: BorderState) => ({
  borderWidth: stroke.xs,
  borderColor: {
    default: 'transparent',
    focused: colors.stroke.focused,
    error: colors.stroke.error,
  }[state],
});
