import { useEffect, useRef } from 'react';

/** For a panel that takes the keyboard's focus while it is open, and then hands it back. */
export const usePanelFocus = (isOpen: boolean) => {
  const ref = useRef<HTMLElement>(null);
  // Read while drawing: once the panel is open, what opened it is out of reach and has lost the focus.
  const opener = useRef<HTMLElement | null>(null);
  if (isOpen) opener.current ??= document.activeElement as HTMLElement | null;
  useEffect(() => {
    if (isOpen) ref.current?.focus({ preventScroll: true });
    else {
      opener.current?.focus({ preventScroll: true });
      opener.current = null;
    }
  }, [isOpen]);
  return { ref, tabIndex: -1 };
};
