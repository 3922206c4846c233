import { BackHandler } from 'react-native';

/** Calls the handler when the phone's back button is pressed. One that returns true consumes the press. */
export const onHardwareBack = (handler: () => boolean): (() => void) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
};

/** Phones have no other way back. */
export const takeBrowserBack = (): (() => void) => () => {};
