import { type RefObject, useCallback, useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { swallow } from '#/platform/gestures/swallowClick.web';

/** Until the next press the browser neither scrolls with the finger nor clicks where it is let go. */
export const usePageHold = (area: RefObject<HostInstance | null>): (() => void) => {
  const isHeld = useRef(false);
  useEffect(() => {
    const element = area.current as unknown as HTMLElement;
    const listening = new AbortController();
    const options = { capture: true, passive: false, signal: listening.signal };
    const letGo = () => {
      isHeld.current = false;
    };
    const hold = (event: Event) => {
      if (isHeld.current && event.cancelable) event.preventDefault();
    };
    // The keyboard clicks too, without any press.
    const keepFromClicking = (event: MouseEvent) => {
      if (isHeld.current && event.detail > 0) swallow(event);
    };
    element.addEventListener('pointerdown', letGo, options);
    element.addEventListener('touchmove', hold, options);
    element.addEventListener('click', keepFromClicking, options);
    return () => listening.abort();
  }, [area]);
  return useCallback(() => {
    isHeld.current = true;
  }, []);
};
