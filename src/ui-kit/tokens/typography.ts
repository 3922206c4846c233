/*
 * Defines the app's text styles: font face, size, line height and writing direction in one object
 * for each use. typeStyle turns keys of the `size` and `lineHeight` tables into numbers, textSizes
 * repeats that for a run of sizes, and `typeface` collects the results. All of this is computed
 * once, when the module loads, so the direction is the one that held at that moment.
 */
import { isRTL } from '#/platform/language/layoutDirection';

const size = {
  xxxs: 8,
  xxs: 10,
  xs: 12,
  sm: 14,
  md: 16,
  lg: 20,
  xl: 24,
  xxl: 32,
  '3xl': 36,
  '4xl': 40,
  '5xl': 48,
  '6xl': 56,
  '7xl': 64,
  '8xl': 80,
  '9xl': 96,
};

/** In percent of the font size. The smallest key gives the tallest line. */
const lineHeight = { xs: 180, sm: 150, md: 150, lg: 120 };

/** The names under which the font faces are registered. */
export const family = {
  emphasis: {
    light: 'PlusJakartaSans-Light',
    regular: 'PlusJakartaSans-Regular',
    medium: 'PlusJakartaSans-Medium',
    semiBold: 'PlusJakartaSans-SemiBold',
    bold: 'PlusJakartaSans-Bold',
    extraBold: 'PlusJakartaSans-ExtraBold',
  },
  body: { regular: 'Roboto-Regular' },
};

/**
 * `as const` keeps the literal numbers as types, so a style property that accepts only certain
 * weights takes them.
 */
export const weight = {
  light: 300,
  regular: 400,
  medium: 500,
  semiBold: 600,
  bold: 700,
  extraBold: 900,
} as const;

/**
 * There is no weight here, because each face in `family` already names its own.
 */
export interface TypeStyle {
  fontFamily: string;
  fontSize: number;
  lineHeight: number;
  writingDirection: 'ltr' | 'rtl';
}

function typeStyle(
  fontFamily: string,
  sizeKey: keyof typeof size,
  lineHeightKey: keyof typeof lineHeight,
): TypeStyle {
  // The percentage becomes an absolute height: 'lg' with 'lg' gives 20 * 1.2 = 24. Results are not
  // rounded, so 'xs' with 'xs' gives 12 * 1.8 = 21.6.
  return {
    fontFamily,
    fontSize: size[sizeKey],
    lineHeight: size[sizeKey] * (lineHeight[lineHeightKey] / 100),
    writingDirection: isRTL ? 'rtl' : 'ltr',
  };
}

/**
 * The two large sizes are set tighter, at 120 percent, and the four small ones at 150. The line
 * height keys 'md' and 'sm' stand for the same value.
 */
function textSizes(fontFamily: string) {
  return {
    xl: typeStyle(fontFamily, 'xl', 'lg'),
    lg: typeStyle(fontFamily, 'lg', 'lg'),
    md: typeStyle(fontFamily, 'md', 'md'),
    sm: typeStyle(fontFamily, 'sm', 'md'),
    xs: typeStyle(fontFamily, 'xs', 'sm'),
    xxs: typeStyle(fontFamily, 'xxs', 'sm'),
  };
}

const { emphasis, body } = family;

export const typeface = {
  display: { '3xl': typeStyle(emphasis.extraBold, '3xl', 'lg') },
  heading: {
    xxl: typeStyle(emphasis.bold, 'xxl', 'lg'),
    xl: typeStyle(emphasis.bold, 'xl', 'lg'),
    lg: typeStyle(emphasis.bold, 'lg', 'lg'),
    md: typeStyle(emphasis.bold, 'md', 'md'),
    sm: typeStyle(emphasis.bold, 'sm', 'md'),
  },
  subheading: textSizes(emphasis.semiBold),
  label: { ...textSizes(emphasis.semiBold), xxxs: typeStyle(emphasis.semiBold, 'xxxs', 'sm') },
  body: textSizes(body.regular),
  caption: textSizes(body.regular),
  legal: { md: typeStyle(body.regular, 'md', 'xs'), xs: typeStyle(body.regular, 'xs', 'xs') },
};
