import { isTouchScreen } from '#/platform/device/isTouchScreen.web';
import { DOUBLE_TAP_MS } from '#/platform/gestures/doubleTap';
import { navigationRef } from './navigationRef';

const focusAgain = (control: HTMLElement): void => {
  // On a touch screen a field would bring up the keyboard.
  if (document.activeElement !== document.body || isTouchScreen()) return;
  // It may have been drawn anew. The rows of a list share a name, and none of them is surely the one.
  const copies = document.querySelectorAll<HTMLElement>(`[data-testid="${control.dataset.testid}"]`);
  const inReach = [...copies].filter((copy) => !copy.closest('[inert]'));
  const again = control.isConnected ? control : inReach.length === 1 && inReach[0];
  // By now the user may have scrolled on.
  if (again) again.focus({ preventScroll: true });
};

/**
 * Whoever left a screen with the keyboard comes back to the control that led away, unless another has the focus by
 * then. Not at once, since somebody impatient who presses again would press that control.
 */
export const keepFocusOnReturn = (): void => {
  const navigation = navigationRef.current;
  const getScreen = () => navigation?.getCurrentRoute()?.key ?? '';
  /** By the screen that they led away from. */
  const openers = new Map<string, HTMLElement>();
  let screen = getScreen();
  let lastUsed: HTMLElement | undefined;
  let awaited: HTMLElement | undefined;
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      if (awaited) focusAgain(awaited);
      awaited = undefined;
    }, DOUBLE_TAP_MS);
  };

  navigation?.addListener('state', () => {
    const next = getScreen();
    if (next === screen) return;
    awaited = openers.get(next);
    openers.delete(next);
    // Whoever goes back leaves a screen that is gone.
    if (lastUsed && !awaited) openers.set(screen, lastUsed);
    screen = next;
    lastUsed = undefined;
    wait();
  });
  const onKeyDown = () => {
    lastUsed = document.activeElement as HTMLElement;
    if (awaited) wait();
  };
  const onPointerDown = () => {
    lastUsed = undefined;
    awaited = undefined;
  };
  document.addEventListener('keydown', onKeyDown, true);
  document.addEventListener('pointerdown', onPointerDown, true);
};
