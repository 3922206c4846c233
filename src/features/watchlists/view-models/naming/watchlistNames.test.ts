/*
 * Checks the rules for list names with plain calls: which error a typed name gets, and which name
 * is proposed for a copy. The lengths rest on a limit of 30 units, of which " (copy)" takes 7 and
 * leaves 23.
 */
import { describe, expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { proposeCopyName, validateWatchlistName } from './watchlistNames';

const { errors } = localeMap.en.watchlistsScreen;
const addMarker = (name: string) => `${name} (copy)`;

// Blanks at the ends and capitals do not count, on either side: " my LIST " meets " My List".
it.each([
  ['', undefined],
  ['   ', errors.emptyName],
  [' my LIST ', errors.watchlistDuplicateName],
  ['My lists', undefined],
])('judges the name "%s"', (name, error) => {
  expect(validateWatchlistName(name, ['Tech', ' My List'], errors)).toBe(error);
});

// Lengths are in UTF-16 units. A flag takes 4, so of two flags only the first fits into 6. The
// woman at the computer takes 7 and is dropped whole.
it.each([
  ['abc', 2, 'ab'],
  ['ab😀c', 3, 'ab'],
  ['ab😀c', 4, 'ab😀'],
  ['a👩🏽‍💻', 6, 'a'],
  ['🇩🇪🇫🇷', 6, '🇩🇪'],
  ['ne\u0301', 2, 'n'],
])('cuts "%s" after no more than %i units and no part of a character', (text, length, expected) => {
  // As many characters as leave that much of the 23 beside the marker.
  const start = '-'.repeat(23 - length);
  expect(proposeCopyName(start + text, [], addMarker)).toBe(`${start}${expected} (copy)`);
});

describe('the proposal for a copy', () => {
  const addOtherMarker = (name: string) => `${name}（副本）`;

  // "Tech (COPY 3)" first becomes "Tech (COPY 3) (copy)", which is taken. The old marker is then
  // cut off, and counting from "Tech" finds "(copy 2)" free.
  it.each<[string, string[], (name: string) => string, string]>([
    ['Tech', [], addMarker, 'Tech (copy)'],
    ['Tech', ['TECH (Copy)'], addMarker, 'Tech (copy 2)'],
    ['Tech (COPY 3)', ['tech (copy 3) (copy)', 'Tech (copy)'], addMarker, 'Tech (copy 2)'],
    ['Long term growth technologies', [], addMarker, 'Long term growth techno (copy)'],
    [
      'Long term growth technologies',
      ['long term growth techno (copy)'],
      addMarker,
      'Long term growth tech (copy 2)',
    ],
    ['Tech', ['Tech（副本）', 'Tech（副本 2）'], addOtherMarker, 'Tech（副本 3）'],
  ])('of "%s" beside %j fits the field and is free', (name, existing, marker, expected) => {
    expect(proposeCopyName(name, existing, marker)).toBe(expected);
  });
});
