import { type PropsWithChildren, useEffect, useState } from 'react';
import { View } from 'react-native';
import { followKeyboardHeight } from './keyboardHeight';

/** Fills what the on-screen keyboard leaves. The browsers of phones lay it over the page. */
export const KeyboardAvoider = ({ children }: PropsWithChildren) => {
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  useEffect(() => followKeyboardHeight(setKeyboardHeight), []);
  return <View style={{ flex: 1, paddingBottom: keyboardHeight }}>{children}</View>;
};
