/*
 * Renders far too long names through Text and checks where they are cut.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, it } from 'vitest';
import { Text } from './Text';

afterEach(cleanup);

it.each([
  ['letters', 'a', 1000],
  ['emoji of several parts', '👩‍👩‍👧', 1000],
  ['letters with accents', 'e\u0301', 1000],
])('a name of 100,000 %s is cut between two of them', (_, character, most) => {
  const { container } = render(<Text>{character.repeat(100_000)}</Text>);
  // Lengths count UTF-16 units: the emoji has 8, so 125 of them fit into 1000.
  expect(container.textContent).toBe(`${character.repeat(Math.floor(most / character.length))}…`);
});
