/*
 * Each row gives a title, an example, the data and what `fitTo` should leave of it. The rows run
 * from whole records through single fields to lists, `null` and a missing example.
 */
import { expect, it } from 'vitest';
import { fitTo } from './fitTo';

const PERSON = { name: '', age: 0, isIn: false, tags: [''] } as const;

it.each<[string, unknown, unknown, unknown]>([
  [
    'a record, with what nobody reads',
    PERSON,
    { name: 'Ann', age: 40, more: 1 },
    { name: 'Ann', age: 40, more: 1 },
  ],
  ['a field of another kind', PERSON, { name: {}, age: 'old', isIn: 'no', tags: 'a' }, {}],
  ['numbers and texts for each other', PERSON, { name: 7, age: '40.5' }, { name: '7', age: 40.5 }],
  ['a blank text, which is no 0', PERSON, { name: '', age: ' ' }, { name: '' }],
  [
    'a list with items that are none',
    [PERSON, 'name'],
    [null, { name: 'Ann' }, {}, 'Bert'],
    [{ name: 'Ann' }],
  ],
  ['a list whose example has several items', [1000, 3000], [5, null, 7], [5, 7]],
  [
    'null where it says something',
    { name: '', licence: [null, ''], names: [null, ['']] },
    { name: null, licence: null, names: ['Ann', null] },
    { licence: null, names: ['Ann'] },
  ],
  ['something else altogether', PERSON, 'Ann', undefined],
  ['anything where no example says more', undefined, [null], [null]],
])('reads %s', (_, example, data, expected) => {
  // `toEqual` takes a field that holds `undefined` for an absent one. The row with fields of
  // another kind relies on it: all four come back as `undefined`, and `{}` matches.
  expect(fitTo(example as undefined, data)).toEqual(expected);
});
