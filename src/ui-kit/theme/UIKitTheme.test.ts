/*
 * Pins the token values of both themes, which are flattened once into maps from dotted paths to
 * values. Most tests look up paths in those maps: values, equal sets of names, names that must be
 * absent, and typefaces. The last one takes the themes themselves and works out contrast: it
 * parses colours, lays translucent ones over the screens and compares luminances.
 */
import { expect, test } from 'vitest';
import { darkTheme, lightTheme } from './UIKitTheme';

/**
 * Walks nested tokens down to their values: `{ text: { primary: x } }` gives the path
 * "text.primary". An object has no entry of its own, and undefined counts as a value. A null would
 * be taken for an object and throw in `Object.entries`.
 */
function leaves(tokens: object, path = ''): Map<string, unknown> {
  return new Map(
    Object.entries(tokens).flatMap(([name, value]) =>
      typeof value === 'object'
        ? [...leaves(value, `${path}${name}.`)]
        : [[`${path}${name}`, value] as const],
    ),
  );
}

const dark = leaves(darkTheme);
const light = leaves(lightTheme);

test.each([
  // main tokens
  ['colors.text.secondary', '#FFFFFFB3', '#03142E99'],
  ['colors.text.secondaryBold', '#FFFFFFE6', '#03142EE6'],
  ['colors.text.negative.bold', '#F15B50', '#AE232B'],
  ['colors.icon.accent.violet.boldest', '#F9E9FF', '#3F144F'],
  ['colors.icon.accent.yellow.bold', '#CF9F02', '#FEF7C8'],
  ['colors.stroke.focused', '#4791FF', '#4791FF'],
  ['colors.surface.transparent', '#03142E00', '#FFFFFF00'],
  ['colors.surface.desaturated.primary', '#142238', '#FFFFFF'],
  ['colors.surface.accent.green.subtler', '#0E361A', '#CAF9CC'],
  // inverse takes the other theme's value, fixed the light one, fixed.inverse the dark one
  ['colors.text.inverse.secondary', '#03142E99', '#FFFFFFB3'],
  ['colors.stroke.inverse.error', '#D6313B', '#ED4245'],
  ['colors.surface.inverse.red.default', '#D6313B', '#ED4245'],
  ['colors.text.fixed.primary', '#03142E', '#03142E'],
  ['colors.text.fixed.inverse.primary', '#FFFFFF', '#FFFFFF'],
  ['colors.surface.fixed.accent.amber.default', '#E28912', '#E28912'],
  ['colors.surface.fixed.inverse.amber.default', '#FFAD40', '#FFAD40'],
  ['opacity.state.inverse.selected', '#0064FA0D', '#99C1FD33'],
  ['opacity.state.fixed.inverse.disabled', 30, 30],
  ['elevation.inverse.subtle', '#03142E05', '#FFFFFF0D'],
  // the exceptions
  ['colors.icon.inverse.primary', '#000020', '#FFFFFF'],
  ['colors.icon.fixed.primary', '#03142E', '#03142E'],
  ['colors.surface.primary', '#000B1C', '#FFFFFF'],
  ['colors.surface.inverse.primary', '#FFFFFF', '#03142E'],
  ['colors.surface.fixed.inverse.primary', '#03142E', '#03142E'],
  ['colors.surface.fixed.inverse.accent.violet.default', '#D460FF', '#D460FF'],
  ['opacity.tonal.inverse.bold', 10, 30],
  // percentages, and a colour without its alpha byte
  ['opacity.state.disabled', 30, 20],
  ['elevation.brand.subtle', '#0064FA', '#0064FA'],
])('%s is %s in the dark theme and %s in the light one', (path, inDark, inLight) => {
  // A misspelt path reads as undefined in both themes and so fails here.
  expect([dark.get(path), light.get(path)]).toEqual([inDark, inLight]);
});

