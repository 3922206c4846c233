import type { StyleProp, TextStyle } from 'react-native';
import { ErrorMessageView } from '../checkboxes/ErrorMessageView';
import { TextView } from '../text/TextView';
import { getInputFieldMessageTextPreset, type InputSize } from './inputStyles';

type InputMessageViewProps = {
  testID?: string;
  textStyle?: StyleProp<TextStyle>;
  helperText?: string;
  errorText?: string;
  size?: InputSize;
};

/** The line under a field: what is wrong with it, or else what helps to fill it in. */
export const InputMessageView = ({
  testID,
  textStyle,
  helperText,
  errorText,
  size,
}: InputMessageViewProps) => {
  const preset = getInputFieldMessageTextPreset(size);
  const messageId = testID && `${testID}.message`;
  if (errorText) return <ErrorMessageView message={errorText} errorTextPreset={preset} testID={messageId} />;
  return (
    <TextView testID={messageId} preset={preset} color="secondary" style={textStyle}>
      {helperText}
    </TextView>
  );
};
