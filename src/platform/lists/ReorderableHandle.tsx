import { type ReactNode, use } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { getStepProps } from './getStepProps';
import { RowContext, useDragGesture } from './ReorderableRow';

/** How far beyond its icon it takes touches. */
const SLOP = 10;

type ReorderableHandleProps = {
  /** The icon. */
  children: ReactNode;
  /** Such as "Move EURUSD". */
  accessibilityLabel: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Drags its row of a `ReorderableList` by touch and mouse, and moves it with the arrow keys or a screen reader. */
export const ReorderableHandle = ({ children, style, ...props }: ReorderableHandleProps) => {
  const row = use(RowContext);
  if (!row) throw new Error('A ReorderableHandle belongs into a row of a ReorderableList.');
  const gesture = useDragGesture(row, true);
  return (
    <GestureDetector gesture={gesture} touchAction="none" userSelect="none">
      <View
        {...props}
        {...getStepProps((by) => row.list.step(row.id, by))}
        accessible
        collapsable={false}
        style={[styles.handle, style]}
      >
        {children}
      </View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({ handle: { padding: SLOP, margin: -SLOP } });