test('both themes have the same tokens, each with a value', () => {
  // The names are compared as lists, so their order must agree as well. A token that is undefined
  // still has its name in the list, which is why the values are checked apart.
  expect([...dark.keys()]).toEqual([...light.keys()]);
  expect([...dark, ...light].filter(([, value]) => value === undefined)).toEqual([]);
});

test.each([
  'colors.text.inverse.secondaryBold',
  'colors.icon.inverse.accent.yellow.default',
  'colors.stroke.fixed.focused',
  'colors.surface.inverse.accent.amber.default',
  'opacity.state.fixed.selected',
])('there is no %s', (path) => {
  // The maps hold single values, not groups, so a path must lead down to a value for its absence
  // to mean anything.
  expect(dark.has(path)).toBe(false);
});

test.each([
  ['display.3xl', 'PlusJakartaSans-ExtraBold', 36, 43.2],
  ['heading.sm', 'PlusJakartaSans-Bold', 14, 21],
  ['subheading.lg', 'PlusJakartaSans-SemiBold', 20, 24],
  ['label.xxxs', 'PlusJakartaSans-SemiBold', 8, 12],
  ['body.md', 'Roboto-Regular', 16, 24],
  ['caption.xs', 'Roboto-Regular', 12, 18],
  ['legal.md', 'Roboto-Regular', 16, 28.8],
])('typeface.%s is %s at %d with a line of %d', (name, fontFamily, fontSize, lineHeight) => {
  // One theme is enough here, as both share the same `typeface` object.
  const path = `typeface.${name}`;
  expect(light.get(`${path}.fontFamily`)).toBe(fontFamily);
  expect(light.get(`${path}.fontSize`)).toBe(fontSize);
  expect(light.get(`${path}.lineHeight`)).toBeCloseTo(lineHeight);
});

/**
 * Red, green, blue and, where it is given, alpha, each from 0 to 1.
 */
type Colour = readonly number[];

/**
 * Reads "#RRGGBB" as well as "#RRGGBBAA". Without an alpha byte the last slice finds nothing and
 * "FF" stands in, that is 1. In "#03142E99" the alpha is 153 / 255 = 0.6.
 */
const readColour = (text: string): Colour =>
  [1, 3, 5, 7].map((at) => Number.parseInt(text.slice(at, at + 2) || 'FF', 16) / 255);

/**
 * Blends a colour into an opaque ground, channel by channel: white with an alpha of 0.6 over black
 * gives 1 * 0.6 + 0 * 0.4 = 0.6. The result has no alpha, so it counts as opaque.
 */
const layOver = (ground: Colour, [red = 0, green = 0, blue = 0, alpha = 1]: Colour): Colour =>
  [red, green, blue].map((value, index) => value * alpha + ground[index]! * (1 - alpha));

/**
 * Relative luminance, from 0 for black to 1 for white. The channels must be made linear before
 * they are weighted, as sRGB values do not grow evenly with light. Alpha plays no part.
 */
const getLuminance = (colour: Colour): number => {
  const [red = 0, green = 0, blue = 0] = colour.map((value) =>
    value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
};

test.each([darkTheme, lightTheme])(
  'an empty control stands out from all that it lies on: %#',
  ({ colors: { stroke, surface } }) => {
    const screens = [surface.primary, surface.secondary, surface.desaturated.primary].map(readColour);
    // A translucent surface has no contrast of its own, so the tonal one is first laid over each
    // screen.
    const grounds = [
      ...screens,
      ...screens.map((screen) => layOver(screen, readColour(surface.tonal.default))),
      // The thumb of a switch.
      readColour(surface.fixed.primary),
    ];
    const control = getLuminance(readColour(stroke.control).slice(0, 3));
    for (const ground of grounds) {
      const other = getLuminance(ground.slice(0, 3));
      // The lighter of the two goes on top, so the ratio is at least 1 whichever it is, and 0.05
      // keeps the divisor above zero. Black against white gives 1.05 / 0.05 = 21.
      expect((Math.max(control, other) + 0.05) / (Math.min(control, other) + 0.05)).toBeGreaterThan(3);
    }
  },
);
