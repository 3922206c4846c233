import { addBackHandler, type BackHandler, hasBackHandler, pressBack } from './backHandlers';
import type { ModalLevel } from './ModalLevel';

let backButton: { destroy: () => void } | undefined;

/** On a phone the browser's back button then asks here first. Without it, a press leaves the page under a sheet. */
const watchBackButton = (): void => {
  // Not every browser has one.
  if (backButton || !hasBackHandler() || typeof CloseWatcher !== 'function') return;
  const watcher = new CloseWatcher();
  watcher.onclose = () => {
    backButton = undefined;
    // A press that nobody wants is the last to be asked about, so nobody is kept on a page.
    if (pressBack()) watchBackButton();
  };
  backButton = watcher;
};

/** Only this key's own release, which may also never come. */
const keepFromOthers = (event: KeyboardEvent): void => {
  if (event.key === 'Escape') event.stopPropagation();
};

const onKeyDown = (event: KeyboardEvent): void => {
  if (event.key !== 'Escape' || event.defaultPrevented || !pressBack()) return;
  event.preventDefault();
  // A drawer closes when the key comes up, and would go together with the sheet over it.
  window.addEventListener('keyup', keepFromOthers, { capture: true, once: true });
};

/**
 * Calls the handler when Escape or a phone's back button is pressed, which is how people close what lies over a page.
 * One that returns true consumes the press.
 */
export const onHardwareBack = (handler: BackHandler, level: ModalLevel): (() => void) => {
  if (!hasBackHandler()) document.addEventListener('keydown', onKeyDown);
  const remove = addBackHandler(handler, level);
  watchBackButton();
  return () => {
    remove();
    if (hasBackHandler()) return;
    document.removeEventListener('keydown', onKeyDown);
    backButton?.destroy();
    backButton = undefined;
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
    } else if (isReturning) pressBack();
  };
  // The navigation hears of it too. With this address it stays where it is.
  window.history.replaceState(window.history.state, '', '/');
  window.history.pushState({ id }, '');
  window.addEventListener('popstate', onPopState);
  return () => window.removeEventListener('popstate', onPopState);
};
