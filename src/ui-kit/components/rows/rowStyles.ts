/*
 * Maps a row size to its icon size and text presets, and a validation variant to the name of a
 * text colour.
 */
import type { TextColorName, TextPreset } from '../text/textStyles';

export type RowSize = 'md' | 'lg' | 'xl';

type RowMeasures = { iconSize: number; labelPreset: TextPreset; subLabelPreset: TextPreset };

const ROWS: Record<RowSize, RowMeasures> = {
  md: { iconSize: 16, labelPreset: 'Label/SM', subLabelPreset: 'Label/XS' },
  lg: { iconSize: 24, labelPreset: 'Label/SM', subLabelPreset: 'Label/XS' },
  xl: { iconSize: 24, labelPreset: 'Label/SM', subLabelPreset: 'Body/XS' },
};

/**
 * Hands out the shared entry of ROWS, not a copy, so callers must not change it.
 */
export const getInfoRowViewSizeConfig = (size: RowSize): RowMeasures => ROWS[size];

export type ValidationVariant = 'default' | 'error' | 'success';

/**
 * 'error' and 'success' are colour names themselves; 'default' and undefined both give
 * 'secondary'.
 */
export const getTextColorForVariant = (variant?: ValidationVariant): TextColorName =>
  variant === 'error' || variant === 'success' ? variant : 'secondary';
