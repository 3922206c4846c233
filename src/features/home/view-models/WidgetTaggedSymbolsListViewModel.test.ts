/*
 * Feeds the model made-up widths in place of a real layout and checks how many chips it shows. The
 * gap of 4 counts in every sum: chips of 80, 90 and 100 need 278.
 */
import { expect, it } from 'vitest';
import { WidgetTaggedSymbolsListViewModel } from './WidgetTaggedSymbolsListViewModel';

const name = (index: number, hasActivePosition = false) => ({ symbolName: `S${index}`, hasActivePosition });

/**
 * A row of 0 stands for a container that is not laid out yet.
 */
const open = (widths: readonly number[], { row = 0, counter = 30 } = {}) => {
  const model = new WidgetTaggedSymbolsListViewModel();
  model.onSymbolsChange(widths.map((_, index) => name(index)));
  for (const [index, width] of widths.entries()) model.onChipLayout(name(index), width);
  model.onOverflowChipLayout(counter);
  model.onContainerLayout(row);
  return model;
};

// In a row of 250 the counter leaves 250 - 4 - 30 = 216, and two chips end at 174. In 205 it
// leaves 171, so only one fits.
it.each([
  ['its width is not known yet', [80, 90, 100], 0, 3],
  ['all fit', [80, 90, 100], 300, 3],
  ['all fit to the point', [80, 90, 100], 278, 3],
  ['one is too many', [80, 90, 100], 250, 2],
  ['the number of the others takes the room of one', [80, 90, 100], 205, 1],
  ['the first is too wide', [120, 40, 40], 100, 1],
  ['a narrow one follows the first that does not fit', [80, 200, 20], 250, 1],
])('when %s', (_, widths, row, visible) => {
  const { visibleCount, hiddenCount } = open(widths, { row });
  expect([visibleCount, hiddenCount]).toEqual([visible, widths.length - visible]);
});

it('shows all again while one is measured that has gained an icon, and then decides', () => {
  const model = open([80, 90, 100], { row: 250 });
  model.onSymbolsChange([name(1, true), name(0), name(2)]);
  expect(model.visibleCount).toBe(3);
  model.onChipLayout(name(1, true), 110);
  expect(model.visibleCount).toBe(2);
  model.onSymbolsChange([name(0), name(1), name(2)]);
  expect(model.visibleCount).toBe(2);
});

it('comes to rest where the label for three is narrower than that for two', () => {
  // With a counter of 20 the room is 160 and three chips fit, ending at 158. The label for two
  // then measures 24, the room falls to 156 and three are hidden. Their narrower label must not
  // bring the third chip back.
  const model = open([50, 50, 50, 50, 50], { row: 184, counter: 20 });
  const seen = Array.from({ length: 4 }, () => {
    model.onOverflowChipLayout(model.hiddenCount === 3 ? 20 : 24);
    return model.hiddenCount;
  });
  expect(seen).toEqual([3, 3, 3, 3]);
});
