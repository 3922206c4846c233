import { type RefObject, useCallback } from 'react';
import type { HostInstance, ScrollViewInstance } from 'react-native';
import { getFocusedField } from './keyboardFields';

/** Under a field stand what is wrong with it and what its figure comes to. */
const ROOM_BELOW = 90;
/** For a name that stands above its field. */
const ROOM_ABOVE = 40;
const LEAST_ROOM_ABOVE = 16;

/** The system scrolls to a field that gains the focus, and would undo an earlier scroll. */
const SCROLL_DELAY_MS = 100;

/**
 * Scrolls to the field that has the focus. Call what it returns when the focus moves or the area gets another height,
 * as when the keyboard comes.
 */
export const useFocusedFieldInSight = (area: RefObject<ScrollViewInstance | null>) =>
  useCallback(() => {
    setTimeout(() => {
      const field = getFocusedField() as HostInstance | null;
      const content = area.current?.getInnerViewRef();
      if (!area.current || !content || !field || !content.contains(field)) return;
      const { top, height } = area.current.getBoundingClientRect();
      const box = field.getBoundingClientRect();
      const missing = box.bottom + ROOM_BELOW - (top + height);
      // A field that would leave at the top stays.
      // Over the keyboard of a small phone there may be room for the field alone.
      const isNarrow = height < ROOM_ABOVE + box.height + ROOM_ABOVE;
      const hidden = box.top - (isNarrow ? LEAST_ROOM_ABOVE : ROOM_ABOVE) - top;
      const distance = hidden < 0 ? hidden : Math.min(Math.max(missing, 0), hidden);
      if (distance === 0) return;
      const position = top - content.getBoundingClientRect().top;
      area.current.scrollTo({ y: position + distance, animated: true });
    }, SCROLL_DELAY_MS);
  }, [area]);
