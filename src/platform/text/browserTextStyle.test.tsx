/*
 * Checks, with the layout mocked as right to left, that a shortened text has its sides mirrored;
 * without an alignment it counts as left and becomes right.
 */
import { expect, it, vi } from 'vitest';
import { toBrowserTextStyle } from './browserTextStyle';

vi.mock('#/platform/language/layoutDirection', () => ({ isRTL: true }));

it.each([
  [{ writingDirection: 'rtl' }, 'right'],
  [{ textAlign: 'left' }, 'right'],
  [{ textAlign: 'right' }, 'left'],
  [{ textAlign: 'center' }, 'center'],
] as const)('a shortened text with %o stands where phones put it from right to left', (style, textAlign) => {
  expect(toBrowserTextStyle(style, 1, { numberOfLines: 1 })).toEqual({ textAlign });
});
