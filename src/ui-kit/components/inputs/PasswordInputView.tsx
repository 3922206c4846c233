import { useState } from 'react';
import { TextInputView, type TextInputViewProps } from './TextInputView';

/** A field whose text stays hidden until the user asks to see it. */
export const PasswordInputView = (props: TextInputViewProps) => {
  const [isShown, setIsShown] = useState(false);
  return (
    <TextInputView
      autoCapitalize="none"
      {...props}
      secureTextEntry={!isShown}
      autoCorrect={false}
      endIcon={isShown ? 'Eye' : 'EyeOff'}
      onEndIconPress={() => setIsShown(!isShown)}
    />
  );
};
