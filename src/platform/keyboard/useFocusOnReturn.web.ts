import { useEffect, useRef } from 'react';
import { isTouchScreen } from '#/platform/device/isTouchScreen.web';
import { DOUBLE_TAP_MS } from '#/platform/gestures/doubleTap';

const focusAgain = (control: HTMLElement): void => {
  // On a touch screen a field would bring up the keyboard.
  if (document.activeElement !== document.body || isTouchScreen()) return;
  // Lists draw their rows anew. What lies on a covered screen does not take the focus.
  const copies = document.querySelectorAll<HTMLElement>(`[data-testid="${control.dataset.testid}"]`);
  for (const each of control.isConnected ? [control] : copies) each.focus();
};

/**
 * For a screen: whoever left it with the keyboard comes back to the control that led away, unless another has the
 * focus by then. Not at once, since somebody impatient who presses again would press that control.
 */
export const useFocusOnReturn = (isInFront: boolean): void => {
  const lastUsed = useRef<HTMLElement | null>(null);
  useEffect(() => {
    if (!isInFront) return undefined;
    let opener = lastUsed.current;
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(() => {
        if (opener) focusAgain(opener);
        opener = null;
      }, DOUBLE_TAP_MS);
    };
    const onKeyDown = () => {
      lastUsed.current = document.activeElement as HTMLElement;
      if (opener) wait();
    };
    const onPointerDown = () => {
      lastUsed.current = null;
      opener = null;
    };
    wait();
    document.addEventListener('keydown', onKeyDown, true);
    document.addEventListener('pointerdown', onPointerDown, true);
    return () => {
      clearTimeout(timer);
      document.removeEventListener('keydown', onKeyDown, true);
      document.removeEventListener('pointerdown', onPointerDown, true);
    };
  }, [isInFront]);
};
