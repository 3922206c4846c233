import { describe, expect, it } from 'vitest';
import {
  generateUniqueCopyName,
  getWatchlistNameValidationError,
  proposeCopyName,
  truncate,
} from './watchlistNames';

it.each([
  ['', null],
  ['   ', 'empty'],
  [' my LIST ', 'existingName'],
  ['My lists', null],
])('judges the name "%s"', (name, error) => {
  expect(getWatchlistNameValidationError(name, ['Tech', ' My List'])).toBe(error);
});

it.each([
  ['Tech', [], 'Tech (copy)'],
  ['Tech', ['TECH (Copy)'], 'Tech (copy 2)'],
  ['Tech (COPY 3)', ['tech (copy)', 'Tech (copy 2) '], 'Tech (copy 3)'],
])('names a further copy of "%s" beside %j', (name, existing, expected) => {
  expect(generateUniqueCopyName(name, existing)).toBe(expected);
});

it.each([
  ['abc', 2, 'ab'],
  ['ab😀c', 3, 'ab'],
  ['ab😀c', 4, 'ab😀'],
  ['a👩🏽‍💻', 6, 'a'],
  ['🇩🇪🇫🇷', 6, '🇩🇪'],
  ['ne\u0301', 2, 'n'],
])('cuts "%s" after no more than %i units and no part of a character', (text, length, expected) => {
  expect(truncate(text, length)).toBe(expected);
});

describe('the proposal for a copy', () => {
  const addMarker = (name: string) => `${name} (copy)`;
  const addOtherMarker = (name: string) => `${name}（副本）`;

  it.each<[string, string[], (name: string) => string, string]>([
    ['Tech', [], addMarker, 'Tech (copy)'],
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
