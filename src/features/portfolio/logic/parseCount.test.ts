/*
 * Reads labels back into counts, with the plus sign on either side of the digits.
 */
import { expect, it } from 'vitest';
import { parseCount } from './parseCount';

it.each([
  ['', undefined],
  ['(+)', undefined],
  ['(7)', 7],
  ['(99)', 99],
  ['(99+)', 100],
  ['(+99)', 100],
])('the label "%s" counts %s', (label, count) => expect(parseCount(label)).toBe(count));
