import { useState } from 'react';
import { type DerivedValue, useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** The properties that keep touches and screen readers out of a view while `visibility` is 0. */
export const useOutOfReach = (visibility: DerivedValue<number>) => {
  const [isGone, setIsGone] = useState(false);
  useAnimatedReaction(
    () => visibility.get() === 0,
    (now, before) => {
      if (now !== before) scheduleOnRN(setIsGone, now);
    },
  );
  return { 'aria-hidden': isGone, pointerEvents: isGone ? 'none' : 'auto' } as const;
};
