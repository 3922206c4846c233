import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

/** The layer of one sheet. The app's root tells its gestures apart. */
export const SheetGestureRoot = ({ children }: PropsWithChildren) => (
  <View style={styles.layer}>{children}</View>
);

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
