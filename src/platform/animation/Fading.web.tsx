import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { FadingProps } from './Fading';

const fill = { flex: 1 };

/** Fades to the next content whenever `name` changes. The first one is there at once. */
export const Fading = ({ name, duration = 300, style = fill, children }: FadingProps) => {
  const host = useRef<HTMLElement>(null);
  const shown = useRef(name);
  useLayoutEffect(() => {
    if (shown.current === name) return;
    shown.current = name;
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    host.current!.animate({ opacity: [0, 1] }, duration);
  }, [name, duration]);
  return (
    <View key={name} ref={host as never} style={style}>
      {children}
    </View>
  );
};
