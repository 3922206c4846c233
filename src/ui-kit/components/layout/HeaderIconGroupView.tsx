/*
 * Lays its children out in a row, centred across it and evenly spaced; the caller's style comes
 * last and can override this.
 */
import type { PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';

/** The icons at the end of an app bar. */
export const HeaderIconGroupView = ({
  style,
  children,
}: PropsWithChildren<{ style?: StyleProp<ViewStyle> }>) => (
  <View style={[styles.group, style]}>{children}</View>
);

const styles = StyleSheet.create({ group: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] } });
