import { useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import type { AppearingProps } from './Appearing';

/** A box that fades in and out, and takes no room while it is gone. One shown from the start is there at once. */
export const Appearing = ({
  isShown,
  comesFromAbove,
  leavesUpward,
  duration = 300,
  children,
  ...props
}: AppearingProps) => {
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
    const slides = isShown ? comesFromAbove : leavesUpward;
    const there = { opacity: 1, ...(slides && { translate: '0 0', marginBottom: '0px' }) };
    const above = { translate: '0 -24px', marginBottom: `${-element.offsetHeight}px` };
    const gone = { opacity: 0, ...(slides && above) };
    element.inert = !isShown;
    const motion = element.animate(isShown ? [gone, there] : [there, gone], {
      duration: matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : duration,
      easing: 'ease-in-out',
      fill: isShown ? 'none' : 'forwards',
    });
    motion.onfinish = () => setIsThere(isShown);
    return () => motion.cancel();
  }, [isShown, comesFromAbove, leavesUpward, duration]);

  return (
    isThere && (
      <View {...props} ref={host as never}>
        {content.current}
      </View>
    )
  );
};
