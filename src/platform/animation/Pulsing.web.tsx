import { useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

const HALF_CYCLE_MS = 1200;

/** A box that pulses for as long as it is shown. The browser draws this without the app's help. */
export const Pulsing = (props: ViewProps) => {
  const host = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    if (window.matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const pulse = host.current!.animate(
      { opacity: [0.4, 1] },
      { duration: HALF_CYCLE_MS, easing: 'ease-in-out', direction: 'alternate', iterations: Infinity },
    );
    // All began when the page did, so they pulse in step.
    pulse.startTime = 0;
    return () => pulse.cancel();
  }, []);
  return <View {...props} ref={host as never} />;
};
