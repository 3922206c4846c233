import { type ComponentRef, type ReactNode, useDeferredValue, useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { InSight, useInSight } from '#/platform/scrolling/inSight';
import { getScrollPosition } from '#/platform/scrolling/scrollPosition';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { spacing } from '#/ui-kit/tokens/layout';
import type { CardSize } from './cardParts';

type CardStripViewProps = {
  names: readonly string[];
  renderCard: (name: string) => ReactNode;
  cardSize: CardSize;
  gap: number;
  /** Follows the last card. */
  footer?: ReactNode;
  testID: string;
};

const PADDING = spacing[16];

const getFurthest = ({ contentSize, layoutMeasurement }: NativeScrollEvent): number =>
  Math.max(contentSize.width - layoutMeasurement.width, 0);

const getProgress = (event: NativeScrollEvent): number => {
  const furthest = getFurthest(event);
  const fromLeft = event.contentOffset.x - getScrollPosition(0, furthest);
  return isRTL ? furthest - fromLeft : fromLeft;
};

/**
 * A row of cards that scrolls sideways. All have their places, but only those around what can be seen are there, and
 * only those that can be seen are in sight.
 */
export const CardStripView = ({ names, renderCard, cardSize, gap, footer, testID }: CardStripViewProps) => {
  const row = useRef<ComponentRef<typeof ScrollView>>(null);
  const latest = useRef<NativeScrollEvent>(undefined);
  const isGliding = useRef(false);
  const isRowInSight = useInSight();
  const { width } = useWindowDimensions();
  const step = cardSize.width + gap;
  // How far the row has gone from its first card, as of the last time that another one came into sight.
  const [progress, setProgress] = useState(0);
  const getRange = (from: number) => [from, from + width].map((edge) => Math.floor((edge - PADDING) / step));
  const [first = 0, last = 0] = getRange(progress);
  // One card beyond either edge is ready to come, but does not hold up the first drawing.
  const spare = useDeferredValue(1, 0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another list begins at its first card
  useEffect(() => {
    if (!latest.current || isGliding.current) return;
    const furthest = getFurthest(latest.current);
    row.current?.scrollTo({ x: getScrollPosition(isRTL ? furthest : 0, furthest) });
  }, [names]);

  return (
    <ScrollView
      {...sidewaysRow}
      ref={row}
      testID={testID}
      scrollEventThrottle={32}
      onScroll={({ nativeEvent }) => {
        latest.current = nativeEvent;
        const now = getProgress(nativeEvent);
        if (String(getRange(now)) !== String([first, last])) setProgress(now);
      }}
      onMomentumScrollBegin={() => {
        isGliding.current = true;
      }}
      onMomentumScrollEnd={() => {
        isGliding.current = false;
      }}
      contentContainerStyle={[styles.row, { gap }]}
    >
      {names.map((name, index) => (
        <View key={name} style={cardSize}>
          {index >= first - spare && index <= last + spare && (
            <InSight value={isRowInSight && index >= first && index <= last}>{renderCard(name)}</InSight>
          )}
        </View>
      ))}
      {footer}
    </ScrollView>
  );
};

const styles = StyleSheet.create({ row: { paddingHorizontal: PADDING } });
