/*
 * Assembles both themes from the design tokens. Colours, opacity and elevation differ between
 * them, while typeface, radius, stroke and spacing are the same objects in both.
 */
import { darkElevation, lightElevation } from '#/ui-kit/tokens/elevation';
import { radius, spacing, stroke } from '#/ui-kit/tokens/layout';
import { darkOpacity, lightOpacity } from '#/ui-kit/tokens/opacity';
import { darkPalette, lightPalette } from '#/ui-kit/tokens/palettes';
import { typeface } from '#/ui-kit/tokens/typography';

/**
 * Read-only at every depth, where `Readonly` would cover the top level alone. A primitive such as
 * `boolean` comes through unchanged.
 */
type Constant<Tokens> = { readonly [Name in keyof Tokens]: Constant<Tokens[Name]> };

export type UIKitTheme = Constant<{
  dark: boolean;
  /**
   * The light tokens set the type, so a name that the dark ones lack fails to compile in
   * `darkTheme`.
   */
  colors: typeof lightPalette;
  opacity: typeof lightOpacity;
  elevation: typeof lightElevation;
  typeface: typeof typeface;
  radius: typeof radius;
  stroke: typeof stroke;
  spacing: typeof spacing;
}>;

export const darkTheme: UIKitTheme = {
  dark: true,
  colors: darkPalette,
  opacity: darkOpacity,
  elevation: darkElevation,
  typeface,
  radius,
  stroke,
  spacing,
};

export const lightTheme: UIKitTheme = {
  dark: false,
  colors: lightPalette,
  opacity: lightOpacity,
  elevation: lightElevation,
  typeface,
  radius,
  stroke,
  spacing,
};
