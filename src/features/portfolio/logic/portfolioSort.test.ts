/*
 * Runs each sort over two small lists, one with numeric ids and one with letters, and compares the
 * resulting order of ids as one string.
 */
import { expect, it } from 'vitest';
import { reorderItemsByKeys, sortById, sortByPortfolioField, sortByRecency } from './portfolioSort';

type Item = [id: string, time: number];

const getId = ([id]: Item) => id;
const byDate = (direction: 'asc' | 'desc') => (items: Item[]) =>
  sortByPortfolioField(items, 'openDate', direction, ([tieBreaker, openDate]) => ({ openDate, tieBreaker }));
const byRecency = (items: Item[]) => sortByRecency(items, ([, time]) => time, getId);

/**
 * Ids 10 and 9 share the time 5, so their order shows the tie rule: 9 is lower as a number, 10 is
 * lower as a text.
 */
const NUMBERS: Item[] = [
  ['10', 5],
  ['3', 1],
  ['9', 5],
  ['4', 7],
];
/**
 * All times are equal, so a sort by time falls through to the ids, where localeCompare puts C
 * after b although its character code is lower.
 */
const NAMES: Item[] = [
  ['b', 1],
  ['C', 1],
  ['a', 1],
];

it.each<[string, (items: Item[]) => Item[], string, string]>([
  ['ascending, ties go to the lower id', byDate('asc'), '3 9 10 4', 'a b C'],
  ['descending, ties still go to the lower id', byDate('desc'), '4 9 10 3', 'a b C'],
  ['by recency, ties go to the higher id', byRecency, '4 10 9 3', 'C b a'],
  ['by id, numbers count as texts', (items) => sortById(items, getId), '10 3 4 9', 'a b C'],
  [
    'by keys, unlisted items come last',
    (items) => reorderItemsByKeys(items, ['9', 'gone', 'a', '3'], getId),
    '9 3 10 4',
    'a b C',
  ],
])('%s', (_name, sort, numbers, names) => {
  // Frozen, because the lists belong to the portfolio store.
  const read = (items: Item[]) =>
    sort(Object.freeze([...items]) as Item[])
      .map(getId)
      .join(' ');
  expect([read(NUMBERS), read(NAMES)]).toEqual([numbers, names]);
});
