/*
 * Checks the pure lookups behind the text components: typeface by preset, colour by role, weight,
 * shrink factor and the underline on a press. Where it can, it compares with the tokens of the
 * real themes, so those may change without a change here.
 */
import { expect, test } from 'vitest';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { getTrendTextColor } from './getTrendTextColor';
import {
  getFontWeightStyle,
  getMinimumFontScale,
  getPressedTextDecorationLine,
  getTextColor,
  getTypefaceForPreset,
} from './textStyles';

const { colors, typeface } = darkTheme;

test('a preset names a typeface, and the body text serves without one', () => {
  expect(getTypefaceForPreset(typeface, 'Display/3XL')).toEqual({
    family: 'emphasis',
    style: typeface.display['3xl'],
  });
  expect(getTypefaceForPreset(typeface, 'Legal/XS').family).toBe('body');
  // Without a preset "Body/MD" applies, and `toBe` asks for the theme's own object, not a copy.
  expect(getTypefaceForPreset(typeface).style).toBe(typeface.body.md);
});

test('"primary" is the colour of links, and unknown colours fall back to the text colour', () => {
  expect(getTextColor(colors, 'primary')).toBe(colors.text.brand.default);
  // The cast gets a name past the compiler that `TextColorName` does not allow.
  expect(getTextColor(colors, 'no such colour' as never)).toBe(colors.text.primary);
});

/**
 * Compares the red byte with the green one and leaves blue out: "#F15B50" has 241 against 91, so
 * it counts as red.
 */
const isRed = (color: string) =>
  Number.parseInt(color.slice(1, 3), 16) > Number.parseInt(color.slice(3, 5), 16);

test.each([darkTheme, lightTheme])('a loss is red and a gain is not (dark theme: $dark)', (theme) => {
  const pick = (name: 'gain' | 'loss', status: 'positive' | 'negative') => [
    getTextColor(theme.colors, name),
    getTrendTextColor({ theme, status }),
  ];
  expect(pick('loss', 'negative').map(isRed)).toEqual([true, true]);
  expect(pick('gain', 'positive').map(isRed)).toEqual([false, false]);
});

// The body family keeps its regular face and changes only the number. Without a name there is no
// style at all, so the weight of the typeface stands.
test.each([
  ['emphasis', 'extraBold', { fontFamily: 'PlusJakartaSans-ExtraBold', fontWeight: 900 }],
  ['body', 'bold', { fontFamily: 'Roboto-Regular', fontWeight: 700 }],
  ['emphasis', undefined, undefined],
] as const)('%s in %s', (familyClass, name, style) => {
  expect(getFontWeightStyle(familyClass, name)).toEqual(style);
});

// 10 / 16 is 0.625 and 9 / 24 is 0.375, so these rows also show that a half is rounded up.
test.each([
  [16, 10, 0.63],
  [24, 9, 0.38],
  [36, 10, 0.28],
  [10, 10, 1],
  [14, undefined, undefined],
])('a text of %s that may shrink to %s has the factor %s', (size, minimum, factor) => {
  expect(getMinimumFontScale(size, minimum)).toBe(factor);
});

test('a press inverts the underline', () => {
  expect([
    getPressedTextDecorationLine(true, false),
    getPressedTextDecorationLine(true, true),
    getPressedTextDecorationLine(false, true),
    getPressedTextDecorationLine(false, false),
  ]).toEqual(['underline', undefined, 'underline', undefined]);
});
