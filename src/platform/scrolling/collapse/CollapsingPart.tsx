/*
 * Derives one opacity from the list's offset and the card's height, and uses it both to fade the
 * view and to put it out of reach at 0. The part named `card` also measures the height that the
 * others go by.
 */
import { type PropsWithChildren, use, useEffect } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useDerivedValue } from 'react-native-reanimated';
import { type FadingPart, getOpacity } from './collapseRules';
import { CollapseValuesContext } from './collapseValues';
import { useOutOfReach } from './useOutOfReach';

export type CollapsingPartProps = PropsWithChildren<{ part: FadingPart; style?: StyleProp<ViewStyle> }>;

/** Fades as the `CollapsingList` around it scrolls. While it cannot be seen, nothing in it can be reached. */
export const CollapsingPart = ({ part, style, children }: CollapsingPartProps) => {
  const { offset, card } = use(CollapseValuesContext)!;
  const opacity = useDerivedValue(() => getOpacity(part, offset.get(), card.get()));
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  const reach = useOutOfReach(opacity);
  const isCard = part === 'card';
  // Once the card is gone its height has to go too. At 0 the title is fully opaque and the summary
  // hidden at any offset.
  useEffect(() => (isCard ? () => card.set(0) : undefined), [isCard, card]);

  return (
    <Animated.View
      {...reach}
      onLayout={isCard ? ({ nativeEvent: { layout } }) => card.set(layout.height) : undefined}
      style={[style, fading]}
    >
      {children}
    </Animated.View>
  );
};
