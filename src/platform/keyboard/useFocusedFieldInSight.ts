import { type RefObject, useCallback } from 'react';
import type { HostInstance, ScrollViewInstance } from 'react-native';
import { scrollIntoSight } from '../scrolling/scrollIntoSight';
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
      if (!area.current || !field || !area.current.getInnerViewRef()?.contains(field)) return;
      // Over the keyboard of a small phone there may be room for the field alone.
      const { height } = area.current.getBoundingClientRect();
      const isNarrow = height < ROOM_ABOVE + field.getBoundingClientRect().height + ROOM_ABOVE;
      const above = isNarrow ? LEAST_ROOM_ABOVE : ROOM_ABOVE;
      scrollIntoSight(area.current, field, { above, below: ROOM_BELOW });
    }, SCROLL_DELAY_MS);
  }, [area]);
