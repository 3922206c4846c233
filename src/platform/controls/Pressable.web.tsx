import type { KeyboardEvent } from 'react';
import { type PressableProps, Pressable as RNPressable, View } from 'react-native';
import { getStateProps } from '#/platform/accessibility/getStateProps';
import { swallowClick } from '#/platform/gestures/swallowClick.web';

type SlopSides = { top?: number; right?: number; bottom?: number; left?: number };

/** In browsers an invisible layer widens the touch area, as `hitSlop` does on phones. */
// Needed until react-native-web has `hitSlop`.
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

const ONCE = { capture: true, once: true };

/**
 * The second half of a double click lands on the screen that the first has opened. It would select its text, or press
 * what happens to be there.
 */
const onMouseDown = ({ currentTarget }: { currentTarget: EventTarget }) => {
  const pressed = currentTarget as Element;
  const meetNext = (event: MouseEvent) => {
    const target = event.target as Element;
    if (event.detail < 2) return;
    if (!target.matches('input, textarea')) event.preventDefault();
    if (!pressed.contains(target)) document.addEventListener('mouseup', swallowClick, ONCE);
  };
  document.addEventListener('mousedown', meetNext, ONCE);
};

const mouseProps = { onMouseDown };

/** A browser takes the focus from a disabled control. A busy or `aria-disabled` one takes no press, and keeps it. */
const UNPRESSABLE = {
  disabled: undefined,
  'aria-disabled': true,
  pointerEvents: 'box-none',
  onPress: undefined,
  onPressIn: undefined,
} as const;

/** A key that is held down must not send another order once the first is through. */
const pressOnce: object = {
  onKeyDown: (event: KeyboardEvent) => {
    if (event.repeat && event.key === 'Enter') event.preventDefault();
  },
};

export const Pressable = ({ hitSlop, children, accessibilityState, ...props }: PressableProps) => (
  <RNPressable
    {...(accessibilityState && getStateProps(accessibilityState, props.role ?? props.accessibilityRole))}
    {...mouseProps}
    {...(accessibilityState?.busy !== undefined && pressOnce)}
    {...props}
    {...(props.disabled && (accessibilityState?.busy || props['aria-disabled']) && UNPRESSABLE)}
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
