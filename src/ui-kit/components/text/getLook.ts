/*
 * Turns a theme, preset, weight, colour and alignment into a style and its font size, and keeps
 * the result for the next text that asks for the same.
 */
import { StyleSheet, type TextStyle } from 'react-native';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import {
  type FontWeightName,
  getFontWeightStyle,
  getTextColor,
  getTypefaceForPreset,
  type TextColorName,
  type TextPreset,
} from './textStyles';

export type TextAlignment = 'left' | 'center' | 'right';

type Look = { fontSize: number; style: TextStyle };

/**
 * Held weakly by the theme object, so the looks of a theme that is no longer used can be
 * collected.
 */
const looksOfThemes = new WeakMap<UIKitTheme, Map<string, Look>>();

/** What a text is drawn with. Made once each: a screen has hundreds of texts and few looks. */
export const getLook = (
  theme: UIKitTheme,
  preset: TextPreset | undefined,
  weight: FontWeightName | undefined,
  color: TextColorName | undefined,
  align: TextAlignment,
): Look => {
  const looks = looksOfThemes.get(theme) ?? new Map<string, Look>();
  looksOfThemes.set(theme, looks);
  // Each argument that shapes the style must be part of the key, or two looks would share one
  // entry. Omitted ones are written out, as in "Body/SM undefined undefined left".
  const key = `${preset} ${weight} ${color} ${align}`;
  const known = looks.get(key);
  if (known) return known;
  const { family, style: typeface } = getTypefaceForPreset(theme.typeface, preset);
  // The weight is spread after the typeface, so that its family and number replace those of the
  // preset.
  const { style } = StyleSheet.create({
    style: {
      ...typeface,
      ...getFontWeightStyle(family, weight),
      color: getTextColor(theme.colors, color),
      textAlign: align,
    },
  });
  const look = { fontSize: typeface.fontSize, style };
  looks.set(key, look);
  return look;
};
