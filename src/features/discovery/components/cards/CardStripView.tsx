import { type ReactNode, useDeferredValue, useRef, useState } from 'react';
import { type NativeScrollEvent, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { getScrollPosition } from '#/platform/scrolling/scrollPosition';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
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
const TOUCH_DELAY_MS = 400;

const getProgress = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent): number => {
  const furthest = Math.max(contentSize.width - layoutMeasurement.width, 0);
  const fromLeft = contentOffset.x - getScrollPosition(0, furthest);
  return isRTL ? furthest - fromLeft : fromLeft;
};

/** A row of cards that scrolls sideways. All have their places, but only those around what can be seen are there. */
export const CardStripView = ({ names, renderCard, cardSize, gap, footer, testID }: CardStripViewProps) => {
  const { width } = useWindowDimensions();
  const step = cardSize.width + gap;
  // How far the row has gone from its first card, as of the last time that another one came into sight.
  const [progress, setProgress] = useState(0);
  const getRange = (from: number) => [from, from + width].map((edge) => Math.floor((edge - PADDING) / step));
  const [first = 0, last = 0] = getRange(progress);
  // One card beyond either edge is ready to come with its price, as the focus may reach it before it can be seen. It
  // does not hold up the first drawing.
  const spare = useDeferredValue(1, 0);

  // Other cards may come under a finger that is on its way.
  const shown = names.join();
  const [firstShown] = useState(shown);
  const hasChanged = useRef(false);
  hasChanged.current ||= shown !== firstShown;

  return (
    <View>
      <ScrollView
        {...sidewaysRow}
        testID={testID}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => {
          const now = getProgress(nativeEvent);
          if (String(getRange(now)) !== String([first, last])) setProgress(now);
        }}
        contentContainerStyle={[styles.row, { gap }]}
      >
        {names.map((name, index) => (
          <View key={name} style={cardSize}>
            {index >= first - spare && index <= last + spare && renderCard(name)}
          </View>
        ))}
        {footer}
      </ScrollView>
      {hasChanged.current && <TouchShieldView key={shown} durationMs={TOUCH_DELAY_MS} />}
    </View>
  );
};

const styles = StyleSheet.create({ row: { paddingHorizontal: PADDING } });
