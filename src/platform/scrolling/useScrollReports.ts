import { useMemo } from 'react';
import { createEvent } from '#/platform/events/createEvent';

export type ScrollReports = { onScroll: () => void; listen: (listener: () => void) => () => void };

/** Lets the sections of a scrolling view hear that it has moved. The view calls `onScroll`. */
export const useScrollReports = (): ScrollReports =>
  useMemo(() => {
    const scroll = createEvent();
    return { onScroll: scroll.report, listen: scroll.subscribe };
  }, []);
