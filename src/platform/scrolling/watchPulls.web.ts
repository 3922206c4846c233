import { followDrag } from '#/platform/gestures/followDrag.web';

type Pulls = {
  canPull: () => boolean;
  /** How far below its start the pointer is. */
  onPull: (distance: number) => void;
  /** With the distance at which it was let go, or 0 if the browser took it away. */
  onEnd: (distance: number) => void;
};

/** Whether the list and all that scrolls between it and the pointer are at their top. */
const isAtTop = (list: HTMLElement, inner: Element | null): boolean =>
  inner !== null && inner.scrollTop < 1 && (inner === list || isAtTop(list, inner.parentElement));

/** Tells of each finger or mouse that pulls a list down from its very top, until the returned function is called. */
export const watchPulls = (list: HTMLElement, { canPull, onPull, onEnd }: Pulls): (() => void) => {
  let distance: number | undefined;

  const follow = (down: PointerEvent) => {
    if (!isAtTop(list, down.target as Element)) return;
    followDrag(list, down, {
      isMeant: (x, y) => y > Math.abs(x) && canPull(),
      onMove: (_x, y) => {
        distance = Math.max(0, y);
        onPull(distance);
      },
      onEnd: (isReleased) => {
        onEnd(isReleased ? (distance ?? 0) : 0);
        distance = undefined;
      },
    });
  };

  // Otherwise the browser takes the finger for a scroll of its own.
  const keepFinger = (event: TouchEvent) => {
    if (distance !== undefined && event.cancelable) event.preventDefault();
  };
  // A scroll has to wait for such a listener before it begins, so there is one only at the top.
  const listenAtTop = () => {
    if (list.scrollTop < 1) list.addEventListener('touchmove', keepFinger, { passive: false });
    else list.removeEventListener('touchmove', keepFinger);
  };

  listenAtTop();
  list.addEventListener('scroll', listenAtTop);
  list.addEventListener('pointerdown', follow);
  return () => {
    list.removeEventListener('touchmove', keepFinger);
    list.removeEventListener('scroll', listenAtTop);
    list.removeEventListener('pointerdown', follow);
  };
};
