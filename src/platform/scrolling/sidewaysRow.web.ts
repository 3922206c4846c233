import type { FocusEvent, PointerEvent, TouchEvent } from 'react';
import { followDrag } from '#/platform/gestures/followDrag.web';
import type { SidewaysRowProps } from './sidewaysRow';

/** Where the last pointer went down in a row. */
let start = { x: 0, y: 0 };

const isSideways = (x: number, y: number): boolean => Math.abs(x) >= Math.abs(y);

const canScroll = (row: HTMLElement): boolean =>
  row.scrollWidth > row.clientWidth && getComputedStyle(row).overflowX !== 'hidden';

const onPointerDown = ({ currentTarget: row, nativeEvent: down }: PointerEvent<HTMLElement>) => {
  start = { x: down.clientX, y: down.clientY };
  // React also tells of what happens in a sheet that was opened from the row.
  if (down.pointerType !== 'mouse' || !row.contains(down.target as Node)) return;
  const { scrollLeft } = row;
  followDrag(row, down, {
    isMeant: (x, y) => isSideways(x, y) && canScroll(row),
    onMove: (x) => {
      row.scrollLeft = scrollLeft - x;
    },
  });
};

/** Browsers leave alone what is only half in sight. */
const onFocus = ({ target }: FocusEvent<HTMLElement>) => {
  if (target.matches(':focus-visible')) target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
};

/** A sheet around the row would keep a finger from scrolling it if the finger sinks in the least. */
const onTouchMoveCapture = (event: TouchEvent<HTMLElement>) => {
  const { currentTarget: row, cancelable, target, touches } = event;
  const { clientX, clientY } = touches[0]!;
  const isForRow = row.contains(target as Node) && isSideways(clientX - start.x, clientY - start.y);
  if (cancelable && isForRow && canScroll(row)) event.stopPropagation();
};

/**
 * For a `ScrollView`, `FlatList` or `FlashList` that scrolls sideways, in place of `horizontal`. Browsers move such
 * a row for a finger, but not for a mouse.
 */
export const sidewaysRow = {
  horizontal: true,
  showsHorizontalScrollIndicator: false,
  // The page's own styles know the row by this.
  dataSet: { sideways: true },
  onFocus,
  onPointerDown,
  onTouchMoveCapture,
} as SidewaysRowProps;
