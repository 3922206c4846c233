import { type RefObject, useEffect, useRef } from 'react';
import type { ScrollViewInstance, ViewInstance } from 'react-native';

/** By then the section has its full height. */
const UNFOLDING_MS = 250;

/** Scrolls to a section that has just been switched on, in the sheet or on the chart. */
export const useUnfoldedInSight = (isOn: boolean, scrollRef: RefObject<ScrollViewInstance | null>) => {
  const section = useRef<ViewInstance>(null);
  const wasOn = useRef(isOn);
  useEffect(() => {
    const hasOpened = isOn && !wasOn.current;
    wasOn.current = isOn;
    if (!hasOpened) return undefined;
    const timer = setTimeout(() => {
      const area = scrollRef.current;
      const content = area?.getInnerViewRef();
      if (!area || !content || !section.current) return;
      const { bottom, top } = area.getBoundingClientRect();
      const box = section.current.getBoundingClientRect();
      const above = box.top - top;
      // Where there is no room for all of it, its beginning counts.
      const distance = above < 0 ? above : Math.min(Math.max(box.bottom - bottom, 0), above);
      const position = top - content.getBoundingClientRect().top;
      if (distance !== 0) area.scrollTo({ y: position + distance, animated: true });
    }, UNFOLDING_MS);
    return () => clearTimeout(timer);
  }, [isOn, scrollRef]);
  return section;
};
