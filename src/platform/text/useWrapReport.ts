import type { TextProps } from 'react-native';

/** Properties for a text. With them it calls `onWrap` when it takes more than one line. */
export const useWrapReport = (onWrap: (() => void) | undefined): Pick<TextProps, 'onTextLayout'> => ({
  onTextLayout:
    onWrap &&
    (({ nativeEvent: { lines } }) => {
      if (lines.length > 1) onWrap();
    }),
});
