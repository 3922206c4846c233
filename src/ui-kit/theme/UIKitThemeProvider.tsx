/*
 * Hands a theme to the components below it through `UIKitThemeContext`. A nested provider wins for
 * its own children.
 */
import type { ReactNode } from 'react';
import type { UIKitTheme } from './UIKitTheme';
import { UIKitThemeContext } from './useUIKitTheme';

interface UIKitThemeProviderProps {
  theme: UIKitTheme;
  children?: ReactNode;
}

export function UIKitThemeProvider({ theme, children }: UIKitThemeProviderProps) {
  return <UIKitThemeContext value={theme}>{children}</UIKitThemeContext>;
}
