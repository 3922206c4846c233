/*
 * Describes one choice of an action sheet, and translates the legacy button types and sizes into
 * those of the newer kit. Both translations accept a missing value and have a fallback.
 */
import type { LegacyButtonSize } from '#/legacy-ui/theme/buttonMeasures';
import type { ButtonSize, ButtonVariant } from '#/ui-kit/components/buttons/buttonStyles';
import type { LegacyButtonType } from '../buttons/baseButtonStyles';

export type ActionSheetOption = {
  id?: number | string;
  title?: string;
  buttonType?: LegacyButtonType;
  buttonSize?: LegacyButtonSize;
  onPress?: () => void;
  disabled?: boolean;
  loading?: boolean;
  /** The sheet stays open when this is chosen. */
  shouldSkipClose?: boolean;
  /** Only in the older drawing. */
  textColor?: string;
  testID?: string;
};

/**
 * Several legacy types share a variant, so this cannot be turned back. `Primary` and a missing
 * type both end in `default`.
 */
export const mapButtonTypeToVariant = (type?: LegacyButtonType): ButtonVariant => {
  switch (type) {
    case 'Destructive':
      return 'negative';
    case 'Success':
      return 'positive';
    case 'Secondary':
    case 'SecondaryOnBlue':
    case 'Selected':
      return 'neutral';
    case 'Outline':
    case 'Link':
    case 'LinkOnBlue':
      return 'outline';
    default:
      return 'default';
  }
};

/**
 * Only `Medium` and `Small` have a counterpart of their own; `Large`, a missing size and the rest
 * become `lg`.
 */
export const mapButtonSizeToSize = (size?: LegacyButtonSize): ButtonSize => {
  if (size === 'Medium') return 'md';
  return size === 'Small' ? 'sm' : 'lg';
};
