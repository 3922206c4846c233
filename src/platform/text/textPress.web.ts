import type { GestureResponderEvent, TextProps } from 'react-native';

type Press = PointerEvent & GestureResponderEvent;

/**
 * Browsers tell a text of clicks alone. A link also says when a finger or a mouse holds it, and Enter presses it even
 * if it has no address of its own.
 */
export const getPressProps = ({
  onPress,
  onPressIn,
  onPressOut,
  ...props
}: TextProps & { href?: string }): object | undefined =>
  onPress || props.href
    ? {
        onPointerDown: (event: Press) => event.button === 0 && onPressIn?.(event),
        onPointerUp: onPressOut,
        // Also after a touch that has become a scroll.
        onPointerLeave: onPressOut,
        onKeyDown: (event: KeyboardEvent & GestureResponderEvent) => {
          if (!onPress || event.key !== 'Enter') return;
          // What the link stands in may be a control too.
          event.stopPropagation();
          onPress(event);
        },
      }
    : undefined;
