/*
 * Tells taps from swipes with plain pointer events. A press leaves its place in a ref, and the
 * release compares its own place with that and reports a swipe, a tap or nothing. Arrow keys
 * become single steps, and assistive technology meets the view as a slider.
 */
import { type FocusEvent, type PointerEvent, useRef } from 'react';
import { View, type ViewProps, type ViewStyle } from 'react-native';
import { getGridKeyProps } from '#/platform/accessibility/gridKeys';
import type { PagingAreaProps } from './PagingArea';

// Otherwise the browser takes a swipe for itself.
const area = { touchAction: 'pinch-zoom', userSelect: 'none', outlineOffset: -2 } as ViewStyle;

/** An empty area over pages, where taps, swipes and the arrow keys turn them. It needs no gesture library. */
export const PagingArea = ({
  slack,
  onSwipe,
  onTap,
  onStep,
  onKeyboardFocusChange,
  accessibilityValue: { min, max, now, text },
  style,
  ...props
}: PagingAreaProps) => {
  const start = useRef<{ x: number; y: number }>(undefined);
  const handlers = {
    onPointerDown: ({ button, clientX, clientY, currentTarget, pointerId }: PointerEvent<HTMLElement>) => {
      if (button !== 0) return;
      start.current = { x: clientX, y: clientY };
      // With the capture, the release arrives here even when the pointer has left the area.
      currentTarget.setPointerCapture(pointerId);
    },
    onPointerUp: ({ clientX, clientY }: PointerEvent) => {
      const from = start.current;
      // Cleared before anything is decided, so that one press gives at most one report.
      start.current = undefined;
      if (!from) return;
      // With a slack of 10, 25 to the left swipes by -25, 4 sideways is a tap, and 4 sideways with
      // 30 down is neither.
      if (Math.abs(clientX - from.x) > slack) onSwipe(clientX - from.x);
      else if (Math.abs(clientY - from.y) <= slack) onTap(clientX < window.innerWidth / 2);
    },
    onPointerCancel: () => {
      start.current = undefined;
    },
    onFocus: ({ target }: FocusEvent) => onKeyboardFocusChange(target.matches(':focus-visible')),
    onBlur: () => onKeyboardFocusChange(false),
  } as object as ViewProps;
  return (
    <View
      {...props}
      {...handlers}
      {...getGridKeyProps(({ columns, rows }) => onStep(columns - rows > 0 ? 1 : -1))}
      role="slider"
      tabIndex={0}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={now}
      aria-valuetext={text}
      style={[area, style]}
    />
  );
};
