import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';
import { Spacer } from './Spacer';

type AppBarViewProps = {
  leftComponent?: ReactNode;
  centralComponent?: ReactNode;
  rightComponent?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** The bar at the top of a screen. With a centre both sides are equally wide, so that it stays in the middle. */
export const AppBarView = ({ leftComponent, centralComponent, rightComponent, style }: AppBarViewProps) => {
  const hasCentre = !!centralComponent;
  return (
    <View style={[styles.bar, style]}>
      <View style={[styles.side, styles.flexible]}>{leftComponent ?? <Spacer />}</View>
      {hasCentre && <View style={styles.centre}>{centralComponent}</View>}
      <View style={[styles.side, styles.end, hasCentre && styles.flexible]}>
        {rightComponent ?? (hasCentre && <Spacer />)}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    marginHorizontal: spacing[16],
    minHeight: 48,
  },
  side: { flexDirection: 'row', alignItems: 'center' },
  // Room for its control, however large the centre's text is.
  flexible: { flex: 1, minWidth: 32 },
  centre: { alignItems: 'center', flexShrink: 1 },
  end: { justifyContent: 'flex-end' },
});
