import type { ViewProps } from 'react-native';

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

/** What moves a row by one for those who cannot drag it: on phones the gestures by which screen readers adjust. */
export const getStepProps = (onStep: (by: 1 | -1) => void): ViewProps => ({
  accessibilityRole: 'adjustable',
  accessibilityActions: ACTIONS,
  onAccessibilityAction: ({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? -1 : 1),
});
