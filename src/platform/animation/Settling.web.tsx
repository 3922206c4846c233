import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { SettlingProps } from './Settling';

/** A box among others that fades in. In browsers it leaves and moves at once. */
export const Settling = ({ duration, ...props }: SettlingProps) => {
  const host = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    host.current!.animate({ opacity: [0, 1] }, duration);
  }, [duration]);
  return <View {...props} ref={host as never} />;
};
