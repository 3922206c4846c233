import { dismissKeyboard } from './dismissKeyboard.web';

/** A browser does not tell when its keyboard has gone, so there is nothing to wait for. */
export const afterKeyboard = (goOn: () => void): (() => void) => {
  dismissKeyboard();
  goOn();
  return () => {};
};
