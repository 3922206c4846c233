import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { SYMBOL_ROW_DEFAULT_GAP, SYMBOL_ROW_HEIGHT } from './symbolRowStyles';

type RowBoxViewProps = {
  children: ReactNode;
  onPress?: () => void;
  /** Whether the row holds a control that screen readers have to reach by itself. */
  hasAction?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** What all rows have in common. A row that leads somewhere is pressable as a whole. */
export const RowBoxView = ({ children, onPress, hasAction = false, style, testID }: RowBoxViewProps) => {
  if (!onPress) {
    return (
      <View testID={testID} style={[styles.row, style]}>
        {children}
      </View>
    );
  }
  return (
    <Pressable
      testID={testID}
      accessible={!hasAction}
      accessibilityRole="link"
      onPress={onPress}
      style={({ pressed }) => [styles.row, style, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: SYMBOL_ROW_HEIGHT,
    marginBottom: SYMBOL_ROW_DEFAULT_GAP,
  },
  pressed: { opacity: 0.7 },
});
