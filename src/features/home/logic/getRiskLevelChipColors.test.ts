import { expect, it } from 'vitest';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { getRiskLevelChipColors } from './getRiskLevelChipColors';

const { text } = lightTheme.colors;

it.each([
  ['healthy', text.brand.default, text.primary],
  ['monitor', text.brand.default, text.primary],
  ['marginCall', text.negative.default, text.negative.default],
  ['stopOut', text.negative.default, text.negative.default],
  ['unknown', 'transparent', text.primary],
  // A hidden level shows no colour that would tell it.
  ['hidden', 'transparent', text.primary],
] as const)('the state %s colours the arc %s and the margin in use %s', (status, label, margin) => {
  expect(getRiskLevelChipColors(status, lightTheme)).toMatchObject({ label, margin });
});
