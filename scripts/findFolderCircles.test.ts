import { expect, test } from 'vitest';
import { findFolderCircles } from './findFolderCircles.ts';

test.each([
  ['two ways down to one folder', ['a/x>b/x', 'a/x>c/x', 'b/x>c/x'], []],
  [
    'back and forth within a feature',
    ['features/a/logic/x>features/a/stores/x', 'features/a/stores/y>features/a/logic/y'],
    [],
  ],
  ['two features, through different files', ['features/a/x>features/b/x', 'features/b/y>features/a/y'], [2]],
  ['a long way round, and one that only leads to it', ['d/x>a/x', 'a/x>b/x', 'b/y>c/x', 'c/y>a/y'], [3]],
])('%s', (_, imports, lengths) => {
  const circles = findFolderCircles(
    imports.map((text) => text.split('>')).map(([from, to]) => ({ from: `src/${from}`, to: `src/${to}` })),
  );
  expect(circles.map((circle) => circle.length)).toEqual(lengths);
});
