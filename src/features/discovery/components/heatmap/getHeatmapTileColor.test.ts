/*
 * Checks each colour in both themes, first by its hue and opacity, then by the contrast of white
 * text on what is seen once the colour lies over the dark ground. The expected hues come from the
 * light theme, so the dark one has to give the same.
 */
import { expect, it } from 'vitest';
import { darkTheme, lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { getHeatmapTileColor } from './getHeatmapTileColor';

const { fixed } = lightTheme.colors.surface;
const [green, red] = [fixed.positive.default, fixed.negative.default];
const { midnight } = lightTheme.colors;

/**
 * A colour without an alpha pair counts as opaque, through the 'ff'.
 */
const readChannels = (hex: string): number[] =>
  [1, 3, 5, 7].map((index) => Number.parseInt(hex.slice(index, index + 2) || 'ff', 16) / 255);

/** As the web's guidelines for accessible texts define it. */
const getLuminance = (channels: number[]): number => {
  const [r, g, b] = channels.map((value) =>
    value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4,
  ) as [number, number, number];
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
};

// For 1.5 percent the opacity is 0.6 + 0.4 * 1.5 / 4 = 0.75, and from 4 percent on it stays at 1.
it.each([
  [1.5, false, green, 0.75],
  [0, false, green, 0.6],
  [-0.004, false, green, 0.6],
  [-0.005, false, red, 0.6],
  [-0.8, false, red, 0.68],
  [-2, false, red, 0.8],
  [6, false, green, 1],
  [-10, false, red, 1],
  [undefined, false, midnight[300], 0.8],
  [2, true, midnight[600], 0.9],
  [undefined, true, midnight[600], 0.9],
])(
  'a change of %s (closed: %s) gives %s at %d, on which white is legible',
  (change, isClosed, color, opacity) => {
    for (const theme of [lightTheme, darkTheme]) {
      const shade = getHeatmapTileColor(theme, change, isClosed);
      expect(shade.slice(0, 7)).toBe(color);
      const [r, g, b, alpha] = readChannels(shade) as [number, number, number, number];
      expect(alpha).toBeCloseTo(opacity, 2);

      const ground = readChannels(theme.colors.midnight[800]);
      const mixed = [r, g, b].map((value, index) => value * alpha + ground[index]! * (1 - alpha));
      // White has a luminance of 1, hence 1.05 above the line.
      expect(1.05 / (getLuminance(mixed) + 0.05)).toBeGreaterThan(4.5);
    }
  },
);
