import { useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import { BEAT, BEAT_MS } from './beat';

const KEYFRAMES = BEAT.map(({ offset, scale }) => ({ offset, scale, easing: 'ease-in-out' }));

/** A box that grows and shrinks a little, again and again. The browser draws this without the app's help. */
export const Beating = ({ delay = 0, ...props }: ViewProps & { delay?: number }) => {
  const host = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    if (window.matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const beat = host.current!.animate(KEYFRAMES, { duration: BEAT_MS, delay, iterations: Infinity });
    return () => beat.cancel();
  }, [delay]);
  return <View {...props} ref={host as never} />;
};
