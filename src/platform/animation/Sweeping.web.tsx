import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { SweepingProps } from './Sweeping';

/** A box that moves sideways from the moment it is shown. The browser draws this without the app's help. */
export const Sweeping = ({ from, to, durationMs, isEndless = false, style, ...props }: SweepingProps) => {
  const host = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const motion = host.current!.animate(
      { transform: [`translateX(${from}px)`, `translateX(${to}px)`] },
      isEndless
        ? { duration: durationMs, iterations: Infinity }
        : { duration: durationMs, easing: 'ease-out' },
    );
    return () => motion.cancel();
  }, [from, to, durationMs, isEndless]);
  return <View {...props} ref={host as never} style={[style, { transform: [{ translateX: to }] }]} />;
};
