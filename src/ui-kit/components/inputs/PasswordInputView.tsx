import { useState } from 'react';
import { TextInputView, type TextInputViewProps } from './TextInputView';

type PasswordInputViewProps = TextInputViewProps & {
  /** What screen readers call the eye. */
  toggleLabels?: { show: string; hide: string };
};

/** A field whose text stays hidden until the user asks to see it. */
export const PasswordInputView = ({ toggleLabels, ...props }: PasswordInputViewProps) => {
  const [isShown, setIsShown] = useState(false);
  return (
    <TextInputView
      autoCapitalize="none"
      {...props}
      secureTextEntry={!isShown}
      autoCorrect={false}
      endIcon={isShown ? 'Eye' : 'EyeOff'}
      endIconAccessibilityLabel={isShown ? toggleLabels?.hide : toggleLabels?.show}
      onEndIconPress={() => setIsShown(!isShown)}
    />
  );
};
