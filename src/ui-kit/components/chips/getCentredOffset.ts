import type { Frame } from '#/platform/scrolling/keepFrame';

/** How far to scroll so that the item stands in the middle, as far as the content allows. */
export const getCentredOffset = (item: Frame, stripWidth: number, furthest: number): number =>
  Math.min(furthest, Math.max(0, item.offset + (item.width - stripWidth) / 2));
