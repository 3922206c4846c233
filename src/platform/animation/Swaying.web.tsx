/*
 * Swings the box between its rest and `to` in an endless browser animation, one second each way,
 * which is cancelled when the box goes or becomes still.
 */
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { SwayingProps } from './Swaying';

const SWAY_MS = 1000;

/** A box that goes to and fro, without the app's help. */
export const Swaying = ({ to, isStill = false, ...props }: SwayingProps) => {
  const host = useRef<HTMLElement>(null);
  // As a string it is compared by value, so a new but equal `to` does not restart the motion.
  const transform = 'scale' in to ? `scale(${to.scale})` : `rotate(${to.rotate})`;
  useLayoutEffect(() => {
    if (isStill || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const sway = host.current!.animate(
      { transform: ['none', transform] },
      { duration: SWAY_MS, easing: 'ease-in-out', direction: 'alternate', iterations: Infinity },
    );
    return () => sway.cancel();
  }, [isStill, transform]);
  return <View {...props} ref={host as never} />;
};
