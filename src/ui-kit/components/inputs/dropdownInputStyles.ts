/*
 * Turns a dropdown's size and flags into the values its look is made of: a lookup gives paddings,
 * gap, text presets and icon size, and a function picks the colour of the value's text. Neither
 * keeps state.
 */
import { spacing } from '#/ui-kit/tokens/layout';
import type { TextColorName, TextPreset } from '../text/textStyles';

export type DropdownSize = 'Medium' | 'Large';

type DropdownSizeConfig = {
  paddingVertical: number;
  paddingHorizontal: number;
  gap: number;
  valuePreset: TextPreset;
  errorPreset: TextPreset;
  iconSize: number;
};

const SIZES: Record<DropdownSize, DropdownSizeConfig> = {
  Medium: {
    paddingVertical: spacing[12],
    paddingHorizontal: spacing[12],
    gap: spacing[12],
    valuePreset: 'Label/SM',
    errorPreset: 'Label/XS',
    iconSize: 16,
  },
  Large: {
    paddingVertical: spacing[16],
    paddingHorizontal: spacing[12],
    gap: spacing[12],
    valuePreset: 'Label/MD',
    errorPreset: 'Label/SM',
    iconSize: 20,
  },
};

export const getDropdownInputViewSizeConfig = (size: DropdownSize): DropdownSizeConfig => SIZES[size];

type ValueFlags = { disabled: boolean; focused: boolean; isPlaceholder: boolean };

/**
 * Disabled wins over the other flags. A placeholder in a focused field gets 'default', since focus
 * alone is enough to fail the second test.
 */
export const getValueTextColor = ({ disabled, focused, isPlaceholder }: ValueFlags): TextColorName => {
  if (disabled) return 'disabled';
  return isPlaceholder && !focused ? 'placeholder' : 'default';
};
