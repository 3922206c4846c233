import { type RefObject, useEffect, useRef } from 'react';
import type { ScrollViewInstance, ViewInstance } from 'react-native';
import { scrollIntoSight } from '#/platform/scrolling/scrollIntoSight';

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
    const timer = setTimeout(() => scrollIntoSight(scrollRef.current, section.current), UNFOLDING_MS);
    return () => clearTimeout(timer);
  }, [isOn, scrollRef]);
  return section;
};
