import { type PropsWithChildren, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

const DURATION_MS = 300;
const fill = { flex: 1 };

/** Fades to the next content whenever `name` changes. The first one is there at once. */
export const Fading = ({ name, children }: PropsWithChildren<{ name: string }>) => {
  const host = useRef<HTMLElement>(null);
  const shown = useRef(name);
  useLayoutEffect(() => {
    if (shown.current !== name) host.current!.animate({ opacity: [0, 1] }, DURATION_MS);
    shown.current = name;
  }, [name]);
  return (
    <View key={name} ref={host as never} style={fill}>
      {children}
    </View>
  );
};
