import { Keyboard, type KeyboardMetrics } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { isIOS } from '#/platform/device/isIOS';

/** Android leaves the navigation bar, which the keyboard covers as well, out of the keyboard's height. */
const barHeight = isIOS() ? 0 : (initialWindowMetrics?.insets.bottom ?? 0);

/** Tells how much of the window's bottom the on-screen keyboard covers, whenever that changes. */
export const followKeyboardHeight = (onChange: (height: number) => void): (() => void) => {
  const tell = ({ height }: KeyboardMetrics) => onChange(height > 0 ? height + barHeight : 0);
  // It may be up already.
  const present = Keyboard.metrics();
  if (present) tell(present);
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => tell(endCoordinates)),
    Keyboard.addListener('keyboardDidHide', () => onChange(0)),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
};
