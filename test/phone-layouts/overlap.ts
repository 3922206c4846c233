import type { Frame } from '../phone/View.ts';

/** What two places have in common. It has no size where they have nothing. */
export const overlap = (one: Frame, other: Frame): Frame => {
  const x = Math.max(one.x, other.x);
  const y = Math.max(one.y, other.y);
  const width = Math.min(one.x + one.width, other.x + other.width) - x;
  const height = Math.min(one.y + one.height, other.y + other.height) - y;
  return { x, y, width: Math.max(0, width), height: Math.max(0, height) };
};
