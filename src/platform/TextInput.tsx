import type { ComponentProps } from 'react';
import { TextInput as RNTextInput, StyleSheet, type TextStyle } from 'react-native';
import { isRTL } from './layoutDirection';

const MIRRORED: Partial<Record<string, TextStyle['textAlign']>> = { left: 'right', right: 'left' };

/** Phones mirror the alignment of texts in a right-to-left layout, but not that of inputs. */
const MirroredTextInput = ({ style, ...props }: ComponentProps<typeof RNTextInput>) => {
  const { textAlign, ...rest } = StyleSheet.flatten(style) ?? {};
  return (
    <RNTextInput {...props} style={{ ...rest, textAlign: (textAlign && MIRRORED[textAlign]) || textAlign }} />
  );
};

export const TextInput = isRTL ? MirroredTextInput : RNTextInput;
