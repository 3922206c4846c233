/*
 * Turns the offset of a list and the measured heights around it into the movement of a header that
 * lies over the list. The scroll handler writes `offset` and layouts write the heights. `sizes`
 * brings these to what they would be at the top of the list, and the styles of header, spacer and
 * filler as well as the snapping are worked out from it. The spacer keeps room for the header
 * inside the content, and a drag on the header is passed on to the list.
 */
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type Ref, useImperativeHandle, useMemo, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  scrollTo,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated';
import { KEEP_OFFSET } from '../keepOffset';
import { getAlertHeight, getHeaderTravel, getLeastContentHeight, getSnapOffset } from './collapseRules';
import { CollapseValuesContext } from './collapseValues';

export type CollapsingListRef = { scrollToTop: (options: { animated: boolean }) => void };

export type CollapsingListProps<Item> = Pick<
  FlashListProps<Item>,
  'data' | 'renderItem' | 'keyExtractor' | 'getItemType' | 'drawDistance' | 'ListEmptyComponent' | 'testID'
> & {
  ref?: Ref<CollapsingListRef>;
  /** Never moves. */
  bar: ReactElement;
  /** Moves up with the rows until its card is gone. Rows pass beneath it, so it needs a ground. */
  header: ReactElement;
  /** It has so few rows that it scrolls only if they do not fit. */
  isShort: boolean;
  fillerTestID?: string;
};

const AnimatedList = Animated.createAnimatedComponent(FlashList) as unknown as typeof FlashList;
/**
 * A drag counts as vertical after 10 points up or down, and is given up if it first goes as far
 * sideways.
 */
const SLACK: [number, number] = [-10, 10];

const noteHeight = (value: SharedValue<number>) => (event: LayoutChangeEvent) =>
  value.set(event.nativeEvent.layout.height);

