import { Keyboard } from 'react-native';
import { isTouchScreen } from '#/platform/device/isTouchScreen.web';

/** Closes the on-screen keyboard. Whoever types on real keys keeps their place. */
export const dismissKeyboard = (): void => {
  if (isTouchScreen()) Keyboard.dismiss();
};
