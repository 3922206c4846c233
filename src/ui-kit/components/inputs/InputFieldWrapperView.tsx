import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewProps } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { InputContainerView, type InputContainerViewProps } from './InputContainerView';
import { InputLabelView } from './InputLabelView';
import { InputMessageView } from './InputMessageView';
import type { InputSize } from './inputStyles';
import { useInputContainerState } from './useInputContainerState';

/** What the owner of any field may say about its frame. */
export type InputFrameProps = ViewProps & {
  label?: string;
  helperText?: string;
  /** Takes the place of the helper text. */
  errorText?: string;
  hasError?: boolean;
  labelStyle?: StyleProp<TextStyle>;
  helperTextStyle?: StyleProp<TextStyle>;
  onInfoPress?: () => void;
  /** Takes the place of both lines under the box. */
  helperContent?: ReactNode;
};

type InputFieldWrapperViewProps = InputFrameProps & {
  isFocused?: boolean;
  isDisabled?: boolean;
  size?: InputSize;
  inputContainerProps?: Omit<InputContainerViewProps, 'state'>;
};

/** The frame of every field: a label, a box that shows the state, and a line of help or what is wrong. */
export const InputFieldWrapperView = ({
  isFocused,
  isDisabled,
  hasError,
  label,
  helperText,
  errorText,
  size,
  style,
  inputContainerProps,
  labelStyle,
  helperTextStyle,
  children,
  testID,
  onInfoPress,
  helperContent,
  ...props
}: InputFieldWrapperViewProps) => {
  const styles = useStyles();
  const state = useInputContainerState({ isDisabled, hasError, isFocused, errorText });
  return (
    <View {...props} testID={testID} style={[styles.column, style]}>
      <InputLabelView
        label={label}
        labelStyle={labelStyle}
        isDisabled={isDisabled}
        onInfoPress={onInfoPress}
        testID={testID}
      />
      <InputContainerView {...inputContainerProps} state={state} testID={testID}>
        {children}
      </InputContainerView>
      {helperContent}
      {!helperContent && (errorText || helperText) ? (
        <InputMessageView
          helperText={helperText}
          errorText={errorText}
          size={size}
          textStyle={helperTextStyle}
          testID={testID}
        />
      ) : null}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({ column: { gap: spacing[8] } }));
