import type { ComponentProps } from 'react';
import { TextInput as RNTextInput, StyleSheet } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { mirrorTextAlign } from '#/platform/text/mirrorTextAlign';

/** Phones mirror the alignment of texts in a right-to-left layout, but not that of inputs. */
const MirroredTextInput = ({ style, ...props }: ComponentProps<typeof RNTextInput>) => {
  const { textAlign, ...rest } = StyleSheet.flatten(style) ?? {};
  return <RNTextInput {...props} style={{ ...rest, textAlign: mirrorTextAlign(textAlign) }} />;
};

export const TextInput = isRTL ? MirroredTextInput : RNTextInput;
