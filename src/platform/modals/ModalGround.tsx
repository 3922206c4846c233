/*
 * Hides its children from Android accessibility while a layer is open: `useReach()` without an id
 * matches only an empty stack.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useReach } from './openLayer';

/** Everything that modal layers can cover. */
export const ModalGround = ({ children }: PropsWithChildren) => (
  <View importantForAccessibility={useReach()} style={styles.ground}>
    {children}
  </View>
);

const styles = StyleSheet.create({ ground: { flex: 1 } });
