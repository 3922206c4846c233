import { type PressableProps, Pressable as RNPressable, View } from 'react-native';
import { getStateProps } from '#/platform/accessibility/getStateProps';

type SlopSides = { top?: number; right?: number; bottom?: number; left?: number };

/** In browsers an invisible layer widens the touch area, as `hitSlop` does on phones. */
const TouchArea = ({ hitSlop }: { hitSlop: number | SlopSides }) => {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof hitSlop === 'number'
    ? { top: hitSlop, right: hitSlop, bottom: hitSlop, left: hitSlop }
    : hitSlop;
  return (
    <View
      aria-hidden
      style={{ position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left }}
    />
  );
};

export const Pressable = ({ hitSlop, children, accessibilityState, ...props }: PressableProps) => (
  <RNPressable
    {...(accessibilityState && getStateProps(accessibilityState, props.role ?? props.accessibilityRole))}
    {...props}
  >
    {hitSlop
      ? (state) => (
          <>
            {typeof children === 'function' ? children(state) : children}
            <TouchArea hitSlop={hitSlop} />
          </>
        )
      : children}
  </RNPressable>
);
