import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';

// The styles' starts and ends follow the direction of the outermost view.
const direction: object = { dir: isRTL ? 'rtl' : 'ltr' };

/** Browsers need no root for gestures, and so the first page loads without the gesture library. */
export const GestureRootView = ({ children }: PropsWithChildren) => (
  <View {...direction} style={styles.fill}>
    {children}
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
