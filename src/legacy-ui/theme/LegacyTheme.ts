/*
 * Assembles the theme object of the older screens from the colour sets, the typefaces, the layout
 * tokens and the screen size.
 */
import { Dimensions } from 'react-native';
import { radius, stroke } from '#/ui-kit/tokens/layout';
import { typeface as typefaces } from '#/ui-kit/tokens/typography';
import { baseTheme, type LegacyColorSet, legacyDarkTheme, legacyLightTheme } from './legacyColors';
import { typeface } from './legacyTypeface';

/**
 * Filled by the first `createTheme` call and reused by later ones, so light and dark themes carry
 * the same numbers.
 */
let screenSize: { SCREEN_HEIGHT: number; SCREEN_WIDTH: number } | undefined;

/** The size of the whole screen, read once. */
const getDimensions = () => {
  if (!screenSize) {
    const { height, width } = Dimensions.get('screen');
    screenSize = { SCREEN_HEIGHT: height, SCREEN_WIDTH: width };
  }
  return screenSize;
};

export type LegacyTheme = {
  dark: boolean;
  colors: LegacyColorSet & { common: typeof baseTheme };
  /** The dark colours, whatever the appearance. */
  darkColors: LegacyColorSet;
  /** The colours of the other appearance. */
  colorsInvert: LegacyColorSet;
  /**
   * The older short names, such as `label.l`; `typefaces` below is the kit's own set under its own
   * names.
   */
  typeface: typeof typeface;
  typefaces: typeof typefaces;
  SCREEN_HEIGHT: number;
  SCREEN_WIDTH: number;
  radius: typeof radius;
  stroke: typeof stroke;
};

/**
 * Copies just the top level of the colour set to add `common`; nested groups remain shared with
 * `legacyDarkTheme` or `legacyLightTheme`, so they must not be changed in place.
 */
export const createTheme = (dark = false): LegacyTheme => ({
  dark,
  colors: { ...(dark ? legacyDarkTheme : legacyLightTheme), common: baseTheme },
  darkColors: legacyDarkTheme,
  colorsInvert: dark ? legacyLightTheme : legacyDarkTheme,
  typeface,
  typefaces,
  ...getDimensions(),
  radius,
  stroke,
});
