import type { AccessibilityState, ViewProps } from 'react-native';

const SELECTABLE = ['tab', 'option'];
const CHECKABLE = ['radio', 'checkbox', 'switch'];

/**
 * On phones anything can be selected, in browsers only tabs and options. A radio is checked instead, and anything
 * else is the current one of its kind, unless it tells that it is open.
 */
export const getStateProps = (state: AccessibilityState, role = ''): ViewProps => {
  const { selected, ...rest } = state;
  if (SELECTABLE.includes(role)) return { accessibilityState: state };
  if (CHECKABLE.includes(role)) return { accessibilityState: { ...rest, checked: rest.checked ?? selected } };
  const current: object = selected && !rest.expanded ? { 'aria-current': true } : {};
  return { accessibilityState: rest, ...current };
};
