import { type ReactElement, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedRef } from 'react-native-reanimated';
import { impact } from '#/platform/device/impact';
import { GestureArea } from '#/platform/gestures/GestureArea';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';
import { ReorderableRow } from './ReorderableRow';
import { clamp, getRowsInSight, getSlot } from './rowSlots';
import { usePageHold } from './usePageHold';
import { useRowDrag } from './useRowDrag';

export type ReorderableListProps<Item> = {
  data: readonly Item[];
  /** Each key once. */
  keyExtractor: (item: Item) => string;
  /** The row needs an opaque ground, because a dragged one lies over the others. All are as high as the highest. */
  renderItem: (info: { item: Item; index: number }) => ReactElement;
  ListHeaderComponent?: ReactElement | null;
  ListFooterComponent?: ReactElement | null;
  /** What covers the list's lower edge. */
  contentPaddingBottom?: number;
  /** Once for each drag, or step by the keyboard, that changed something. The caller then hands in the new `data`. */
  onReorder: (move: { from: number; to: number }) => void;
  testID?: string;
};

type Drag = { key: string; to: number };

/**
 * A list whose rows are picked up by their `ReorderableHandle` at once, and by a long press anywhere else on them.
 * Only the rows in sight are drawn.
 */
export const ReorderableList = <Item,>({
  data,
  keyExtractor,
  renderItem,
  ListHeaderComponent,
  ListFooterComponent,
  contentPaddingBottom = 0,
  onReorder,
  testID,
}: ReorderableListProps<Item>) => {
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const rows = useRef<HostInstance>(null);
  const [rowHeight, setRowHeight] = useState(0);
  const [height, setHeight] = useState(0);
  const [rowsTop, setRowsTop] = useState(0);
  const offset = useRef(0);
  const [inSight, setInSight] = useState({ first: 0, last: 0 });
  const [drag, setDrag] = useState<Drag>();
  const holdPage = usePageHold(rows);

  const last = data.length - 1;
  const from = drag ? data.findIndex((item) => keyExtractor(item) === drag.key) : -1;
  const to = clamp(drag?.to ?? 0, 0, last);

  const geometry = { rowHeight, height: height - contentPaddingBottom, rowsTop, rowCount: data.length };
  const look = () => {
    const next = getRowsInSight(offset.current, { ...geometry, height });
    if (next.first !== inSight.first || next.last !== inSight.last) setInSight(next);
  };
  useLayoutEffect(look);

  const step = (key: string, by: 1 | -1) => {
    const index = data.findIndex((item) => keyExtractor(item) === key);
    const target = index + by;
    if (drag || index < 0 || target < 0 || target > last) return;
    onReorder({ from: index, to: target });
    const top = rowsTop + target * rowHeight;
    const y = clamp(offset.current, top + rowHeight - geometry.height, top);
    if (y !== offset.current) scroller.current?.scrollTo({ y, animated: false });
  };

  const rowDrag = useRowDrag(scroller, geometry, {
    onPickUp: (key, slot) => {
      holdPage();
      impact();
      setDrag({ key, to: slot });
    },
    onMove: (key, slot) => setDrag({ key, to: slot }),
    onDrop: (key, slot) => {
      setDrag(undefined);
      const index = data.findIndex((item) => keyExtractor(item) === key);
      const target = clamp(slot, 0, last);
      if (index >= 0 && index !== target) onReorder({ from: index, to: target });
    },
  });
  const isGone = drag !== undefined && from < 0;
  useLayoutEffect(() => {
    if (!isGone) return;
    rowDrag.forget();
    setDrag(undefined);
  }, [isGone, rowDrag]);

  const latest = useRef(step);
  useLayoutEffect(() => {
    latest.current = step;
  });
  const list = useMemo(
    () => ({
      ...rowDrag,
      step: (key: string, by: 1 | -1) => latest.current(key, by),
      noteRowHeight: (value: number) => setRowHeight((highest) => Math.max(highest, value)),
    }),
    [rowDrag],
  );

  const isMeasured = rowHeight > 0 || last < 0;
  const drawn = data
    .map((item, index) => ({ item, index, key: keyExtractor(item) }))
    .filter(({ index }) => (index >= inSight.first && index <= inSight.last) || index === from);

  return (
    <GestureArea style={styles.fill}>
      <Animated.ScrollView
        ref={scroller}
        testID={testID}
        style={styles.fill}
        contentContainerStyle={{ paddingBottom: contentPaddingBottom }}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
          look();
        }}
        onLayout={whenLaidOut((layout) => setHeight(layout.height))}
      >
        <View onLayout={whenLaidOut((layout) => setRowsTop(layout.height))}>{ListHeaderComponent}</View>
        <View ref={rows} style={{ height: data.length * rowHeight }}>
          {drawn.map(({ item, index, key }) => (
            <ReorderableRow
              key={key}
              id={key}
              item={item}
              index={index}
              renderItem={renderItem}
              slot={from < 0 ? index : getSlot(index, from, to)}
              height={rowHeight}
              list={list}
            />
          ))}
        </View>
        {isMeasured && ListFooterComponent}
      </Animated.ScrollView>
    </GestureArea>
  );
};

const styles = StyleSheet.create({ fill: { flex: 1 } });
