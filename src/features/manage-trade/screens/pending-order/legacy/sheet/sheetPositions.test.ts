/*
 * Checks the geometry of the sheet without drawing anything. The first table feeds room heights to
 * getSheetOffsets; the other two give getPositionAfterDrag fixed offsets, with and without a
 * separate middle.
 */
import { expect, it } from 'vitest';
import { getPositionAfterDrag, getSheetOffsets } from './sheetPositions';

it.each([
  ['a tablet', 900, { Top: 0, Middle: 600, Bottom: 800 }],
  ['a phone', 600, { Top: 0, Middle: 368, Bottom: 500 }],
  ['a phone with its keyboard up', 370, { Top: 0, Middle: 0, Bottom: 270 }],
  ['less than its head needs', 80, { Top: 0, Middle: 0, Bottom: 0 }],
])('on %s the sheet rests where its fields have room', (_, room, offsets) => {
  // With a head of 100, a room of 600 puts the bottom at 500 and the middle at 500 - 132 = 368,
  // less than two thirds of the room.
  expect(getSheetOffsets(room, 100)).toEqual(offsets);
});

it.each([
  ['Middle', -30, 'Top'],
  ['Middle', 30, 'Bottom'],
  ['Middle', 9, 'Middle'],
  ['Top', 40, 'Middle'],
  ['Top', 399, 'Middle'],
  ['Top', 401, 'Bottom'],
  ['Top', -40, 'Top'],
  ['Bottom', -40, 'Middle'],
  ['Bottom', -349, 'Middle'],
  ['Bottom', -351, 'Top'],
  ['Bottom', 40, 'Bottom'],
] as const)('from %s, a drag by %i leads to %s', (from, distance, to) => {
  // From Top, 399 ends 99 past Middle and 101 short of Bottom, so Middle wins; 401 turns that
  // round.
  expect(getPositionAfterDrag(from, distance, { Top: 0, Middle: 300, Bottom: 500 })).toBe(to);
});

it.each([
  ['Top', 40, 'Bottom'],
  ['Middle', 40, 'Bottom'],
  ['Middle', -40, 'Middle'],
] as const)('without a middle of its own, from %s a drag by %i leads to %s', (from, distance, to) => {
  // Top and Middle share offset 0, so a drag up from Middle finds nothing ahead and stays.
  expect(getPositionAfterDrag(from, distance, { Top: 0, Middle: 0, Bottom: 100 })).toBe(to);
});
