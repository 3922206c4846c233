/*
 * Draws a text with props, passes it through `layoutText` and looks at the lines that come back.
 * The first table checks how wide an unbroken line is, the second how many lines a narrow room
 * makes of a text.
 */
import { expect, test } from 'vitest';
import { drawText } from './drawTree.ts';
import { layoutText } from './layoutText.ts';

const SCREEN = { platform: 'android', width: 390, height: 844, isRTL: false, fontScale: 1 } as const;
const ENDLESS = { width: Number.POSITIVE_INFINITY, height: Number.POSITIVE_INFINITY };

test.each([
  ['letters that move closer', 'Text', { fontFamily: 'PlusJakartaSans-Bold', fontSize: 16 }, 32.7],
  [
    'figures of equal width',
    '$12,769.58',
    { fontFamily: 'PlusJakartaSans-SemiBold', fontSize: 24, fontVariant: ['tabular-nums'] },
    132.5,
  ],
])('%s are as wide as in a browser', (_, text, props, width) => {
  // The width of the line is compared, not that of the layout, which is rounded up to whole
  // pixels. One digit lets it differ by less than 0.05.
  expect(layoutText(drawText(text, props), ENDLESS, SCREEN).lines[0]?.width).toBeCloseTo(width, 1);
});

test.each([
  ['words stay whole', 'Take profit', {}, 50, 2],
  ['a word longer than its line', 'Withdrawals', {}, 50, 2],
  ['a hyphen ends a line, and a minus does not', 'take-profit at -12345', {}, 45, 4],
  ['blanks take no room at the end', 'Take    profit', {}, 40, 2],
  ['an empty line', 'Take\n\nprofit', {}, 200, 3],
  ['a script without blanks', '取款通常需要两个工作日', {}, 80, 3],
  ['no more lines than asked for', 'Take profit and stop loss', { numberOfLines: 2 }, 50, 2],
  ['text that shrinks to its line', 'Take profit', { numberOfLines: 1, adjustsFontSizeToFit: true }, 50, 1],
])('breaks lines: %s', (_, text, props, width, count) => {
  // A `lineHeight` in the style leaves nothing free above or below and does not shrink with the
  // text, so that each drawn line adds 20.
  const { lines, height } = layoutText(
    drawText(text, { lineHeight: 20, ...props }),
    { ...ENDLESS, width },
    SCREEN,
  );
  expect([lines.length, height]).toEqual([count, 20 * count]);
});
