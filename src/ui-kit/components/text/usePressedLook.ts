import { useState } from 'react';
import type { GestureResponderEvent, TextProps } from 'react-native';
import { getPressedTextDecorationLine } from './textStyles';

/** How each link in a text answers to a press: its line comes, or goes if it has one. */
export const usePressedLook = (
  isUnderlined: boolean,
  { onPressIn, onPressOut }: Pick<TextProps, 'onPressIn' | 'onPressOut'> = {},
) => {
  const [isPressed, setIsPressed] = useState(false);
  return {
    textDecorationLine: getPressedTextDecorationLine(isUnderlined, isPressed),
    suppressHighlighting: true,
    onPressIn: (event: GestureResponderEvent) => {
      setIsPressed(true);
      onPressIn?.(event);
    },
    onPressOut: (event: GestureResponderEvent) => {
      setIsPressed(false);
      onPressOut?.(event);
    },
  };
};
