import { expect, it } from 'vitest';
import { placeToasts, type Span } from './placeToasts';

const room = { top: 8, bottom: 552 };
const tabs = { top: 500, bottom: 568 };
const block = { top: 300, bottom: 440 };

const toast = (id: string, more = {}) => ({ id, height: 56, isAtTop: false, mustBeSeen: false, ...more });
const place = (toasts: ReturnType<typeof toast>[], kept: Span[], before: object = {}, isSettled = true) => {
  const places = Object.entries(before).map(([id, edge]) => [id, { edge, isSettled }] as const);
  return [...placeToasts(toasts, { room, kept }, new Map(places)).values()];
};

it.each<[string, Span[], number[]]>([
  ['on an empty screen', [], [552, 488, 424]],
  ['above the tabs', [tabs], [492, 428, 364]],
  ['near the tabs, whatever else is needed further up', [{ top: 100, bottom: 200 }, tabs], [492, 428, 364]],
  ['above a block that leaves too little room under it', [tabs, block], [292, 228, 164]],
])('toasts stand %s, the oldest lowest', (_, kept, edges) => {
  expect(place([toast('1'), toast('2'), toast('3')], kept)).toEqual(edges);
});

it('a message at the top makes room for what is there, too', () => {
  const notice = { isAtTop: true };
  expect(place([toast('1', notice)], [{ top: 0, bottom: 56 }])).toEqual([64]);
  expect(place([toast('1', notice), toast('2', notice)], [block], { 1: 100 })).toEqual([100, 164]);
});

it('a toast that is being read moves only when something needed comes to lie under it', () => {
  const before = { 2: 428 };
  expect(place([toast('2')], [tabs], before)).toEqual([428]);
  const others = [toast('notice', { isAtTop: true }), toast('3')];
  expect(place([toast('2'), ...others], [tabs], before)).toEqual([428, 8, 364]);
  expect(place([toast('2')], [tabs, block], before)).toEqual([292]);
  expect(place([toast('2')], [{ top: 418, bottom: 568 }], before)).toEqual([410]);
});

it('when earlier news goes, a toast does not jump to a place that is hardly better', () => {
  const kept = [
    { top: 0, bottom: 56 },
    { top: 58, bottom: 98 },
    { top: 122, bottom: 328 },
    { top: 352, bottom: 568 },
  ];
  const [first, second] = place([toast('1'), toast('2')], kept);
  expect(second).not.toBe(first);
  expect(place([toast('2')], kept, { 2: second })).toEqual([second]);
});

it('a toast comes down with the sheet that has brought it where that leaves a free place', () => {
  expect(place([toast('1')], [tabs], { 1: 292 }, false)).toEqual([492]);
  expect(place([toast('1')], [tabs, block, { top: 0, bottom: 568 }], { 1: 292 }, false)).toEqual([292]);
});

it('between the way back and a button in a block, which count alike, it covers the button', () => {
  const bar = { top: 0, bottom: 60, cost: 2 };
  expect(place([toast('1')], [bar, { top: 100, bottom: 568 }, { top: 100, bottom: 148 }])).toEqual([124]);
});

it('where all is needed, later news covers earlier news before it covers a button, but never an error', () => {
  const kept = [
    { top: 0, bottom: 58 },
    { top: 130, bottom: 568 },
  ];
  expect(place([toast('1'), toast('2')], kept)).toEqual([122, 122]);
  const [error, news] = place([toast('1', { mustBeSeen: true }), toast('2')], kept);
  expect(Math.abs(error! - news!)).toBeGreaterThanOrEqual(56);
});