/** A recycling list under a bar and a header, whose `CollapsingPart`s and `CollapsingAlert` follow its offset. */
export const CollapsingList = <Item,>({
  ref,
  bar,
  header,
  isShort,
  fillerTestID,
  ...props
}: CollapsingListProps<Item>) => {
  const list = useAnimatedRef<Animated.ScrollView>();
  const offset = useSharedValue(0);
  const card = useSharedValue(0);
  const alert = useSharedValue(0);
  const alertShrinks = useSharedValue(false);
  const alertShown = useSharedValue(0);
  const listHeight = useSharedValue(0);
  // As the list reports it, with spacer and filler included.
  const contentHeight = useSharedValue(0);
  const headerHeight = useSharedValue(0);
  const fillerHeight = useSharedValue(0);
  const dragStart = useSharedValue(0);
  // Both phones report the end of a momentum under a finger: iOS after each move of a dragged header, Android when
  // the finger stops a snap.
  const isHeld = useSharedValue(false);
  // One object for the life of the list, so its own renders do not make the readers of the context
  // render.
  const [values] = useState({ offset, card, alert, alertShrinks, alertShown });
  // The list learns where its rows begin only when it draws.
  const [openHeaderHeight, setOpenHeaderHeight] = useState(0);

  useImperativeHandle(ref, () => ({
    scrollToTop: ({ animated }) =>
      (list.current as FlashListRef<Item> | null)?.scrollToOffset({ offset: 0, animated }),
  }));

  const sizes = useDerivedValue(() => {
    // This goes by the height last laid out, not by the offset, because the measured header and
    // content contain just that. With an alert of 80 shown at 48, a header measured at 288 counts
    // as 320.
    const hidden = alertShrinks.get() ? alert.get() - alertShown.get() : 0;
    return {
      list: listHeight.get(),
      content: contentHeight.get() - fillerHeight.get() + hidden,
      header: headerHeight.get() + hidden,
      card: card.get(),
      alert: alert.get(),
      alertShrinks: alertShrinks.get(),
    };
  });

  // The end of a snap can bring a call of its own. At 0 or at the card's height there is no
  // further target, so it ends there.
  const snap = (from: number) => {
    'worklet';
    const target = getSnapOffset(from, sizes.get());
    if (target !== undefined) scrollTo(list, 0, target, true);
  };
  const onScroll = useAnimatedScrollHandler({
    onScroll: ({ contentOffset }) => offset.set(contentOffset.y),
    onBeginDrag: () => isHeld.set(true),
    onEndDrag: ({ contentOffset, velocity }) => {
      isHeld.set(false);
      // With any speed left, the end of the momentum snaps.
      if (velocity?.y === 0) snap(contentOffset.y);
    },
    onMomentumEnd: ({ contentOffset }) => {
      if (!isHeld.get()) snap(contentOffset.y);
    },
  });
  // The header lies over the list, and on a small phone over most of it.
  const headerDrag = usePanGesture({
    activeOffsetY: SLACK,
    failOffsetX: SLACK,
    onActivate: ({ translationY }) => {
      'worklet';
      isHeld.set(true);
      // By now the finger has already moved by the slack. Counting that in lets the list start
      // from where it is instead of jumping.
      dragStart.set(offset.get() + translationY);
    },
    onUpdate: ({ translationY }) => {
      'worklet';
      // The filler counts here, since the list can scroll over it. If the content is lower than
      // the list this is negative, and the outer `Math.max` keeps the list at 0.
      const furthest = contentHeight.get() - listHeight.get();
      scrollTo(list, 0, Math.max(Math.min(dragStart.get() - translationY, furthest), 0), false);
    },
    onDeactivate: () => {
      'worklet';
      isHeld.set(false);
      // A drag of the header leaves no momentum behind, so nothing else would snap.
      snap(offset.get());
    },
  });

  // Pulling the list below its top gives a negative offset, which leaves the header in place. With
  // a travel of 200, an offset of 90 moves it up by 90 and one of 900 by 200.
  const headerStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: -Math.min(Math.max(offset.get(), 0), getHeaderTravel(sizes.get())) }],
  }));
  // Shrinks together with the alert, so that the rows stay at the header's lower edge. With a
  // header of 320, an alert of 80, a card of 200 and an offset of 40, the alert shows 48 and the
  // spacer is 288 high.
  const spacerStyle = useAnimatedStyle(() => {
    const now = sizes.get();
    const hidden = now.alertShrinks ? now.alert - getAlertHeight(offset.get(), now.card, now.alert) : 0;
    return { height: now.header - hidden };
  });
  // `sizes` leaves the filler out of the content, so its own growth does not change the result.
  // Content of 650 that has to reach 800 gets 150.
  const fillerStyle = useAnimatedStyle(() => ({
    height: Math.max(0, getLeastContentHeight(sizes.get(), isShort) - sizes.get().content),
  }));
  const spacer = useMemo(() => <Animated.View style={spacerStyle} />, [spacerStyle]);
  const filler = useMemo(
    () => <Animated.View testID={fillerTestID} onLayout={noteHeight(fillerHeight)} style={fillerStyle} />,
    [fillerTestID, fillerHeight, fillerStyle],
  );

  return (
    <CollapseValuesContext value={values}>
      <View style={styles.frame}>
        <View style={styles.bar}>{bar}</View>
        <View onLayout={noteHeight(listHeight)} style={styles.body}>
          <AnimatedList
            {...props}
            ref={list as never}
            extraData={openHeaderHeight}
            ListHeaderComponent={spacer}
            ListFooterComponent={filler}
            maintainVisibleContentPosition={KEEP_OFFSET}
            alwaysBounceVertical={!isShort}
            scrollEventThrottle={16}
            onScroll={onScroll}
            onContentSizeChange={(_, height) => contentHeight.set(height)}
          />
          <GestureDetector gesture={headerDrag}>
            <Animated.View
              onLayout={({ nativeEvent: { layout } }) => {
                headerHeight.set(layout.height);
                // Only at the top is the header at its full height. Further down a shrinking alert
                // would change this state, and so draw the list again, while it scrolls.
                if (offset.get() <= 0) setOpenHeaderHeight(layout.height);
              }}
              style={[styles.header, headerStyle]}
            >
              {header}
            </Animated.View>
          </GestureDetector>
        </View>
      </View>
    </CollapseValuesContext>
  );
};

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  bar: { zIndex: 1 },
  body: { flex: 1 },
  header: { position: 'absolute', top: 0, start: 0, end: 0 },
});
