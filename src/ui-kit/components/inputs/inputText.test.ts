/*
 * Checks how a field's value and placeholder are prepared for display. The functions under test
 * depend on their arguments alone, so nothing is rendered or mocked.
 */
import { expect, it } from 'vitest';
import { fitPlaceholder } from './fitPlaceholder';
import { getShownText, stripBidiControls } from './inputText';

it('shows the line breaks of a single line as blanks', () => {
  const text = { value: 'a\r\nb', isMarked: false };
  expect(getShownText({ ...text, isMultiline: false })).toBe('a  b');
  expect(getShownText({ ...text, isMultiline: true })).toBe('a\r\nb');
});

it('marks a text as running left to right, and takes every such mark away again', () => {
  const shown = getShownText({ value: '12-a', isMultiline: false, isMarked: true });
  expect(shown).toBe('\u200E12-a');
  expect(stripBidiControls(`${shown}\u202E\u2067b`)).toBe('12-ab');
  // Nothing but a mark would hide the placeholder.
  expect(getShownText({ value: '', isMultiline: false, isMarked: true })).toBe('');
});

// At a font size of 12 a character counts as 6.6 wide. A width of 300 holds floor(30000 / 660) =
// 45, and the ellipsis takes one place, which leaves 44 of 50. A width of 3 holds none, and the
// lower bound of 0 leaves the ellipsis alone.
it.each([
  [0, 50, 50, ''],
  [300, 45, 45, ''],
  [300, 50, 44, '…'],
  // Fifteen characters of 6.6 points are exactly as wide as the input.
  [99, 15, 15, ''],
  [7, 2, 0, '…'],
  [3, 2, 0, '…'],
])('at a width of %i, a placeholder of %i characters keeps %i', (width, length, kept, end) => {
  expect(fitPlaceholder('x'.repeat(length), width, 12)).toBe('x'.repeat(kept) + end);
});
