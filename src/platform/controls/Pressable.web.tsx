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

/** The second half of a double click lands on the screen that the first has opened, and would select its text. */
const keepFromSelecting = (event: MouseEvent) => {
  if (event.detail > 1 && !(event.target as Element).matches('input, textarea')) event.preventDefault();
};

const mouseProps = {
  onMouseDown: () => document.addEventListener('mousedown', keepFromSelecting, { capture: true, once: true }),
};

export const Pressable = ({ hitSlop, children, accessibilityState, ...props }: PressableProps) => (
  <RNPressable
    {...(accessibilityState && getStateProps(accessibilityState, props.role ?? props.accessibilityRole))}
    {...mouseProps}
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
