import { createContext, type PropsWithChildren, useContext, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { SettlingProps } from './Settling';

const HasBegun = createContext({ current: true });

/** A box among others that fades in. In browsers it leaves and moves at once. */
export const Settling = ({ duration, ...props }: SettlingProps) => {
  const host = useRef<HTMLElement>(null);
  const hasBegun = useContext(HasBegun);
  useLayoutEffect(() => {
    if (!hasBegun.current || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    host.current!.animate({ opacity: [0, 1] }, duration);
  }, [duration, hasBegun]);
  return <View {...props} ref={host as never} />;
};

/** The boxes with which it begins are there at once. */
export const SettledFromStart = ({ children }: PropsWithChildren) => {
  const hasBegun = useRef(false);
  useLayoutEffect(() => {
    hasBegun.current = true;
  }, []);
  return <HasBegun value={hasBegun}>{children}</HasBegun>;
};
