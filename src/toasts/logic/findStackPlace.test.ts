/*
 * Runs `findStackPlace` over a table of rooms, kept parts and ends, and compares the whole span.
 * The kept parts overlap the room's edges and are not always listed from top to bottom, so sorting
 * and clipping matter too.
 */
import { expect, it } from 'vitest';
import { findStackPlace, type Span } from './findStackPlace';

/**
 * The room is 500 high, so a stack gets at most 0.4 of that, 200. Above the tab bar it ends at 510
 * - 8 = 502 and begins at 302.
 */
const room = { top: 60, bottom: 560 };
const tabs = { top: 50, bottom: 95 };
const tabBar = { top: 510, bottom: 568 };

it.each<[string, Span, Span[], boolean, Span]>([
  [
    'above the tab bar, and leave most of the room free',
    room,
    [tabs, tabBar],
    false,
    { top: 302, bottom: 502 },
  ],
  ['above a button there', room, [tabBar, { top: 440, bottom: 496 }], false, { top: 232, bottom: 432 }],
  ['below the tabs', room, [tabBar, tabs], true, { top: 103, bottom: 303 }],
  [
    'below a trading block that has come up',
    room,
    [tabs, { top: 180, bottom: 310 }],
    true,
    { top: 318, bottom: 518 },
  ],
  [
    'below the header for lack of room',
    { top: 64, bottom: 300 },
    [{ top: 170, bottom: 308 }],
    false,
    { top: 64, bottom: 176 },
  ],
])('toasts stack %s', (_, space, kept, isAtTop, place) => {
  expect(findStackPlace(space, kept, isAtTop)).toEqual(place);
});
