import type { InputContainerState } from './inputStyles';

type FieldFlags = { isDisabled?: boolean; hasError?: boolean; isFocused?: boolean; errorText?: string };

/** The look of a field's box. A message in red never stands under a box that looks right. */
export const useInputContainerState = ({
  isDisabled,
  hasError,
  isFocused,
  errorText,
}: FieldFlags): InputContainerState => {
  if (isDisabled) return 'disabled';
  if (hasError || errorText) return 'error';
  return isFocused ? 'focused' : 'default';
};
