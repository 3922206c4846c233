/*
 * Checks where a tooltip lands, with full coordinates for each case: either alignment edge,
 * right-to-left, a change of sides, and clamping to the screen.
 */
import { expect, it } from 'vitest';
import type { EducationTooltip, Layout } from './FocusedComponent';
import { placeTooltip } from './placeTooltip';

/**
 * With SIZE, a tooltip's top can lie between 47 + 8 = 55 and 844 - 34 - 8 - 138 = 664.
 */
const SCREEN = { width: 390, height: 844, top: 47, bottom: 34 };
const SIZE = { width: 256, height: 138 };
const BELL: Layout = { x: 300, y: 60, width: 24, height: 24 };
const CARD: Layout = { x: 16, y: 400, width: 358, height: 120 };

type Side = EducationTooltip['tongueSide'];
type Alignment = EducationTooltip['tooltipAlignment'];

const place = (
  target: Layout,
  tongueSide: Side,
  tooltipAlignment: Alignment,
  { isRTL = false, padding = 10, size = SIZE } = {},
) =>
  placeTooltip({ target, padding, tooltip: { tongueSide, tooltipAlignment }, size, screen: SCREEN, isRTL });

// In the first case top is 60 + 24 + 24 = 108, left is 300 + 24 + 10 - 256 = 78, and the tongue
// starts at 312 - 78 - 6 = 228. The card at 640 would need a top of 784, beyond 664, so it gets
// its tooltip above, at 640 - 10 - 16 - 138 = 476.
it.each<[string, ReturnType<typeof place>, ReturnType<typeof place>]>([
  [
    'under a bell, at the end',
    place(BELL, 'top', 'end'),
    { side: 'top', left: 78, top: 108, tongueLeft: 228 },
  ],
  [
    'under a bell at the other end of an Arabic screen',
    place({ ...BELL, x: 66 }, 'top', 'end', { isRTL: true }),
    { side: 'top', left: 56, top: 108, tongueLeft: 16 },
  ],
  [
    'over a card',
    place(CARD, 'bottom', 'center', { padding: 0 }),
    { side: 'bottom', left: 67, top: 246, tongueLeft: 122 },
  ],
  [
    'beside the edge',
    place({ ...BELL, x: 360 }, 'top', 'end'),
    { side: 'top', left: 126, top: 108, tongueLeft: 236 },
  ],
  [
    'over a control that has no room below',
    place({ ...CARD, y: 640 }, 'top', 'center'),
    { side: 'bottom', left: 67, top: 476, tongueLeft: 122 },
  ],
  [
    'on a control that fills the screen',
    place({ x: 0, y: 100, width: 390, height: 600 }, 'top', 'center'),
    { side: 'top', left: 67, top: 664, tongueLeft: 122 },
  ],
  [
    'from the top, where it is higher than the screen',
    place(BELL, 'top', 'end', { size: { width: 374, height: 900 } }),
    { side: 'top', left: 8, top: 55, tongueLeft: 298 },
  ],
])('a tooltip lies %s', (_, actual, expected) => expect(actual).toEqual(expected));
