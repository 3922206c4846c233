import { type RefObject, useRef } from 'react';
import type { LayoutChangeEvent, ScrollViewInstance, ViewInstance } from 'react-native';
import type { TextInputHandle } from '#/platform/controls/MaskedTextInput';

/** The system scrolls to a field that gains the focus, and would undo an earlier scroll. */
const SCROLL_DELAY_MS = 100;

/** While a form's last field has the focus, scrolls as near to the end as keeps that field in sight. */
export const useFieldInSight = (input: RefObject<TextInputHandle | null>) => {
  const scrollRef = useRef<ScrollViewInstance>(null);
  const fieldRef = useRef<ViewInstance>(null);
  const room = useRef(0);

  const scroll = () => {
    const content = scrollRef.current?.getInnerViewRef();
    if (!content || !input.current?.isFocused()) return;
    // Where not even the field fits, its label gives way.
    fieldRef.current?.measureLayout(content, (_x, top, _width, height) =>
      scrollRef.current?.scrollTo({ y: top + Math.max(0, height - room.current), animated: true }),
    );
  };
  return {
    scrollRef,
    fieldRef,
    onFocus: () => void setTimeout(scroll, SCROLL_DELAY_MS),
    onScrollLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      room.current = layout.height;
      scroll();
    },
  };
};
