import {
  BottomSheetScrollView,
  BottomSheetView as MeasuredView,
  useBottomSheetInternal,
} from '@gorhom/bottom-sheet';
import { type ReactNode, useState } from 'react';
import {
  type FocusEvent,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { SheetPartsContext } from './SheetParts';
import { BottomSpaceContext, sharedParts } from './sharedScrolling';

type SheetContentViewProps = {
  testID?: string;
  scrollable: boolean;
  largestHeight: number;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The sheet makes room for the keyboard when it knows that one of its own text inputs has the focus. */
const useKeyboardRoom = () => {
  const { animatedKeyboardState } = useBottomSheetInternal();
  return {
    onFocus: ({ nativeEvent: { target } }: FocusEvent) =>
      animatedKeyboardState.set((state) => ({ ...state, target })),
    onBlur: ({ nativeEvent: { target } }: FocusEvent) =>
      animatedKeyboardState.set((state) =>
        state.target === target ? { ...state, target: undefined } : state,
      ),
  };
};

/** Content sizes the sheet. What is taller than the screen scrolls as a whole. */
export const SheetContentView = ({
  testID,
  scrollable,
  largestHeight,
  style,
  children,
}: SheetContentViewProps) => {
  const keyboardRoom = useKeyboardRoom();
  const [isTall, setIsTall] = useState(false);
  const noticeHeight = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height > largestHeight) setIsTall(true);
  };
  const content = (
    <View testID={testID} style={style} {...keyboardRoom}>
      {children}
    </View>
  );
  if (scrollable) {
    const { paddingBottom = 0 } = StyleSheet.flatten(style) ?? {};
    return (
      <SheetPartsContext value={sharedParts}>
        <BottomSpaceContext value={Number(paddingBottom)}>{content}</BottomSpaceContext>
      </SheetPartsContext>
    );
  }
  return isTall ? (
    <BottomSheetScrollView keyboardShouldPersistTaps="handled">{content}</BottomSheetScrollView>
  ) : (
    <MeasuredView onLayout={noticeHeight}>{content}</MeasuredView>
  );
};
