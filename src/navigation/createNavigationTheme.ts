/*
 * Turns the app's theme into one for React Navigation, keeping the preset's colours except for the
 * background.
 */
import { DarkTheme, DefaultTheme, type Theme } from '@react-navigation/native';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

export const createNavigationTheme = (theme: UIKitTheme): Theme => {
  const preset = theme.dark ? DarkTheme : DefaultTheme;
  return { ...preset, colors: { ...preset.colors, background: theme.colors.surface.primary } };
};
