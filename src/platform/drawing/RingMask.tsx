/*
 * Lays the children under a mask made of a bordered box, whose border width and corner radius give
 * the ring its shape.
 */
import type { PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MaskedView } from './MaskedView';

type RingMaskProps = PropsWithChildren<{ width: number; radius: number; style?: StyleProp<ViewStyle> }>;

/** Shows its content only along its edge. */
export const RingMask = ({ width, radius, style, children }: RingMaskProps) => (
  <MaskedView
    collapsable={false}
    style={style}
    maskElement={
      <View collapsable={false} style={[styles.ring, { borderWidth: width, borderRadius: radius }]} />
    }
  >
    {children}
  </MaskedView>
);

/**
 * The mask goes by opacity, so the border lets the content show and the clear middle hides it.
 */
const styles = StyleSheet.create({
  ring: { flex: 1, backgroundColor: 'transparent', borderColor: 'white' },
});
