/**
 * Goes on at once, before it returns, so nothing is left to cancel.
 */
export const afterKeyboard = (goOn: () => void): (() => void) => {
  goOn();
  return () => {};
};
