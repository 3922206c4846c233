import { type RefObject, useRef } from 'react';
import type { LayoutChangeEvent, ScrollViewInstance, ViewInstance } from 'react-native';

export type ScrollingArea = {
  /** The scroll view around the section. */
  scrollRef?: RefObject<ScrollViewInstance | null>;
  /** How much of it is visible. */
  containerHeight?: number;
  /** What stays free under the section. */
  extraOffset?: number;
};

/** Scrolls to the end of a section that has just been switched on, as soon as it has its new height. */
export const useSectionInSight = (
  isOn: () => boolean,
  { scrollRef, containerHeight, extraOffset = 0 }: ScrollingArea,
) => {
  const sectionRef = useRef<ViewInstance>(null);
  const handledState = useRef<boolean>(undefined);
  handledState.current ??= isOn();

  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const scroller = scrollRef?.current;
    const section = sectionRef.current;
    if (!scroller || !containerHeight || !section || isOn() === handledState.current) return;
    handledState.current = isOn();
    if (!handledState.current) return;
    const scroll = (top: number) =>
      scroller.scrollTo({ y: top + layout.height - containerHeight + extraOffset, animated: true });
    const content = scroller.getInnerViewRef();
    if (!content) return scroll(layout.y);
    section.measureLayout(
      content,
      (_x, top) => scroll(top),
      () => scroll(layout.y),
    );
  };
  return { sectionRef, onLayout };
};
