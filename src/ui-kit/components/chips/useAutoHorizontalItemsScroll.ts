import { type ComponentRef, useCallback, useRef } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { type Frame, keepFrame } from '#/platform/scrolling/keepFrame';
import { getScrollPosition } from '#/platform/scrolling/scrollPosition';
import { getCentredOffset } from './getCentredOffset';

/**
 * Scrolls a horizontal row so that one of its items stands in the middle. There it stays when the layout changes,
 * which is also how an item gets there that was asked for before it had been laid out.
 */
export const useAutoHorizontalItemsScroll = () => {
  const scrollRef = useRef<ComponentRef<typeof ScrollView>>(null);
  const widths = useRef({ strip: 0, content: 0 });
  const items = useRef(new Map<string, () => Frame>());
  const centredId = useRef('');

  const scroll = useCallback((animated: boolean) => {
    const { strip, content } = widths.current;
    const readFrame = items.current.get(centredId.current);
    if (!readFrame || !strip || !content) return;
    const furthest = Math.max(0, content - strip);
    const offset = getCentredOffset(readFrame(), strip, furthest);
    scrollRef.current?.scrollTo({ x: getScrollPosition(offset, furthest), animated });
  }, []);

  return {
    scrollRef,
    onScrollViewLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      widths.current.strip = nativeEvent.layout.width;
      scroll(false);
    },
    onContentSizeChange: (width: number) => {
      widths.current.content = width;
      scroll(false);
    },
    onItemLayout: (id: string, event: LayoutChangeEvent) => {
      items.current.set(id, keepFrame(event));
      if (id === centredId.current) scroll(false);
    },
    scrollToCenter: useCallback(
      (id: string) => {
        centredId.current = id;
        scroll(true);
      },
      [scroll],
    ),
  };
};
