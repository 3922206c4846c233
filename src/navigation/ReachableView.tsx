import type { PropsWithChildren } from 'react';
import { View } from 'react-native';

type ReachableViewProps = PropsWithChildren<{ isReachable: boolean }>;

const fill = { flex: 1 };

/** Stays where it is, but at times neither the keyboard nor a screen reader gets in. */
export const ReachableView = ({ isReachable, children }: ReachableViewProps) => {
  const inert = !isReachable;
  return (
    <View aria-hidden={inert} {...({ inert } as object)} style={fill}>
      {children}
    </View>
  );
};
