import { isTouchScreen } from '#/platform/device/isTouchScreen.web';
import { DOUBLE_TAP_MS } from '#/platform/gestures/doubleTap';
import { navigationRef } from './navigationRef';

const focusAgain = (control: HTMLElement): void => {
  // On a touch screen a field would bring up the keyboard.
  if (document.activeElement !== document.body || isTouchScreen()) return;
  // Lists draw their rows anew. What lies on a covered screen does not take the focus.
  const copies = document.querySelectorAll<HTMLElement>(`[data-testid="${control.dataset.testid}"]`);
  for (const each of control.isConnected ? [control] : copies) each.focus();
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
    if (lastUsed) openers.set(screen, lastUsed);
    screen = next;
    lastUsed = undefined;
    awaited = openers.get(next);
    openers.delete(next);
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
