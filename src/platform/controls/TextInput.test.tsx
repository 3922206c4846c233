/*
 * Focuses a field whose text loses its commas at that moment, and checks that the caret or the
 * selection stays with the same digits.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, expect, it } from 'vitest';
import { TextInput } from './TextInput';

afterEach(cleanup);

/** Shows its number in groups until somebody edits it. */
const Price = () => {
  const [isEdited, setIsEdited] = useState(false);
  return (
    <TextInput testID="price" value={isEdited ? '1234567' : '1,234,567'} onFocus={() => setIsEdited(true)} />
  );
};

// In "1,234,567" position 6 has "567" behind it. In "1234567" the same three digits follow
// position 7 - 3 = 4.
it.each([
  ['all that the Tab key has selected', [0, 9], [0, 7]],
  ['the caret before the same digit', [6, 6], [4, 4]],
  ['the caret before the same digit, with groups behind it', [3, 3], [2, 2]],
])('keeps %s when the text changes as the field is entered', (_, before, after) => {
  render(<Price />);
  const input = screen.getByTestId<HTMLInputElement>('price');
  input.setSelectionRange(before[0]!, before[1]!);
  fireEvent.focus(input);
  expect(input.value).toBe('1234567');
  expect([input.selectionStart, input.selectionEnd]).toEqual(after);
});
