/*
 * Checks which gestures get a finger and in what order their states are told. Each test registers
 * handlers, builds a small tree of views and sends a finger over it, while the host records state
 * changes, scroll offsets and touches in plain arrays. The clock moves only when a gesture waits,
 * so held times are exact. Records and gestures are made anew before each test, but the tags of
 * views go on counting.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Frame, Point, Props, View } from '../View.ts';
import { createGestures } from './createGestures.ts';
import type { HandlerConfig, Relations } from './Handler.ts';

type Gestures = ReturnType<typeof createGestures>;

const NAMES = ['undetermined', 'failed', 'began', 'cancelled', 'active', 'ended'];
const PAN = 'PanGestureHandler';
const TAP = 'TapGestureHandler';

let heard: string[];
let scrolled: number[];
let touched: string[];
let time: number;
let gestures: Gestures;

let lastTag = 0;
const createView = (name: string, props: Props, frame?: Frame, children: View[] = []): View => {
  lastTag += 1;
  const view: View = { tag: lastTag, name, rootTag: 1, instance: undefined, frame };
  // Children have to exist first, since their nodes are taken over here. Frames are those on the
  // screen, as `place` returns them unchanged.
  view.current = { view, props, children: children.map(({ current }) => current!) };
  for (const child of children) child.parent = view;
  return view;
};

/** A view in a list that scrolls, under detectors for these gestures: the first is the innermost. */
const show = (...tags: number[][]): View => {
  // It is 300 higher than the list, which leaves that much to scroll.
  const content = createView('RCTView', {}, { x: 0, y: 0, width: 300, height: 900 });
  const detected = tags.reduce(
    (child, handlerTags) => createView('RNGestureHandlerDetector', { handlerTags }, child.frame, [child]),
    content,
  );
  const list = createView('RCTScrollView', {}, { x: 0, y: 0, width: 300, height: 600 }, [detected]);
  createView('RNGestureHandlerRootView', {}, list.frame, [list]);
  return content;
};

const add = (tag: number, name: string, config: HandlerConfig = {}, relations: Relations = {}) => {
  gestures.module.createGestureHandler(name, tag, {});
  gestures.module.setGestureHandlerConfig(tag, config);
  gestures.module.configureRelations(tag, relations);
};

const start = (platform: 'android' | 'ios') => {
  gestures = createGestures({
    platform,
    ui: {},
    // The clock jumps and the callback runs at once. This suits `tap` and `drag`; the resting
    // finger of `touch` would ask for its next rest without end.
    after: (milliseconds, run) => {
      time += milliseconds;
      run();
    },
    now: () => time,
    place: ({ frame }) => frame,
    dispatch: (_, name, event) => {
      const { handlerTag, state } = event as { handlerTag: number; state: number };
      // Steps of an active gesture come under another name and are left out, so `heard` holds
      // changes of state alone.
      if (name === 'topGestureHandlerStateChange') heard.push(`${handlerTag} ${NAMES[state]}`);
    },
    emit: () => undefined,
    follow: () => undefined,
    touch: (_, event) => touched.push(event),
    scroll: (view, _, offset) => {
      view.offset = offset;
      scrolled.push(offset.y);
    },
    letGo: () => undefined,
  });
};

beforeEach(() => {
  [heard, scrolled, touched, time] = [[], [], [], 0];
  start('android');
});

const ended = ['began', 'active', 'ended'];
// The finger moves in steps of 10 at most, and the slop on Android is 8. A way of 5 stays below
// it, so the pan fails on lifting. In the case of `where it fails`, the halfway point (8, 4)
// decides nothing, while (16, 8) is beyond the 5 allowed downwards.
test.each<[string, HandlerConfig, Point, number, string[]]>([
  ['any way', {}, { x: 30, y: 0 }, 0, ended],
  ['hardly', {}, { x: 5, y: 0 }, 0, ['began', 'failed']],
  ['as it must', { activeOffsetXStart: -10, activeOffsetXEnd: 10 }, { x: -30, y: 0 }, 0, ended],
  [
    'into the scrolling',
    { activeOffsetXStart: -10, activeOffsetXEnd: 10 },
    { x: 0, y: -90 },
    0,
    ['began', 'cancelled'],
  ],
  ['where it fails', { activeOffsetXEnd: 20, failOffsetYEnd: 5 }, { x: 16, y: 8 }, 0, ['began', 'failed']],
  ['after a rest', { activateAfterLongPress: 300 }, { x: 0, y: 30 }, 400, ended],
  ['without the rest', { activateAfterLongPress: 300 }, { x: 30, y: 0 }, 0, ['began', 'failed']],
  ['while it is off', { enabled: false }, { x: 30, y: 0 }, 0, []],
])('a finger that goes %s', async (_, config, by, holdMs, states) => {
  add(1, PAN, config);
  await gestures.drag(show([1]), by, { holdMs });
  expect(heard).toEqual(states.map((state) => `1 ${state}`));
  const hasScrolled = states.includes('cancelled');
  // The first 10 of the 90 make the list active, and scrolling counts from there, so 80 remain.
  expect(Math.max(0, ...scrolled)).toBe(hasScrolled ? 80 : 0);
  // A drag presses nothing.
  const isPress = !hasScrolled && !states.includes('active');
  expect(touched.at(-1)).toBe(isPress ? 'topTouchEnd' : 'topTouchCancel');
});

test('a tap waits for the swipe over it to fail', async () => {
  add(1, TAP, { maxDist: 10 }, { waitFor: [2] });
  add(2, PAN, { activeOffsetXEnd: 10 });
  const view = show([1, 2]);
  await gestures.tap(view);
  // The tap ends while it still waits. Its two last states are told when the pan fails, just
  // before that failure itself.
  expect(heard).toEqual(['1 began', '2 began', '1 active', '1 ended', '2 failed']);
  heard = [];
  await gestures.drag(view, { x: 60, y: 0 });
  expect(heard).toEqual(['1 began', '2 began', '1 failed', '2 active', '2 ended']);
});

test('the innermost gesture keeps the finger, unless both may have it', async () => {
  add(1, PAN);
  add(2, PAN);
  const view = show([1], [2]);
  await gestures.drag(view, { x: 60, y: 0 });
  expect(heard).toEqual(['1 began', '2 began', '2 cancelled', '1 active', '1 ended']);
  heard = [];
  // One side is enough, as the contest looks the relation up in both directions.
  gestures.module.configureRelations(2, { simultaneousHandlers: [1] });
  await gestures.drag(view, { x: 60, y: 0 });
  expect(heard).toEqual(['1 began', '2 began', '1 active', '2 active', '1 ended', '2 ended']);
});

test('on Android alone, no gesture hears of a finger outside of the view for gestures', async () => {
  // Android has to come first, as `heard` is not emptied in between.
  for (const platform of ['android', 'ios'] as const) {
    start(platform);
    add(1, PAN);
    const view = show([1]);
    // From the view to its detector, the list and the root.
    Object.assign(view.parent!.parent!.parent!, { name: 'RCTView' });
    await gestures.drag(view, { x: 60, y: 0 });
    expect(heard).toHaveLength(platform === 'ios' ? 3 : 0);
  }
});
