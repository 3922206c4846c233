import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import type { FillingProps } from './Filling';

const EMPTY = `translateX(${isRTL ? 100 : -100}%)`;

/** A bar that fills its track once, evenly, from the moment it is shown. The browser draws this without the app's help. */
export const Filling = ({ durationMs, isPaused, onFull, style }: FillingProps) => {
  const host = useRef<HTMLElement>(null);
  const animation = useRef<Animation>(null);
  const reportFull = useEffectEvent(onFull);
  useLayoutEffect(() => {
    const filling = host.current!.animate({ transform: [EMPTY, 'none'] }, durationMs);
    filling.onfinish = () => reportFull();
    animation.current = filling;
    return () => filling.cancel();
  }, [durationMs]);
  useLayoutEffect(() => {
    if (isPaused) animation.current!.pause();
    else animation.current!.play();
  }, [isPaused]);
  return <View ref={host as never} style={style} />;
};
