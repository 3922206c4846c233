import type { FlashListRef } from '@shopify/flash-list';
import { useLayoutEffect, useMemo, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Props by which a recycling list keeps its place: a browser draws it anew once the screen that covered it has gone.
 * With another `content` or `query` it begins at its top.
 */
export const useKeptPlace = <Item>(content: unknown, query?: string) => {
  const ref = useRef<FlashListRef<Item>>(null);
  const offset = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: they say when
  useLayoutEffect(() => {
    offset.current = 0;
    ref.current?.scrollToOffset({ offset: 0, animated: false });
  }, [content, query]);
  return useMemo(
    () => ({
      ref,
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        // In a browser the last report of a scroll may come when the list is covered, and has no size or place.
        if (nativeEvent.layoutMeasurement.height > 0) offset.current = nativeEvent.contentOffset.y;
      },
      onLoad: () => ref.current?.scrollToOffset({ offset: offset.current, animated: false }),
    }),
    [],
  );
};
