/*
 * Lays out small trees made by `draw` and checks the frames that views get. The tests commit a
 * tree, some commit a changed one to the same layout function, and compare what has moved.
 */
import { expect, test } from 'vitest';
import { findFrame } from '../findFrame.ts';
import type { ShadowNode } from '../View.ts';
import { createLayout } from './createLayout.ts';
import { draw, drawText, redraw } from './drawTree.ts';
import { keepPlaces } from './keepPlaces.ts';

const SCREEN = { platform: 'ios', width: 390, height: 844, isRTL: false, fontScale: 1 } as const;

// From right to left the margin lies at the right end: 390 - 10 - 65 = 315.
test.each([
  [false, { x: 10, width: 65 }],
  [true, { x: 315, width: 65 }],
])('what stands left in a style begins the row (right to left: %s)', (isRTL, place) => {
  const control = draw('RCTSwitch', { marginLeft: 10 });
  createLayout()([draw('RCTView', { flexDirection: 'row' }, [control])], { ...SCREEN, isRTL });
  expect(control.view.frame).toMatchObject(place);
});

test('a commit moves what lies below a text that has grown, and nothing else', () => {
  const [above, text, below] = [
    draw('RCTView', { height: 50 }),
    drawText('Buy'),
    draw('RCTView', { height: 50 }),
  ];
  const column = draw('RCTView', { width: 60 }, [above, text, below]);
  const layOut = createLayout();
  layOut([column], SCREEN);
  // The same view with a new node, so the layout measures the text again.
  const longer = redraw(text.view, text.props, [draw('RCTRawText', { text: 'Buy at market' })]);
  const changed = layOut([redraw(column.view, column.props, [above, longer, below])], SCREEN);
  // The column is in the list because its height follows its contents. Parents come before their
  // children.
  expect(changed).toEqual([column.view, text.view, below.view]);
  expect(text.view.lines).toHaveLength(2);
});

test('a view in a text lies behind the words before it, on their line', () => {
  const icon = draw('RCTView', { width: 12, height: 12 });
  const text = draw('RCTText', { lineHeight: 20 }, [draw('RCTRawText', { text: 'Swap ' }), icon]);
  // Without `flex-start` the text would be stretched to the screen's width, and its right end
  // would not be the icon's.
  createLayout()([draw('RCTView', { alignItems: 'flex-start' }, [text])], SCREEN);
  const { x = 0, y = 0 } = icon.view.frame ?? {};
  expect(x + 12).toBeCloseTo(text.view.frame?.width ?? 0, 0);
  expect(y).toBeGreaterThan(0);
  expect(y + 12).toBeLessThan(20);
});

test('rows that are put in above leave those in sight where they are', () => {
  const drawRow = () => draw('RCTView', { height: 100 });
  const rows = Array.from({ length: 20 }, drawRow);
  const content = draw('RCTScrollContentView', {}, rows);
  const props = {
    height: 500,
    overflow: 'scroll',
    maintainVisibleContentPosition: { minIndexForVisible: 0 },
  };
  const list = draw('RCTScrollView', props, [content]);
  const layOut = createLayout();
  // Keeps the views of list and content, by which `keepPlaces` finds what it saw last time.
  const commit = (children: readonly ShadowNode[]) => {
    const tree = redraw(list.view, props, [redraw(content.view, {}, children)]);
    layOut([tree], SCREEN);
    return keepPlaces([tree], SCREEN);
  };
  expect(commit(rows)).toEqual([]);
  list.view.offset = { x: 0, y: 250 };
  expect(commit([drawRow(), drawRow(), ...rows])).toEqual([list.view]);
  // At 250, the third row, from 200 to 300, is the first in sight. Two new rows push it down by
  // 200, so the offset becomes 450, and the fourth row, now at 500, still shows at 50.
  expect(findFrame(rows[3]!.view).y).toBe(50);
});
