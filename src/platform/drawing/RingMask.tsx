import RNMaskedView from '@react-native-masked-view/masked-view';
import type { ComponentType, PropsWithChildren, ReactElement } from 'react';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

// Its types are those of an older React.
// Needed until @react-native-masked-view/masked-view has types for this React.
const MaskedView = RNMaskedView as unknown as ComponentType<ViewProps & { maskElement: ReactElement }>;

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

const styles = StyleSheet.create({
  ring: { flex: 1, backgroundColor: 'transparent', borderColor: 'white' },
});
