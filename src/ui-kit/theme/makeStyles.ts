import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';
import type { UIKitTheme } from './UIKitTheme';
import { type GlobalStyles, useCreateGlobalStyles } from './useCreateGlobalStyles';
import { useUIKitTheme } from './useUIKitTheme';

export interface StyleFactoryInput extends GlobalStyles {
  theme: UIKitTheme;
}

type Style = ViewStyle | TextStyle | ImageStyle;

/** Any value will do. Styles are named so that editors complete their properties. */
type StyleEntry = Style | ((...values: never[]) => Style) | object | string | number | boolean | undefined;

/** Call it once beside the component, not while rendering. The factory runs at every render, so keep it light. */
export function makeStyles<const Styles extends Record<string, StyleEntry>>(
  createStyles: (input: StyleFactoryInput) => Styles,
): () => Styles {
  // biome-ignore lint/correctness/noComponentHookFactories: called at module level, so each hook is made once
  return function useStyles() {
    const theme = useUIKitTheme();
    const { fontScale, safePaddings } = useCreateGlobalStyles();
    return createStyles({ theme, safePaddings, fontScale });
  };
}
