import { type ComponentRef, useCallback, useEffect, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { type Frame, keepFrame } from '#/platform/scrolling/keepFrame';
import { getScrollPosition } from '#/platform/scrolling/scrollPosition';
import type { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import type { ChartToolBarViewModel } from '../../view-models/ChartToolBarViewModel';

type Widths = { strip: number; content: number };

const getFurthest = ({ strip, content }: Widths): number => Math.max(0, content - strip);

/** Turns an offset from the left into one from the strip's start, and back. */
const mirror = (offset: number, furthest: number): number => (isRTL ? furthest - offset : offset);

/** Joins the scrolling strip to the view model, which counts from the strip's start on every platform. */
export const useIntervalStrip = (viewModel: ChartToolBarViewModel) => {
  const scrollRef = useRef<ComponentRef<typeof ScrollView>>(null);
  const widths = useRef<Widths>({ strip: 0, content: 0 });
  const items = useRef(new Map<ProtoOrvoCandleType, () => Frame>());

  // All at once, because the reports of a layout come in any order and each place depends on the widths.
  const reportLayout = useCallback(() => {
    const { strip, content } = widths.current;
    viewModel.setScrollViewWidth(strip);
    if (!strip || !content) return;
    for (const [type, readFrame] of items.current) {
      const { offset, width } = readFrame();
      viewModel.setItemPosition(type, mirror(offset, content - width), width);
    }
  }, [viewModel]);

  useEffect(() => {
    viewModel.setScrollViewRef({
      scrollTo: ({ x, animated }) => {
        const furthest = getFurthest(widths.current);
        const reached = Math.min(x, furthest);
        scrollRef.current?.scrollTo({ x: getScrollPosition(mirror(reached, furthest), furthest), animated });
        // A strip that is there already reports no scroll.
        if (!animated) viewModel.setScrollOffset(reached);
      },
    });
    // The view model of another instrument finds the strip laid out.
    reportLayout();
    return () => viewModel.setScrollViewRef(undefined);
  }, [viewModel, reportLayout]);

  return {
    stripProps: {
      ref: scrollRef,
      scrollEventThrottle: 16,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        widths.current.strip = nativeEvent.layout.width;
        reportLayout();
      },
      onContentSizeChange: (width: number) => {
        widths.current.content = width;
        reportLayout();
      },
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        const furthest = getFurthest(widths.current);
        const fromLeft = nativeEvent.contentOffset.x - getScrollPosition(0, furthest);
        viewModel.setScrollOffset(mirror(fromLeft, furthest));
      },
    },
    onItemLayout: (type: ProtoOrvoCandleType, event: LayoutChangeEvent) => {
      items.current.set(type, keepFrame(event));
      reportLayout();
    },
  };
};
