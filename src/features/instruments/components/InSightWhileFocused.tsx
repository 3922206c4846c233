import { useIsFocused } from '@react-navigation/native';
import { type PropsWithChildren, useEffect, useState } from 'react';
import { InSight } from '#/platform/scrolling/inSight';

/** Time to paint the screen that comes. */
const DELAY_MS = 50;

/**
 * For the content of a screen: out of sight, as its sections are told, while another screen covers it. They hear of it
 * a moment late, because all of them draw again then, and the screen that comes is to be drawn first.
 *
 * No `useDeferredValue`: React drops such a drawing halfway when the user comes back meanwhile, and the cards that have
 * drawn by then would have stopped following their prices for good.
 */
export const InSightWhileFocused = ({ children }: PropsWithChildren) => {
  const isFocused = useIsFocused();
  const [isInSight, setIsInSight] = useState(isFocused);
  useEffect(() => {
    const timer = setTimeout(() => setIsInSight(isFocused), DELAY_MS);
    return () => clearTimeout(timer);
  }, [isFocused]);
  return <InSight value={isInSight}>{children}</InSight>;
};
