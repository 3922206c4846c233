import { BottomSheetFlatList, BottomSheetScrollView, useBottomSheetInternal } from '@gorhom/bottom-sheet';
import { type ComponentProps, type ComponentType, createContext, useContext, useEffect, useRef } from 'react';
import { type ScrollViewProps, StyleSheet } from 'react-native';
import type { SheetPartsContext } from './SheetParts';

/** The space that a sheet keeps free below its scrolling content. */
export const BottomSpaceContext = createContext(0);

const getVerticalPadding = (style: ScrollViewProps['contentContainerStyle']): number => {
  const { padding = 0, paddingVertical = padding, ...sides } = StyleSheet.flatten(style) ?? {};
  const { paddingTop = paddingVertical, paddingBottom = paddingVertical } = sides;
  return Number(paddingTop) + Number(paddingBottom);
};

/**
 * Sizes the sheet by what scrolls in it and the space below. The content is padded by the heights of the pinned
 * header and footer, and browsers do not tell when only the padding changes.
 */
const useContentHeight = ({ contentContainerStyle, onContentSizeChange }: ScrollViewProps) => {
  const { animatedLayoutState } = useBottomSheetInternal();
  const space = getVerticalPadding(contentContainerStyle) + useContext(BottomSpaceContext);
  const unpadded = useRef<number>(undefined);

  const report = () => {
    if (unpadded.current === undefined) return;
    const contentHeight = unpadded.current + space;
    animatedLayoutState.modify((state) => {
      'worklet';
      state.contentHeight = contentHeight;
      return state;
    });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the space changes
  useEffect(report, [space]);

  return (width: number, height: number) => {
    unpadded.current = height - getVerticalPadding(contentContainerStyle);
    report();
    onContentSizeChange?.(width, height);
  };
};

const shareScrolling = (Scroller: ComponentType<ScrollViewProps>) => (props: ScrollViewProps) => {
  const handleContentSize = useContentHeight(props);
  return <Scroller {...props} onContentSizeChange={handleContentSize} />;
};

export const sharedParts = {
  ScrollView: shareScrolling(BottomSheetScrollView as ComponentType<ScrollViewProps>),
  List: shareScrolling(BottomSheetFlatList as ComponentType<ScrollViewProps>),
} as ComponentProps<typeof SheetPartsContext>['value'];
