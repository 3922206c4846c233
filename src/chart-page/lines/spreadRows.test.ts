/*
 * Checks the middles that `spreadRows` returns for rows 40 high.
 */
import { expect, test } from 'vitest';
import { spreadRows } from './spreadRows';

test.each([
  ['rows with room stay on their lines', [50, 150], [50, 150]],
  ['close rows give way alike', [100, 110], [85, 125]],
  ['a row that is pushed pushes the next', [100, 145, 145], [90, 130, 170]],
  ['rows beyond an edge queue inside it', [-500, -20, 900], [20, 60, 280]],
  ['an edge pushes rows into the one before', [230, 300, 300], [200, 240, 280]],
])('%s', (_, ys, expected) => {
  // In the third case the last two rows merge first, which lifts them into the row at 100, so all
  // three move.
  const rows = ys.map((y) => ({ y, height: 40 }));
  expect(spreadRows(rows, 0, 300)).toEqual(expected);
});

// A scale of 90 / 120 makes each row 30 high.
test('rows share a pane that is too low for them', () => {
  const rows = [10, 10, 10].map((y) => ({ y, height: 40 }));
  expect(spreadRows(rows, 0, 90)).toEqual([15, 45, 75]);
});
