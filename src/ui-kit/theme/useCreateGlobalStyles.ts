import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getFontScale } from '#/platform/text/fontScale';

const EXTRA_PADDING = 8;

export interface GlobalStyles {
  /** The text size that the user chose in the system's settings: 1 by default, larger for larger text. */
  fontScale: number;
  safePaddings: { paddingTop: number; paddingBottom: number; extraPadding: number };
}

export function useCreateGlobalStyles(): GlobalStyles {
  const insets = useSafeAreaInsets();
  return {
    fontScale: getFontScale(),
    safePaddings: {
      paddingTop: insets.top,
      paddingBottom: insets.bottom + EXTRA_PADDING,
      extraPadding: EXTRA_PADDING,
    },
  };
}
