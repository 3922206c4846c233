/*
 * Maps a banner's type to its background, stripe and icon colours, taken from the theme that is
 * passed in. `BannerStyles` is also the shape in which callers supply colours of their own.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

export type BannerType = 'info' | 'warning' | 'error';

export type BannerStyles = {
  container: StyleProp<ViewStyle>;
  /** The stripe at the banner's start. */
  stroke: StyleProp<ViewStyle>;
  /** Of the icon. */
  tint: { color: string };
  content?: StyleProp<ViewStyle>;
  texts?: StyleProp<ViewStyle>;
};

export const getBannerViewTypeStyles = (
  { colors: { icon, surface } }: UIKitTheme,
  type: BannerType,
): BannerStyles => {
  const look = (backgroundColor: string, stripe: string, color: string): BannerStyles => ({
    container: { backgroundColor },
    stroke: { backgroundColor: stripe },
    tint: { color },
  });
  const { amber, blue, red } = surface.accent;
  // There is no default branch, so a new `BannerType` needs its own case here.
  switch (type) {
    case 'info':
      return look(surface.primary, blue.bold, icon.information.bold);
    case 'warning':
      return look(amber.subtler, amber.bold, icon.warning.bold);
    case 'error':
      return look(red.subtler, red.bold, icon.negative.bold);
  }
};
