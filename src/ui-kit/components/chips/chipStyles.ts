/*
 * Maps a chip's size to its text style and its preset to theme colours and a border. Both
 * functions are pure lookups, so a change of theme needs no more than another call.
 */
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import type { FontWeightName, TextPreset } from '../text/textStyles';

export type ChipSize = 'Small' | 'Medium';
export type ChipPreset = 'outlined' | 'active' | 'negative';

/**
 * A missing size counts as 'Medium', so callers may pass their optional `size` straight on.
 */
export const getChipViewLabelConfig = (
  size: ChipSize = 'Medium',
): { labelPreset: TextPreset; textWeight: FontWeightName } =>
  size === 'Small'
    ? { labelPreset: 'Label/XS', textWeight: 'semiBold' }
    : { labelPreset: 'Label/SM', textWeight: 'regular' };

type ChipPresetConfig = {
  borderWidth: number;
  borderColor?: string;
  iconColor: string;
  labelColor: string;
  backgroundColor?: string;
};

export const getChipViewPresetConfig = (
  { colors, stroke }: UIKitTheme,
  preset: ChipPreset,
): ChipPresetConfig => {
  const { icon, surface, text } = colors;
  // There is no default case: with strict checks, a preset added to the type without a case here
  // fails to compile. 'outlined' sets no background, so whatever lies behind the chip shows
  // through.
  switch (preset) {
    case 'outlined':
      return {
        borderWidth: stroke.xs,
        borderColor: colors.stroke.secondary,
        iconColor: icon.primary,
        labelColor: text.primary,
      };
    case 'active':
      return {
        borderWidth: stroke.none,
        iconColor: icon.positive.boldest,
        labelColor: text.positive.boldest,
        backgroundColor: surface.accent.green.subtler,
      };
    case 'negative':
      return {
        borderWidth: stroke.none,
        iconColor: icon.negative.boldest,
        labelColor: text.negative.boldest,
        backgroundColor: surface.accent.red.subtler,
      };
  }
};
