import { createContext, type ReactElement, useLayoutEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import type { RowDrag } from './useRowDrag';

const HOLD_MS = 300;
const SLACK: [number, number] = [-10, 10];
const SLIDE = { duration: 180 };

type List = RowDrag & {
  step: (key: string, by: 1 | -1) => void;
  noteRowHeight: (height: number) => void;
};

type Row = {
  id: string;
  /** Where it lies among the rows while it is not dragged. */
  top: SharedValue<number>;
  /** 1 for one that is raised. */
  lift: SharedValue<number>;
  list: List;
};

export const RowContext = createContext<Row | null>(null);

/** Picks the row up at once, or after a long press. */
export const useDragGesture = ({ id, top, lift, list }: Row, isHandle: boolean) => {
  const { dragged, top: draggedTop, pickUp, follow, letGo } = list;
  return usePanGesture({
    minDistance: isHandle ? 0 : undefined,
    activateAfterLongPress: isHandle ? undefined : HOLD_MS,
    // A finger that moves before scrolls.
    failOffsetX: isHandle ? undefined : SLACK,
    failOffsetY: isHandle ? undefined : SLACK,
    maxPointers: 1,
    shouldCancelWhenOutside: false,
    onActivate: () => {
      'worklet';
      if (dragged.get() !== null) return;
      lift.set(withTiming(1, SLIDE));
      pickUp(id, top.get());
    },
    onUpdate: ({ translationY }) => {
      'worklet';
      if (dragged.get() === id) follow(translationY);
    },
    onDeactivate: ({ canceled }) => {
      'worklet';
      if (dragged.get() !== id) return;
      top.set(draggedTop.get());
      top.set(withTiming(letGo(canceled), SLIDE));
      lift.set(withTiming(0, SLIDE));
    },
  });
};

type ReorderableRowProps<Item> = {
  id: string;
  item: Item;
  index: number;
  renderItem: (info: { item: Item; index: number }) => ReactElement;
  /** The place at which it shows. */
  slot: number;
  height: number;
  list: List;
};

export const ReorderableRow = <Item,>({
  id,
  item,
  index,
  renderItem,
  slot,
  height,
  list,
}: ReorderableRowProps<Item>) => {
  const place = slot * height;
  const top = useSharedValue(place);
  const lift = useSharedValue(0);
  const row = useMemo(() => ({ id, top, lift, list }), [id, top, lift, list]);
  const gesture = useDragGesture(row, false);
  // A drag draws the list again with each place that it reaches, but no row's content.
  const content = useMemo(() => renderItem({ item, index }), [renderItem, item, index]);

  const lastPlace = useRef(place);
  useLayoutEffect(() => {
    if (place !== lastPlace.current) top.set(withTiming(place, SLIDE));
    lastPlace.current = place;
  }, [top, place]);

  const { dragged, top: draggedTop } = list;
  const style = useAnimatedStyle(() => {
    const translateY = dragged.get() === id ? draggedTop.get() : top.get();
    const raised = lift.get();
    return {
      zIndex: raised > 0 ? 1 : 0,
      // The ring is for dark grounds, on which no shadow shows.
      boxShadow: `0 0 0 1px rgba(128, 128, 128, ${raised * 0.3}), 0 4px 16px rgba(0, 0, 0, ${raised * 0.3})`,
      transform: [{ translateY }, { scale: 1 + raised * 0.02 }],
    };
  });
  return (
    <GestureDetector gesture={gesture} touchAction="pan-y" userSelect="none">
      <Animated.View style={[styles.row, { minHeight: height }, style]}>
        <View onLayout={({ nativeEvent }) => list.noteRowHeight(nativeEvent.layout.height)}>
          <RowContext value={row}>{content}</RowContext>
        </View>
      </Animated.View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  row: { position: 'absolute', top: 0, start: 0, end: 0, justifyContent: 'center' },
});
