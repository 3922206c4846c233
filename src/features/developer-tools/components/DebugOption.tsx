import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';

/** Keeps one control apart from the next. */
export const DebugOption = ({ children }: PropsWithChildren) => <View style={styles.option}>{children}</View>;

const styles = StyleSheet.create({ option: { marginBottom: spacing[12] } });
