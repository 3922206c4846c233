import type { PropsWithChildren, Ref } from 'react';
import { ScrollView, type ScrollViewInstance, type StyleProp, type ViewStyle } from 'react-native';

export type SnappingScrollViewProps = PropsWithChildren<{
  ref?: Ref<ScrollViewInstance>;
  testID?: string;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  /** The height of each child. The view comes to rest at multiples of it. */
  interval: number;
  initialOffset: number;
  /** The user scrolled, and the view came to rest. */
  onSettle: (offset: number) => void;
}>;

export const SnappingScrollView = ({
  interval,
  initialOffset,
  onSettle,
  ...props
}: SnappingScrollViewProps) => (
  <ScrollView
    {...props}
    // Android would otherwise scroll the sheet around it.
    nestedScrollEnabled
    snapToInterval={interval}
    decelerationRate="fast"
    contentOffset={{ x: 0, y: initialOffset }}
    showsVerticalScrollIndicator={false}
    onMomentumScrollEnd={({ nativeEvent }) => onSettle(nativeEvent.contentOffset.y)}
    onScrollEndDrag={({ nativeEvent: { contentOffset, targetContentOffset } }) => {
      // Let go exactly at rest, iOS adds no momentum whose end it could report.
      if (targetContentOffset?.y === contentOffset.y) onSettle(contentOffset.y);
    }}
  />
);
