/*
 * Shares the current theme through a React context, with `lightTheme` where no provider stands
 * above.
 */
import { createContext, useContext } from 'react';
import { lightTheme, type UIKitTheme } from './UIKitTheme';

export const UIKitThemeContext = createContext<UIKitTheme>(lightTheme);

export function useUIKitTheme(): UIKitTheme {
  return useContext(UIKitThemeContext);
}
