import { expect, test } from 'vitest';
import { reorderItems } from './reorderItems';
import { getSlot } from './rowSlots';

const ROWS = ['a', 'b', 'c', 'd'];

test.each([
  [0, 2, 'bcad'],
  [3, 1, 'adbc'],
  [1, 1, 'abcd'],
])('an item moves from %i to %i', (from, to, reordered) => {
  expect(reorderItems(ROWS, from, to).join('')).toBe(reordered);
});

test('rows under a dragged one already show where its drop will put them', () => {
  for (const from of ROWS.keys()) {
    for (const to of ROWS.keys()) {
      const shown: string[] = [];
      for (const [index, row] of ROWS.entries()) shown[getSlot(index, from, to)] = row;
      expect(shown).toEqual(reorderItems(ROWS, from, to));
    }
  }
});
