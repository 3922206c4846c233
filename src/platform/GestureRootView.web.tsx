import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

/** Browsers need no root for gestures, and so the first page loads without the gesture library. */
export const GestureRootView = ({ children }: PropsWithChildren) => (
  <View style={styles.fill}>{children}</View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
