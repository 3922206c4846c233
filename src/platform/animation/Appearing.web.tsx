import { useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import type { AppearingProps } from './Appearing';

const DURATION_MS = 300;

/** A box that fades in and out, and takes no room while it is gone. One shown from the start is there at once. */
export const Appearing = ({ isShown, leavesUpward, children, ...props }: AppearingProps) => {
  const host = useRef<HTMLElement>(null);
  const wasShown = useRef(isShown);
  const [isThere, setIsThere] = useState(isShown);
  if (isShown && !isThere) setIsThere(true);
  // It leaves with what it held last.
  const content = useRef(children);
  if (isShown) content.current = children;

  useLayoutEffect(() => {
    if (wasShown.current === isShown) return;
    wasShown.current = isShown;
    const element = host.current!;
    const duration = matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : DURATION_MS;
    const upward = leavesUpward && {
      translate: ['0 0', '0 -24px'],
      marginBottom: ['0px', `${-element.offsetHeight}px`],
    };
    element.inert = !isShown;
    const motion = isShown
      ? element.animate({ opacity: [0, 1] }, duration)
      : element.animate(
          { opacity: [1, 0], ...upward },
          { duration, easing: 'ease-in-out', fill: 'forwards' },
        );
    motion.onfinish = () => setIsThere(isShown);
    return () => motion.cancel();
  }, [isShown, leavesUpward]);

  return (
    isThere && (
      <View {...props} ref={host as never}>
        {content.current}
      </View>
    )
  );
};
