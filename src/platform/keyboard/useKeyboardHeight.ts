import { useSyncExternalStore } from 'react';
import { followKeyboardHeight } from './keyboardHeight';

let currentHeight = 0;
const observers = new Set<() => void>();

// From the start, for a view that appears while the keyboard is up hears nothing of it.
followKeyboardHeight((height) => {
  currentHeight = height;
  for (const observer of observers) observer();
});

const observe = (observer: () => void) => {
  observers.add(observer);
  return () => {
    observers.delete(observer);
  };
};

/** How much of the window's bottom the on-screen keyboard covers. */
export const useKeyboardHeight = (): number =>
  useSyncExternalStore(
    observe,
    () => currentHeight,
    () => 0,
  );
