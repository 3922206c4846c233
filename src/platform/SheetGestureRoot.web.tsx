import type { PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

/** The layer of one sheet. Browsers load the gesture library with the first one. */
export const SheetGestureRoot = ({ children }: PropsWithChildren) => (
  <GestureHandlerRootView style={styles.layer}>{children}</GestureHandlerRootView>
);

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
