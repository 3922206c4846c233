/*
 * Shows a scrolling column whose middle row is the chosen item. When scrolling settles, the offset
 * is turned into an index and reported; a press on a row reports its index directly. The owner
 * answers with a new selectedIndex, and the layout effect then scrolls to that row. This scroll is
 * a jump, and settling during it is ignored, so that the wheel does not report its own movement as
 * a choice.
 */
import { memo, useCallback, useLayoutEffect, useRef } from 'react';
import { type ScrollViewInstance, View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { SnappingScrollView } from '#/platform/scrolling/SnappingScrollView';
import { TextView } from '../text/TextView';
import { getRowHeight, getSettledPosition, VISIBLE_REST, type WheelItem } from './wheel';

type WheelColumnViewProps = {
  testID?: string;
  accessibilityLabel?: string;
  items: readonly WheelItem[];
  /** The item in the middle. The owner changes it in `onChange`. */
  selectedIndex: number;
  onChange: (index: number) => void;
};

/** How long a jump may still move the wheel, in milliseconds. */
const JUMP_TIME = 50;

/**
 * As many blanks stand before the first item and after the last as there are rows beside the
 * middle, so both ends can reach it. Item i is then in the middle at offset i times the row
 * height: item 3 at 168 when a row is 56 high.
 */
const BLANK_ROWS = Array.from({ length: VISIBLE_REST }, (_row, row) => row);

/** A list whose middle row is the choice. */
export const WheelColumnView = ({
  testID,
  accessibilityLabel,
  items,
  selectedIndex,
  onChange,
}: WheelColumnViewProps) => {
  const rowHeight = getRowHeight();
  const scroller = useRef<ScrollViewInstance>(null);
  const isJumping = useRef(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other items stand at other places
  useLayoutEffect(() => {
    // Set before scrollTo, as the scrolling may be noticed at once.
    isJumping.current = true;
    scroller.current?.scrollTo({ y: selectedIndex * rowHeight, animated: false });
    const clearing = setTimeout(() => {
      isJumping.current = false;
    }, JUMP_TIME);
    // Without this, the timer of an earlier jump could end a later one too soon.
    return () => {
      clearTimeout(clearing);
      isJumping.current = false;
    };
  }, [items, selectedIndex, rowHeight]);

  const report = (position: number) => {
    // Coming to rest on the row already chosen, or pressing it, is no change.
    if (position !== selectedIndex) onChange(position);
  };
  const handleSettle = (offset: number) => {
    if (!isJumping.current) report(getSettledPosition(offset, rowHeight, items.length));
  };
  const latestReport = useRef(report);
  // handlePress never changes, yet through this it compares with the newest selectedIndex and
  // calls the newest onChange.
  latestReport.current = report;
  // Screen readers choose a row by pressing it.
  const handlePress = useCallback((position: number) => latestReport.current(position), []);

  // The place is part of the key, since both groups of blanks count their rows from 0.
  const blanks = (place: string) =>
    BLANK_ROWS.map((row) => <View key={`${place}${row}`} style={{ height: rowHeight }} />);

  return (
    <SnappingScrollView
      ref={scroller}
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      interval={rowHeight}
      initialOffset={selectedIndex * rowHeight}
      onSettle={handleSettle}
      style={{ height: (2 * VISIBLE_REST + 1) * rowHeight }}
    >
      {blanks('before')}
      {items.map(({ id, label }, index) => (
        <WheelRow
          key={id}
          testID={testID && `${testID}.option_${id}`}
          label={label}
          isSelected={index === selectedIndex}
          height={rowHeight}
          index={index}
          onPress={handlePress}
        />
      ))}
      {blanks('after')}
    </SnappingScrollView>
  );
};

type WheelRowProps = {
  testID?: string;
  label: string;
  isSelected: boolean;
  height: number;
  index: number;
  onPress: (index: number) => void;
};

/**
 * Memoized, which works because onPress is the stable handlePress. When the choice moves, just the
 * row that loses it and the row that gains it draw again, not a whole list of years.
 */
const WheelRow = memo(({ testID, label, isSelected, height, index, onPress }: WheelRowProps) => (
  <Pressable
    testID={testID}
    role="option"
    // The wheel itself is the stop of the Tab key.
    tabIndex={-1}
    onPress={() => onPress(index)}
    accessibilityState={{ selected: isSelected }}
    style={{ height, justifyContent: 'center' }}
  >
    <TextView preset="Label/MD" color={isSelected ? 'default' : 'secondary'} align="center" numberOfLines={1}>
      {label}
    </TextView>
  </Pressable>
));
