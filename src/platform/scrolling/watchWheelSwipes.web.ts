/** How far the fingers on a trackpad move before they swipe. */
const SLACK = 20;
/** A trackpad goes on reporting a swipe while it dies away, and is quiet for so long before the next. */
const QUIET_MS = 120;

/** Tells of each sideways swipe on a trackpad, with 1 to the right and -1 to the left, until it is ended. */
export const watchWheelSwipes = (element: HTMLElement, onSwipe: (step: number) => void): (() => void) => {
  let way = 0;
  let latest = 0;
  const follow = (event: WheelEvent) => {
    if (Math.abs(event.deltaX) <= Math.abs(event.deltaY)) return;
    // The browser would go back to the page before.
    event.preventDefault();
    if (event.timeStamp - latest > QUIET_MS) way = 0;
    latest = event.timeStamp;
    const before = way;
    way += event.deltaX;
    if (Math.abs(before) < SLACK && Math.abs(way) >= SLACK) onSwipe(Math.sign(way));
  };
  element.addEventListener('wheel', follow, { passive: false });
  return () => element.removeEventListener('wheel', follow);
};
