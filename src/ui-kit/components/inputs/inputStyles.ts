/*
 * Maps an input's size and a validation rule's state to presets, heights, icons and colours. The
 * records are keyed by the whole union of states, so a new state does not compile until it has an
 * icon and a text colour.
 */
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import type { IconName } from '../icons/iconList';
import type { TextColorName, TextPreset } from '../text/textStyles';

/** "LG" is a taller line, "XL" a box of several lines. */
export type InputSize = 'LG' | 'XL';

export type InputContainerState = 'default' | 'focused' | 'error' | 'disabled';

/**
 * Only 'LG' gets 'Label/SM'; 'XL' shares 'Label/XS' with a missing size.
 */
export const getInputFieldMessageTextPreset = (size?: InputSize): TextPreset =>
  size === 'LG' ? 'Label/SM' : 'Label/XS';

export const getSuggestionItemMinHeight = ({ spacing }: UIKitTheme, size?: InputSize): number => {
  if (size === 'XL') return spacing[80];
  return size === 'LG' ? spacing[56] : spacing[48];
};

/** Whether a rule is met, plainly broken, or still to be met. */
export type ValidationState = 'valid' | 'invalid' | 'unmet';

export type ValidationRule = { key: string; label: string; validationState: ValidationState };

const VALIDATION_ICONS: Record<ValidationState, IconName> = {
  valid: 'CheckCircle',
  invalid: 'CrossCircle',
  unmet: 'MinusCircle',
};

const VALIDATION_TEXT_COLORS: Record<ValidationState, TextColorName> = {
  valid: 'disabled',
  invalid: 'error',
  unmet: 'secondary',
};

export const getValidationIcon = (state: ValidationState): IconName => VALIDATION_ICONS[state];

export const getValidationTextColor = (state: ValidationState): TextColorName =>
  VALIDATION_TEXT_COLORS[state];

/**
 * Gives a colour out of the theme, where the text gets a colour's name. The last branch takes
 * whatever is neither valid nor invalid, so a new state would silently get the secondary colour.
 */
export const getValidationIconColor = ({ colors: { icon } }: UIKitTheme, state: ValidationState): string => {
  if (state === 'valid') return icon.positive.default;
  return state === 'invalid' ? icon.negative.default : icon.secondary;
};
