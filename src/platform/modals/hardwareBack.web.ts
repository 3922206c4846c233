const handlers: (() => boolean)[] = [];

const press = (): boolean => handlers.toReversed().some((handler) => handler());

const onKeyDown = (event: KeyboardEvent): void => {
  if (event.key !== 'Escape' || event.defaultPrevented) return;
  if (press()) event.preventDefault();
};

/**
 * Calls the handler when Escape is pressed, which is how people close what lies over a page. The latest one is
 * asked first, and one that returns true consumes the press.
 */
export const onHardwareBack = (handler: () => boolean): (() => void) => {
  if (handlers.length === 0) document.addEventListener('keydown', onKeyDown);
  handlers.push(handler);
  return () => {
    handlers.splice(handlers.indexOf(handler), 1);
    if (handlers.length === 0) document.removeEventListener('keydown', onKeyDown);
  };
};

/** The browser needs less to get from one page to the next. */
const RETURN_MS = 500;

/**
 * For a screen without an address whose steps are no pages: until it is released, the browser's way back presses the
 * back button. It would leave all the steps at once.
 */
export const takeBrowserBack = (): (() => void) => {
  const id = `steps since ${Date.now()}`;
  let returning: ReturnType<typeof setTimeout> | undefined;
  const onPopState = ({ state }: PopStateEvent): void => {
    const isReturning = returning !== undefined;
    clearTimeout(returning);
    returning = undefined;
    if (state?.id !== id) {
      // Without an effect after a press on "forward", which opens a page over this one again.
      window.history.forward();
      returning = setTimeout(() => {
        returning = undefined;
      }, RETURN_MS);
    } else if (isReturning) press();
  };
  // The navigation hears of it too. With this address it stays where it is.
  window.history.replaceState(window.history.state, '', '/');
  window.history.pushState({ id }, '');
  window.addEventListener('popstate', onPopState);
  return () => window.removeEventListener('popstate', onPopState);
};
