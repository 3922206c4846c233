import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';

export type InputState = 'Default' | 'Focused' | 'Error' | 'Disabled';

/** What the owner of a field says about it. */
export type InputFlags = { errorText?: string; isFocused?: boolean; isDisabled?: boolean };

export const getFirstInputState = ({ errorText, isDisabled }: InputFlags): InputState => {
  if (isDisabled) return 'Disabled';
  return errorText ? 'Error' : 'Default';
};

/** The latest change counts, so the state depends on the one before. */
export const getNextInputState = (state: InputState, before: InputFlags, now: InputFlags): InputState => {
  const { errorText, isFocused, isDisabled } = now;
  if (isDisabled !== before.isDisabled && (isDisabled || !errorText))
    return isDisabled ? 'Disabled' : 'Default';
  if (errorText === before.errorText && isFocused === before.isFocused) return state;
  if (errorText) return 'Error';
  return isFocused ? 'Focused' : 'Default';
};

/** The border of a field, also for others that want the same box. */
export const getInputStyle = (state: InputState, { colors }: LegacyTheme): { borderColor?: string } => {
  const { forms, text } = colors.product;
  const borderColors: Record<InputState, string> = {
    Default: forms.border.default,
    Focused: forms.border.focused,
    Error: forms.border.error,
    Disabled: text.subdued,
  };
  return { borderColor: borderColors[state] };
};
