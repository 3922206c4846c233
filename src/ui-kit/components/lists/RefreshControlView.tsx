import type { RefreshControlProps } from 'react-native';
import { RefreshControl } from '#/platform/scrolling/RefreshControl';
import { useKit } from '#/ui-kit/KitProvider';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

/** Pull to refresh in the colours of the theme, for the `refreshControl` of a list. */
export const RefreshControlView = (props: RefreshControlProps) => {
  const { texts } = useKit();
  const { colors } = useUIKitTheme();
  return (
    <RefreshControl
      colors={[colors.icon.primary]}
      tintColor={colors.icon.primary}
      progressBackgroundColor={colors.surface.secondary}
      // On Android the control holds the whole list, which must not be called so at other times.
      accessibilityLabel={props.refreshing ? texts.loading : undefined}
      {...props}
    />
  );
};
