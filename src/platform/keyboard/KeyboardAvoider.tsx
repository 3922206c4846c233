import { type PropsWithChildren, useRef, useState } from 'react';
import { KeyboardAvoidingView, View, type ViewInstance } from 'react-native';
import { isIOS } from '#/platform/device/isIOS';

const FILL = { flex: 1 };

/** Fills what the on-screen keyboard leaves. */
export const KeyboardAvoider = ({ children }: PropsWithChildren) => {
  const area = useRef<ViewInstance>(null);
  const [top, setTop] = useState(0);
  // The view within knows its place in its parent only, and the keyboard's in the window.
  // At its first layout the screen may still be sliding in. When a field gets the focus, it has arrived.
  const measure = () => setTop(area.current?.getBoundingClientRect().y ?? 0);
  return (
    <View ref={area} style={FILL} onLayout={measure} onFocus={measure}>
      <KeyboardAvoidingView
        behavior={isIOS() ? 'padding' : 'height'}
        keyboardVerticalOffset={top}
        style={FILL}
      >
        {children}
      </KeyboardAvoidingView>
    </View>
  );
};
