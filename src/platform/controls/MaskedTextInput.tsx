import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import type { TextInputChangeEvent, TextInputInstance, TextInputProps } from 'react-native';
import { TextInput } from './TextInput';
import { applyMask } from './textMask';

/** What the owner of an input can do with it. Only a masked one keeps a text of its own that can be set. */
export type TextInputHandle = Pick<TextInputInstance, 'focus' | 'blur' | 'isFocused'> & {
  setText?: (text: string) => void;
};

type MaskedTextInputProps = Omit<TextInputProps, 'onChange' | 'onChangeText'> & {
  /** Each "0" stands for one digit, and everything else for itself. */
  mask: string;
  /** `typed` is the text as typed or pasted, before it was fitted into the mask. */
  onChangeText: (text: string, extracted: string, typed: string) => void;
  ref?: Ref<TextInputHandle>;
};

/** A text input that puts digits into groups. Without a `value` it keeps its text by itself. */
export const MaskedTextInput = ({
  mask,
  value,
  defaultValue = '',
  onChangeText,
  ref,
  ...props
}: MaskedTextInputProps) => {
  const input = useRef<TextInputInstance>(null);
  const [edit, setEdit] = useState<{ text: string; caret?: number }>({ text: defaultValue });

  useLayoutEffect(() => {
    if (edit.caret !== undefined) input.current?.setSelection(edit.caret, edit.caret);
  }, [edit]);

  useImperativeHandle(
    ref,
    () => Object.assign(input.current!, { setText: (text: string) => setEdit({ text }) }),
    [],
  );

  const handleChange = ({ nativeEvent }: TextInputChangeEvent) => {
    const typed = nativeEvent.text;
    const { text, extracted, caret } = applyMask(mask, typed, nativeEvent.selection?.end);
    setEdit({ text, caret: text === typed ? undefined : caret });
    onChangeText(text, extracted, typed);
  };

  return (
    <TextInput
      {...props}
      ref={input}
      value={applyMask(mask, value ?? edit.text).text}
      onChange={handleChange}
    />
  );
};
