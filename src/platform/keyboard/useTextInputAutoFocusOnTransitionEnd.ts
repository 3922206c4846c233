import { useEffect, useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { isScreenCovered } from '../modals/backHandlers';

/** By then a screen has slid in. A keyboard that comes earlier makes it stutter. */
const TRANSITION_MS = 300;

/** For the field with which a screen begins. */
export const useTextInputAutoFocusOnTransitionEnd = () => {
  const inputRef = useRef<TextInputInstance>(null);
  useEffect(() => {
    const timer = setTimeout(() => {
      // The user may have been faster, and opened a sheet.
      if (!isScreenCovered()) inputRef.current?.focus();
    }, TRANSITION_MS);
    return () => clearTimeout(timer);
  }, []);
  return { inputRef };
};
