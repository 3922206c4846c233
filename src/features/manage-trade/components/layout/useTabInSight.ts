import { type RefObject, useEffect, useRef } from 'react';
import type { ScrollViewInstance, ViewInstance } from 'react-native';
import { scrollIntoSight } from '#/platform/scrolling/scrollIntoSight';

/** For the first field of a tab. More would take away the chart, on which the trade can be dragged. */
const ROOM_BELOW = 120;

/** On a small phone the tabs stand at the lower edge, and whoever chooses one would see nothing of it. */
export const useTabInSight = (tab: string, scrollRef: RefObject<ScrollViewInstance | null>) => {
  const bar = useRef<ViewInstance>(null);
  const shown = useRef(tab);
  useEffect(() => {
    if (shown.current === tab) return;
    shown.current = tab;
    scrollIntoSight(scrollRef.current, bar.current, { below: ROOM_BELOW });
  }, [tab, scrollRef]);
  return bar;
};
