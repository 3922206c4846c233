import { Keyboard } from 'react-native';

/** Word that the keyboard has gone may never come, as with one that floats. */
const LONGEST_WAIT_MS = 600;

/** Closes the on-screen keyboard and goes on when it has gone. Returns what ends the wait. */
export const afterKeyboard = (goOn: () => void): (() => void) => {
  if (!Keyboard.isVisible()) {
    goOn();
    return () => {};
  }
  const cancel = () => {
    subscription.remove();
    clearTimeout(timer);
  };
  const finish = () => {
    cancel();
    goOn();
  };
  const subscription = Keyboard.addListener('keyboardDidHide', finish);
  const timer = setTimeout(finish, LONGEST_WAIT_MS);
  Keyboard.dismiss();
  return cancel;
};
