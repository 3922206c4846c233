import { type PropsWithChildren, type ReactNode, useId, useSyncExternalStore } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { FIELD_GROUP_ID, findFieldBeside, followFocusedField, getFocusedField } from './keyboardFields';
import { useKeyboardHeight } from './useKeyboardHeight';

/** Real keys leave no more than a strip of suggestions on the screen. */
const SMALLEST_KEYBOARD = 100;

/**
 * A bar on top of the on-screen keyboard, and nothing while there is none. It stands in a view that ends at the
 * window's bottom. `KeyboardToolbarView` of the kit draws it, with its buttons.
 */
export const KeyboardToolbar = ({
  testID,
  style,
  children,
}: PropsWithChildren<{ testID?: string; style?: StyleProp<ViewStyle> }>) => {
  const height = useKeyboardHeight();
  if (height < SMALLEST_KEYBOARD) return null;
  return (
    <View {...keepFocus} testID={testID} role="toolbar" style={[styles.bar, { bottom: height }, style]}>
      {children}
    </View>
  );
};

/** Leads to the field before or after the one in focus. Without one there, `goThere` is missing. */
export const FieldStep = ({
  step,
  children,
}: {
  step: -1 | 1;
  children: (goThere: (() => void) | undefined) => ReactNode;
}) => {
  useSyncExternalStore(followFocusedField, getFocusedField, () => null);
  return children(findFieldBeside(step) && (() => findFieldBeside(step)?.focus()));
};

/** The buttons of a toolbar lead to no field outside of the group that holds the one in focus. */
export const FieldGroup = ({ children }: PropsWithChildren) => (
  <View id={`${FIELD_GROUP_ID}${useId()}`}>{children}</View>
);

const styles = StyleSheet.create({ bar: { position: 'absolute', left: 0, right: 0 } });
