import { useBottomSheetInternal } from '@gorhom/bottom-sheet';
import { type ReactNode, useRef, useState } from 'react';
import { type FocusEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FailedPartView } from '../failures/FailedPartView';
import { FailureBoundary, type FallbackProps } from '../failures/FailureBoundary';
import { SheetPartsContext, SheetScrollView } from './SheetParts';
import { BottomSpaceContext, sharedParts } from './sharedScrolling';

type SheetContentViewProps = {
  testID?: string;
  scrollable: boolean;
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

/** Sizes the sheet. What has no room on the screen scrolls as a whole. */
const MeasuredView = ({ children }: { children: ReactNode }) => {
  const heights = useRef({ content: 0, room: 0 });
  const [isTall, setIsTall] = useState(false);
  const note = (change: Partial<typeof heights.current>) => {
    Object.assign(heights.current, change);
    setIsTall(heights.current.content > heights.current.room + 1);
  };
  return (
    <sharedParts.ScrollView
      // Otherwise it would take drags from what scrolls in the content.
      scrollEnabled={isTall}
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent: { layout } }) => note({ room: layout.height })}
      onContentSizeChange={(_, content) => note({ content })}
    >
      {children}
    </sharedParts.ScrollView>
  );
};

/** A sheet that scrolls takes its height from what scrolls in it. */
const FailedScrollingContent = (props: FallbackProps) => (
  <SheetScrollView>
    <FailedPartView {...props} />
  </SheetScrollView>
);

export const SheetContentView = ({ testID, scrollable, style, children }: SheetContentViewProps) => {
  const keyboardRoom = useKeyboardRoom();
  const content = (
    <View testID={testID} style={style} {...keyboardRoom}>
      <FailureBoundary Fallback={scrollable ? FailedScrollingContent : undefined}>{children}</FailureBoundary>
    </View>
  );
  if (!scrollable) return <MeasuredView>{content}</MeasuredView>;
  const { paddingBottom = 0 } = StyleSheet.flatten(style) ?? {};
  return (
    <SheetPartsContext value={sharedParts}>
      <BottomSpaceContext value={Number(paddingBottom)}>{content}</BottomSpaceContext>
    </SheetPartsContext>
  );
};
