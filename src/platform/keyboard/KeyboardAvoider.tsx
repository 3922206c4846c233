import type { PropsWithChildren } from 'react';
import { KeyboardAvoidingView } from 'react-native';
import { isIOS } from '#/platform/device/isIOS';

const FILL = { flex: 1 };

/** Fills what the on-screen keyboard leaves. Its parent must begin at the top of the window. */
export const KeyboardAvoider = ({ children }: PropsWithChildren) => (
  <KeyboardAvoidingView behavior={isIOS() ? 'padding' : 'height'} style={FILL}>
    {children}
  </KeyboardAvoidingView>
);
