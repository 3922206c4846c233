/*
 * Works out how far a view can scroll and moves its content with the finger within that range,
 * along one axis alone.
 */
import type { Point, View } from '../View.ts';
import type { Contender } from './Contest.ts';
import type { GestureHost } from './createGestures.ts';

const NOWHERE: Point = { x: 0, y: 0 };

export const isSideways = ({ name, current }: View): boolean =>
  name === 'AndroidHorizontalScrollView' || current?.props.horizontal === true;

/** How far a finger can scroll what is in the view. */
const getReach = (view: View): Point => {
  const { name, current, frame } = view;
  const content = current?.children.at(-1)?.view.frame;
  if (!name.endsWith('ScrollView') || current?.props.scrollEnabled === false || !frame || !content) {
    return NOWHERE;
  }
  return isSideways(view)
    ? { x: Math.max(0, content.width - frame.width), y: 0 }
    : { x: 0, y: Math.max(0, content.height - frame.height) };
};

const clamp = (value: number, most: number): number => Math.min(Math.max(value, 0), most);

/** What is in the view follows the finger, as far as it goes. */
export const followFinger = (
  { view, start, offset = NOWHERE }: Contender,
  finger: Point,
  scroll: GestureHost['scroll'],
): void => {
  const reach = getReach(view);
  // The offset grows against the finger: from offset 0 and with a reach of 300, a finger 80 above
  // `start` gives 80, and one below it stays at 0.
  scroll(view, 'topScroll', {
    x: clamp(offset.x + start.x - finger.x, reach.x),
    y: clamp(offset.y + start.y - finger.y, reach.y),
  });
};

export const canScroll = (view: View): boolean => {
  // Content that fits its frame leaves a reach of 0, so the view does not contend for a finger by
  // itself.
  const { x, y } = getReach(view);
  return x + y > 0;
};
