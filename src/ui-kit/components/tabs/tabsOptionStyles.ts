/*
 * Picks the padding, label preset, label colour and state style of one tab option from its size,
 * from whether it is underlined and from whether it is selected. The functions are pure and share
 * no state, so a caller combines their results itself.
 */
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import type { TextColorName, TextPreset } from '../text/textStyles';

export type TabsSize = 'Small' | 'Medium' | 'Large';
export type TabsVariant = 'button' | 'underline';

type TabsOptionSizeConfig = { paddingVertical: number; paddingHorizontal: number; labelPreset: TextPreset };

/** Underlined options have one size only. */
export const getTabsOptionSizeConfig = (
  size: TabsSize,
  isUnderline: boolean,
  { spacing }: UIKitTheme,
): TabsOptionSizeConfig => {
  // The size is ignored here: an underlined "Small" option gets the same padding and label as a
  // "Large" one.
  if (isUnderline) {
    return { paddingVertical: spacing[8], paddingHorizontal: spacing[8], labelPreset: 'Label/SM' };
  }
  return {
    Small: { paddingVertical: spacing[4], paddingHorizontal: spacing[8], labelPreset: 'Label/XXS' },
    Medium: { paddingVertical: spacing[8], paddingHorizontal: spacing[12], labelPreset: 'Label/XS' },
    Large: { paddingVertical: spacing[8], paddingHorizontal: spacing[12], labelPreset: 'Label/SM' },
  }[size] as TabsOptionSizeConfig;
};

export const getTabsOptionLabelColor = (isUnderline: boolean, isSelected: boolean): TextColorName => {
  if (isUnderline) return isSelected ? 'default' : 'secondary';
  return isSelected ? 'inverse' : 'default';
};

export const getTabsOptionStateStyle = <Style>(
  styles: { active: Style; inactive: Style },
  isUnderline: boolean,
  isSelected: boolean,
): Style | undefined => {
  // Neither style applies to an underlined option, so of these functions only the label colour
  // tells its selection.
  if (isUnderline) return undefined;
  return isSelected ? styles.active : styles.inactive;
};
