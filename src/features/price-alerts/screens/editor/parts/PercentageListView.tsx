/*
 * Lays out the fixed percentages as chips in a sideways scrolling row and keeps that row centred.
 * The row's width and its content's width are reported by separate events, so both feed one
 * function that remembers them and scrolls to the middle.
 */
import { useRef } from 'react';
import { ScrollView, type ScrollViewInstance } from 'react-native';
import { getScrollPosition } from '#/platform/scrolling/scrollPosition';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { spacing } from '#/ui-kit/tokens/layout';
import type { CreatePriceAlertViewModel } from '../../../view-models/editor/CreatePriceAlertViewModel';
import { priceAlertScreenTestIds as testIds } from '../priceAlertScreenTestIds';
import { PercentagePressableView } from './PercentagePressableView';

/**
 * In rising order with six on each side of zero, so the middle falls between -0.5 and 0.5; adding
 * to one side alone would shift it. The numbers also serve as React keys and must stay unique.
 */
const PERCENTAGES = [-20, -15, -10, -5, -1, -0.5, 0.5, 1, 5, 10, 15, 20];

/** A row of distances from the market. It opens on the smallest, which stand in its middle. */
export const PercentageListView = ({ viewModel }: { viewModel: CreatePriceAlertViewModel }) => {
  const scrollRef = useRef<ScrollViewInstance>(null);
  // Kept in a ref, as a new width calls for a scroll and not for a redraw.
  const widths = useRef({ row: 0, content: 0 });
  const centre = (change: Partial<typeof widths.current>) => {
    Object.assign(widths.current, change);
    const { row, content } = widths.current;
    // A row of 400 with content of 700 can scroll by 300 and is put at 150. Content narrower than
    // the row would give a negative number, which becomes 0.
    const furthest = Math.max(0, content - row);
    // Waits until the row has been measured. If the content comes later, its own event repeats the
    // scroll with the right number.
    if (row) scrollRef.current?.scrollTo({ x: getScrollPosition(furthest / 2, furthest), animated: false });
  };
  return (
    <ScrollView
      {...sidewaysRow}
      ref={scrollRef}
      testID={testIds.percentageList}
      keyboardShouldPersistTaps="always"
      onLayout={({ nativeEvent }) => centre({ row: nativeEvent.layout.width })}
      onContentSizeChange={(content) => centre({ content })}
      contentContainerStyle={styles.content}
    >
      {PERCENTAGES.map((percentage) => (
        <PercentagePressableView key={percentage} viewModel={viewModel} percentage={percentage} />
      ))}
    </ScrollView>
  );
};

const styles = {
  // On a wide screen the chips stand in the middle as well.
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: spacing[8],
    paddingHorizontal: spacing[16],
    paddingVertical: spacing[8],
  },
} as const;
