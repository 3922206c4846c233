/*
 * Checks where each toast stands, and which ones lose their place when the room is short. The
 * `place` helper turns the edges that `placeToasts` returns into spans, so that a row can be read
 * against the bars around it. Earlier places go in as a plain object, and the last test calls
 * `placeToasts` directly to see the end at which the toast was put.
 */
import { expect, it } from 'vitest';
import { type Place, placeToasts } from './placeToasts';

const room = { top: 64, bottom: 560 };
const tabBar = { top: 510, bottom: 568 };
const header = { top: 50, bottom: 95 };

const toast = (id: string, more = {}) => ({ id, height: 56, isAtTop: false, rank: 1, ...more });
const addition = (id: string, more = {}) => toast(id, { height: 75, rank: 0, ...more });
const atTop = { isAtTop: true };

/** Each as "top-bottom". Those out of sight are missing. */
const place = (toasts: ReturnType<typeof toast>[], kept = [tabBar], before: Record<string, Place> = {}) => {
  const places = placeToasts(toasts, room, kept, new Map(Object.entries(before)));
  return Object.fromEntries(
    toasts.flatMap(({ id, height }) => {
      const { edge, isAtTop } = places.get(id) ?? {};
      if (edge === undefined) return [];
      return [[id, isAtTop ? `${edge}-${edge + height}` : `${edge - height}-${edge}`]];
    }),
  );
};

it.each<[string, ReturnType<typeof toast>[], (typeof tabBar)[], object]>([
  ['above the foot', [toast('1'), toast('2')], [tabBar], { 1: '446-502', 2: '382-438' }],
  ['above all bars of the foot', [toast('1')], [tabBar, { top: 440, bottom: 496 }], { 1: '376-432' }],
  [
    'below the header and its tabs',
    [toast('1', atTop), toast('2', atTop)],
    [header],
    { 1: '103-159', 2: '167-223' },
  ],
])('toasts stand %s', (_, toasts, kept, places) => {
  expect(place(toasts, kept)).toEqual(places);
});

it('one that is being read stays when an older one goes, or a failure comes', () => {
  // An edge of 438 with a height of 56 is the span 382-438, the second place above the tab bar.
  // Toast 2 keeps it, and the newcomer takes the free place below.
  const before = { 2: { edge: 438, isAtTop: false } };
  expect(place([toast('2'), toast('3', { rank: 3 })], [tabBar], before)).toEqual({
    2: '382-438',
    3: '446-502',
  });
  // The new bar covers 382-438, so the old place is given up and the search starts again from the
  // foot: 502 is covered too, and 400 - 8 = 392 is free.
  expect(place([toast('2')], [tabBar, { top: 400, bottom: 500 }], before)).toEqual({ 2: '336-392' });
});

it('on a small phone a trade is in sight before its protections, and a failure before all', () => {
  const trade = [toast('trade'), addition('stop'), addition('profit')];
  // Additions may only use the lower half, from 312 down. The second one would need 280-355, so it
  // is dropped and the rest is placed anew.
  expect(place(trade)).toEqual({ trade: '446-502', stop: '363-438' });
  const failure = toast('failure', { height: 300, rank: 3 });
  expect(place([...trade, failure])).toEqual({ trade: '446-502', failure: '138-438' });
  const [later, block] = [toast('later'), { top: 64, bottom: 400 }];
  // Only 408-502 is free, room for one toast. Both additions go first, then the older of two equal
  // ranks.
  expect(place([...trade, later], [tabBar, block])).toEqual({ later: '446-502' });
  // Even alone, 300 does not fit, so the failure falls back to the top of the room and lies over
  // the block.
  expect(place([...trade, later, failure], [tabBar, block])).toEqual({ failure: '64-364' });
});

it('where the keyboard leaves no room above the buttons, it lies below the header', () => {
  const low = (height: number) =>
    placeToasts([toast('1', { height })], { top: 64, bottom: 300 }, [{ top: 190, bottom: 308 }]).get('1');
  // The buttons leave an edge at 190 - 8 = 182. A height of 56 fits above it, but 120 would begin
  // at 62, above the room's top of 64.
  expect(low(56)).toEqual({ edge: 182, isAtTop: false });
  expect(low(120)).toEqual({ edge: 64, isAtTop: true });
});
