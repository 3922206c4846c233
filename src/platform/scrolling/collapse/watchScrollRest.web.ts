/** Without a scroll event for so long, and with nothing holding it, a view is at rest. In milliseconds. */
const REST = 140;
/** A wheel with notches turns by at least so many pixels, a touch pad mostly by few. */
const NOTCH = 100;

/**
 * Tells when the user's scrolling has ended, and its direction if it came from a key or a notch of a wheel. Not
 * every browser has an event for that. The function returned ends the watch.
 */
export const watchScrollRest = (
  scroller: HTMLElement,
  onRest: (step?: 'up' | 'down') => void,
): (() => void) => {
  const watch = new AbortController();
  const options = { signal: watch.signal, passive: true, capture: true };
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isHeld = false;
  let isStep = false;
  let direction: 'up' | 'down' | undefined;
  let offset = scroller.scrollTop;

  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      if (isHeld || !direction) return;
      onRest(isStep ? direction : undefined);
      direction = undefined;
    }, REST);
  };
  const onScroll = () => {
    const { scrollTop } = scroller;
    if (scrollTop !== offset) direction = scrollTop > offset ? 'down' : 'up';
    offset = scrollTop;
    wait();
  };
  const hold = () => {
    isHeld = true;
    isStep = false;
  };
  const release = () => {
    isHeld = false;
    wait();
  };
  const step = (isOne: boolean) => {
    isHeld = false;
    isStep = isOne;
  };

  scroller.addEventListener('scroll', onScroll, { ...options, capture: false });
  scroller.addEventListener('keydown', () => step(true), options);
  scroller.addEventListener(
    'wheel',
    (event) => step(event.deltaMode !== event.DOM_DELTA_PIXEL || Math.abs(event.deltaY) >= NOTCH),
    options,
  );
  // Pointer events would not do: a browser cancels them when it begins to scroll.
  for (const name of ['touchstart', 'mousedown']) scroller.addEventListener(name, hold, options);
  for (const name of ['touchend', 'touchcancel', 'mouseup']) window.addEventListener(name, release, options);
  return () => {
    watch.abort();
    clearTimeout(timer);
  };
};
