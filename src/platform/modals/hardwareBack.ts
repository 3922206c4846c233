import { BackHandler, type NativeEventSubscription } from 'react-native';
import { addBackHandler, type BackHandler as Handler, pressBack } from './backHandlers';
import type { ModalLevel } from './ModalLevel';

let subscription: NativeEventSubscription | undefined;

/** Calls the handler when the phone's back button is pressed. One that returns true consumes the press. */
export const onHardwareBack = (handler: Handler, level: ModalLevel): (() => void) => {
  // Anew each time: a drawer listens by itself, and whoever came last hears of a press first.
  subscription?.remove();
  subscription = BackHandler.addEventListener('hardwareBackPress', pressBack);
  return addBackHandler(handler, level);
};

/** Phones have no other way back. */
export const takeBrowserBack = (): (() => void) => () => {};
