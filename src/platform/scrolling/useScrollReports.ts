import { useMemo } from 'react';

export type ScrollReports = { onScroll: () => void; listen: (listener: () => void) => () => void };

/** Lets the sections of a scrolling view hear that it has moved. The view calls `onScroll`. */
export const useScrollReports = (): ScrollReports =>
  useMemo(() => {
    const listeners = new Set<() => void>();
    return {
      onScroll: () => {
        for (const listener of listeners) listener();
      },
      listen: (listener) => {
        listeners.add(listener);
        return () => listeners.delete(listener);
      },
    };
  }, []);
