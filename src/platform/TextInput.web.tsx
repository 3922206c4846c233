import { TextInput as RNTextInput, StyleSheet, type TextInputProps, type TextStyle } from 'react-native';
import { getTextScale, toBrowserTextStyle } from './browserTextStyle';

// The field around an input shows the focus.
const styles = StyleSheet.create({ input: { outlineWidth: 0 } });

/** The platform's text input, as phones draw it. */
export const TextInput = ({
  style,
  cursorColor,
  selectionColor,
  ...props
}: TextInputProps & { ref?: never }) => {
  const caretColor = cursorColor ?? selectionColor;
  return (
    <RNTextInput
      {...props}
      style={[
        styles.input,
        caretColor ? ({ caretColor } as TextStyle) : undefined,
        toBrowserTextStyle(style, getTextScale(props)),
      ]}
    />
  );
};
