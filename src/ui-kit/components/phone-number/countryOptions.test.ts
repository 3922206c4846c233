/*
 * Holds the rules by which countries are searched and the sizes of their rows. The search cases
 * share one table and a getLabel that returns its input, so the options are plain strings and the
 * results keep the order of the list.
 */
import { expect, test } from 'vitest';
import { lightTheme } from '#/ui-kit/theme/UIKitTheme';
import { filterCountryOptions, getRowMetrics } from './countryOptions';

/**
 * Oman, Romania and Germany tell the two passes apart: all three hold "man", but only Oman begins
 * with "oman", which keeps Romania out.
 */
const NAMES = ['Germany', 'Oman', 'Romania', "Côte d'Ivoire", 'Åland Islands', 'Ireland'];
const PHONES = ['+44 United Kingdom', '+1 United States', '+244 Angola', '+49 Germany'];

test.each([
  ['prefers those that begin with the query', NAMES, 'oman', ['Oman']],
  ['takes those that hold it when none begins with it', NAMES, 'man', ['Germany', 'Oman', 'Romania']],
  ['ignores accents and case in the names', NAMES, ' cote D', ["Côte d'Ivoire"]],
  ['ignores accents and case in the query', NAMES, 'ÁLAND', ['Åland Islands']],
  ['finds names behind their phone prefixes', PHONES, 'united', ['+44 United Kingdom', '+1 United States']],
  ['finds phone prefixes', PHONES, '+44', ['+44 United Kingdom']],
  ['finds nothing', NAMES, 'x', []],
  ['shows all for blanks', NAMES, '  ', NAMES],
])('%s', (_rule, options, query, found) => {
  expect(filterCountryOptions({ options, query, getLabel: (label) => label })).toEqual(found);
});

test('rows grow with the text size, and their distance with them', () => {
  const metrics = [1, 1.5].map((fontScale) => getRowMetrics(lightTheme, fontScale));
  // With 28 of padding and a line of 19.2, the first row is 28 + 19.2 = 47.2. At 1.5 only the line
  // grows: 28 + 28.8 = 56.8.
  expect(metrics.map(({ rowHeight }) => rowHeight)).toEqual([expect.closeTo(47.2), expect.closeTo(56.8)]);
  expect(metrics.map(({ stride }) => stride)).toEqual([expect.closeTo(55.2), expect.closeTo(64.8)]);
});
