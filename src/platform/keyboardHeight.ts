import { Keyboard, type KeyboardEvent } from 'react-native';

/** Tells how much of the window's bottom the on-screen keyboard covers, whenever that changes. */
export const followKeyboardHeight = (onChange: (height: number) => void): (() => void) => {
  const follow = ({ endCoordinates }: KeyboardEvent) => onChange(endCoordinates.height);
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', follow),
    Keyboard.addListener('keyboardDidHide', () => onChange(0)),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
};
