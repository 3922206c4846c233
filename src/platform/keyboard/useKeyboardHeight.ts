import { useSyncExternalStore } from 'react';
import { createEvent } from '#/platform/events/createEvent';
import { followKeyboardHeight } from './keyboardHeight';

let currentHeight = 0;
const change = createEvent();

// From the start, for a view that appears while the keyboard is up hears nothing of it.
followKeyboardHeight((height) => {
  currentHeight = height;
  change.report();
});

/** How much of the window's bottom the on-screen keyboard covers. */
export const useKeyboardHeight = (): number =>
  useSyncExternalStore(
    change.subscribe,
    () => currentHeight,
    () => 0,
  );
