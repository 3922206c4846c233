import type { AccessibilityState, ViewProps } from 'react-native';

/** Tells screen readers the state of a view in its role. `Pressable` does so by itself. */
export const getStateProps = (state: AccessibilityState, _role?: string): ViewProps => ({
  accessibilityState: state,
});
