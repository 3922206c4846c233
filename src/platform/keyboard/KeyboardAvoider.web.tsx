import { type PropsWithChildren, useEffect, useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import { followKeyboardHeight } from './keyboardHeight';

/** Fills what the on-screen keyboard leaves. The browsers of phones lay it over the page. */
export const KeyboardAvoider = ({ children }: PropsWithChildren) => {
  const view = useRef<ViewInstance>(null);
  const [coveredHeight, setCoveredHeight] = useState(0);
  useEffect(
    () =>
      followKeyboardHeight((height) => {
        // The bar of the tabs may lie below, and the screen may still be on its way up.
        const bottom = view.current?.getBoundingClientRect().bottom ?? window.innerHeight;
        setCoveredHeight(Math.max(0, height - Math.max(0, window.innerHeight - bottom)));
      }),
    [],
  );
  return (
    <View ref={view} style={{ flex: 1, paddingBottom: coveredHeight }}>
      {children}
    </View>
  );
};
