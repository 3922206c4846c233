import { useCallback, useLayoutEffect, useMemo, useRef } from 'react';
import Animated, {
  type AnimatedRef,
  type SharedValue,
  scrollTo,
  useAnimatedReaction,
  useDerivedValue,
  useFrameCallback,
  useScrollOffset,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { clamp, type RowGeometry } from './rowSlots';

/** How near to an edge a dragged row scrolls the list, and how far at most in a second. */
const EDGE = 72;
const SPEED = 1400;

type Handlers = Record<'onPickUp' | 'onMove' | 'onDrop', (key: string, slot: number) => void>;

export type RowDrag = {
  /** The key of the dragged row. */
  dragged: SharedValue<string | null>;
  /** Where it lies among the rows. */
  top: SharedValue<number>;
  pickUp: (key: string, top: number) => void;
  follow: (distance: number) => void;
  /** Gives the place where the row comes to rest. */
  letGo: (isCancelled: boolean) => number;
  /** For a row that is gone. */
  forget: () => void;
};

/** Where the dragged row is, under a finger that moves over a list that scrolls. */
export const useRowDrag = (
  scroller: AnimatedRef<Animated.ScrollView>,
  { rowHeight, height, rowsTop, rowCount }: RowGeometry,
  handlers: Handlers,
): RowDrag => {
  const offset = useScrollOffset(scroller);
  const dragged = useSharedValue<string | null>(null);
  const distance = useSharedValue(0);
  const start = useSharedValue({ top: 0, offset: 0 });
  /** Where the list was told to scroll. It gets there a little later. */
  const aim = useSharedValue<number | null>(null);
  const size = useDerivedValue(() => rowHeight);
  /** Where the finger would have it. */
  const wanted = useDerivedValue(() => start.get().top + distance.get() + offset.get() - start.get().offset);
  /** It stays among the rows and in sight. */
  const top = useDerivedValue(() => {
    const upper = offset.get() - rowsTop;
    const inSight = clamp(wanted.get(), upper, upper + height - rowHeight);
    return clamp(inSight, 0, (rowCount - 1) * rowHeight);
  });

  const latest = useRef(handlers);
  useLayoutEffect(() => {
    latest.current = handlers;
  });

  const scrolling = useFrameCallback(({ timeSincePreviousFrame }) => {
    if (dragged.get() === null) return;
    // A row that was picked up near an edge scrolls only when it is dragged farther.
    const first = start.get().top + rowsTop - start.get().offset;
    const upper = Math.min(EDGE, first);
    const lower = Math.max(height - EDGE, first + rowHeight);
    const now = wanted.get() + rowsTop - offset.get();
    const pull = clamp((now - upper) / EDGE, -1, 0) + clamp((now + rowHeight - lower) / EDGE, 0, 1);
    if (pull === 0) {
      aim.set(null);
      return;
    }
    const end = Math.max(rowsTop + rowCount * rowHeight - height, offset.get());
    const next =
      (aim.get() ?? offset.get()) + (pull * Math.abs(pull) * SPEED * (timeSincePreviousFrame ?? 16)) / 1000;
    aim.set(clamp(next, Math.min(0, offset.get()), end));
    scrollTo(scroller, 0, aim.get() ?? 0, false);
  }, false);

  const report = useCallback(
    (name: keyof Handlers, key: string, slot: number) => {
      if (name !== 'onMove') scrolling.setActive(name === 'onPickUp');
      latest.current[name](key, slot);
    },
    [scrolling],
  );
  useAnimatedReaction(
    () => (dragged.get() === null ? null : Math.round(top.get() / size.get())),
    (slot, before) => {
      const key = dragged.get();
      if (key !== null && slot !== null && before !== null && slot !== before) {
        scheduleOnRN(report, 'onMove', key, slot);
      }
    },
  );

  return useMemo(
    () => ({
      dragged,
      top,
      pickUp: (key, from) => {
        'worklet';
        start.set({ top: from, offset: offset.get() });
        distance.set(0);
        aim.set(null);
        dragged.set(key);
        scheduleOnRN(report, 'onPickUp', key, Math.round(from / size.get()));
      },
      follow: (value) => {
        'worklet';
        distance.set(value);
      },
      letGo: (isCancelled) => {
        'worklet';
        const slot = Math.round((isCancelled ? start.get().top : top.get()) / size.get());
        const key = dragged.get();
        dragged.set(null);
        if (key !== null) scheduleOnRN(report, 'onDrop', key, slot);
        return slot * size.get();
      },
      forget: () => {
        dragged.set(null);
        scrolling.setActive(false);
      },
    }),
    [dragged, top, start, distance, aim, offset, size, report, scrolling],
  );
};
