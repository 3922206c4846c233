import { useEffect, useMemo } from 'react';
import { Keyboard } from 'react-native';

/** A list that has not moved for so long after the finger left it stands still. */
const REST_MS = 150;

export type DragListener = { onScrollBeginDrag: () => void; onMomentumScrollEnd: () => void };

/**
 * The handlers of a list whose drags hide the keyboard and are told to `listener`. It hears of the end of each,
 * also where no momentum follows and the platform says nothing more.
 */
export const useDragReport = (listener: DragListener) => {
  const { handlers, end } = useMemo(() => {
    let rest: ReturnType<typeof setTimeout> | undefined;
    const stopWaiting = () => {
      clearTimeout(rest);
      rest = undefined;
    };
    const end = () => {
      stopWaiting();
      listener.onMomentumScrollEnd();
    };
    const waitForRest = () => {
      clearTimeout(rest);
      rest = setTimeout(end, REST_MS);
    };
    const handlers = {
      onScrollBeginDrag: () => {
        stopWaiting();
        Keyboard.dismiss();
        listener.onScrollBeginDrag();
      },
      onScrollEndDrag: waitForRest,
      onScroll: () => rest !== undefined && waitForRest(),
      onMomentumScrollEnd: end,
      // All that browsers tell of a drag. They take no tap while they scroll.
      onTouchMove: () => Keyboard.dismiss(),
    };
    return { handlers, end };
  }, [listener]);
  useEffect(() => end, [end]);
  return handlers;
};
