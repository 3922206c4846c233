/*
 * Plays one finger from the moment it goes down until it is lifted, and turns it into events for
 * gestures, for React and for scrolling. Each step first updates the shared `finger`, then judges
 * the contenders in order and hands the results to the contest, whose callbacks send the changes
 * of state. React hears of the finger as a press only until a gesture that takes it becomes
 * active.
 */
import { findTouched, holds } from '../findTouched.ts';
import type { Point, View } from '../View.ts';
import { type Contender, Contest } from './Contest.ts';
import type { GestureHost } from './createGestures.ts';
import { findContenders } from './findContenders.ts';
import { type Handler, judge, NO_TAG, State } from './Handler.ts';
import { followFinger } from './scrolling.ts';
import { type Finger, sendGestureEvent } from './sendGestureEvent.ts';

const STILL: Point = { x: 0, y: 0 };

/** A finger that goes down on a view, or on what is in it there. */
export const createTouch = (
  host: GestureHost,
  view: View,
  start: Point,
  handlers: ReadonlyMap<number, Handler>,
) => {
  const touched = (view.current && findTouched([view.current], start)) ?? view;
  const finger: Finger = { at: start, speed: STILL };
  const begunAt = host.now();
  let isPress = true;

  const contest = new Contest(findContenders(touched, start, [...handlers.values()], host.platform), {
    onActive: (contender) => {
      // Distances count anew from here: a pan that needed 10 to become active reports a
      // translation of 0 at first, and scrolling begins without a jump.
      contender.start = finger.at;
      if (!isPress || contender.handler.config.cancelsJSResponder === false) return;
      isPress = false;
      host.touch(touched, 'topTouchCancel', finger.at);
    },
    onChange: (contender, state, before) => {
      sendGestureEvent(host, contender, finger, state, before);
      const { handler, view: scrolled } = contender;
      if (handler.kind !== 'Scroll') return;
      const { offset = STILL } = scrolled;
      if (state === State.active) {
        // `followFinger` adds the finger's way to this offset, so it has to be kept before the
        // first step of the scrolling.
        contender.offset = offset;
        host.scroll(scrolled, 'topScrollBeginDrag', offset);
      } else if (before === State.active) host.letGo(scrolled, offset);
    },
  });

  /** A view may have gone meanwhile, and its owner may have switched the gesture off. */
  const isGone = ({ view: { current }, handler: { tag, config } }: Contender) =>
    !current || config.enabled === false || (tag !== NO_TAG && !handlers.has(tag));

  /** A tap fails as soon as the finger leaves the view, and other gestures do if they say so. */
  const hasLeft = ({ area, handler: { kind, config } }: Contender) => {
    const frame = host.place(area);
    return Boolean((config.shouldCancelWhenOutside ?? kind === 'Tap') && frame && !holds(frame, finger.at));
  };

  /** What the finger's way until now makes of a gesture. */
  const getState = (contender: Contender): State => {
    const { handler, area, start: from, state } = contender;
    if (isGone(contender)) return State.cancelled;
    if (handler.kind !== 'Scroll' && hasLeft(contender)) return State.failed;
    // Only what has begun is judged by its way. An active gesture stays active even when the
    // finger comes back to where it was.
    if (state !== State.began) return state;
    const moved = { x: finger.at.x - from.x, y: finger.at.y - from.y };
    return judge(handler, area, moved, host.now() - begunAt, host.platform);
  };

  for (const contender of contest.contenders) contest.move(contender, State.began);
  host.touch(touched, 'topTouchStart', start);

  return {
    move: (at: Point, speed: Point): void => {
      Object.assign(finger, { at, speed });
      // The innermost comes first: when two pans pass their distance in the same step, it cancels
      // the outer one before that is judged.
      for (const contender of contest.contenders) {
        contest.move(contender, getState(contender));
        // One that waits for another is in the state active too, but must not send steps yet.
        if (contender.state !== State.active || !contender.isActive) continue;
        if (contender.handler.kind === 'Scroll') followFinger(contender, at, host.scroll);
        sendGestureEvent(host, contender, finger, State.active);
      }
      if (isPress) host.touch(touched, 'topTouchMove', at);
    },
    /** It comes to rest before, unless it flicks. */
    lift: (isFlick: boolean): void => {
      if (!isFlick) finger.speed = STILL;
      for (const contender of contest.contenders) {
        contest.move(contender, getState(contender));
        // No way of the finger makes a tap active, so one that has still begun becomes so now and
        // ends right after. If it waits for another gesture, the contest tells both states once
        // that one fails.
        const isTap = contender.handler.kind === 'Tap' && contender.state === State.began;
        if (isTap) contest.move(contender, State.active);
        contest.move(contender, contender.state === State.active ? State.ended : State.failed);
      }
      if (isPress) host.touch(touched, 'topTouchEnd', finger.at);
    },
    setState: (tag: number, state: State): void => {
      const contender = contest.contenders.find(({ handler }) => handler.tag === tag);
      if (contender) contest.move(contender, state);
    },
  };
};
