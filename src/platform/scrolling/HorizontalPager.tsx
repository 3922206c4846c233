import { Children, type ReactNode, useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { isRTL } from '#/platform/language/layoutDirection';
import { PagerPages } from './PagerPages';
import { getDraggedPlace, getTurn, limitPlace, usePagerTrack } from './pagerTrack';

export type HorizontalPagerProps = {
  pageIndex: number;
  /**
   * The user has turned to another page, and it has come to rest. The owner answers with this `pageIndex`, or with
   * other pages and the one that the shown page has among them.
   */
  onPageSelected: (index: number) => void;
  isScrollEnabled?: boolean;
  /** A page each. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** How far a finger moves before it drags the page, or scrolls what is around the pager. */
const SLACK = 10;
/** A finger that lets go faster than this on its way back, in pages a second, has thought better of it. */
const RETURN = 0.3;
const TURN = { duration: 300, easing: Easing.out(Easing.cubic) };
const FORWARD = isRTL ? -1 : 1;

/** Pages side by side, of which one is shown. A swipe leads to the next. It is as high as the highest of them. */
export const HorizontalPager = ({
  pageIndex,
  onPageSelected,
  isScrollEnabled = true,
  children,
  style,
  testID,
}: HorizontalPagerProps) => {
  const { track, isMoving, setIsMoving, report } = usePagerTrack({ pageIndex, onPageSelected });
  const { first, place } = track;
  const last = first + Children.count(children) - 1;
  const width = useSharedValue(1);
  const position = useSharedValue(place);
  const target = useSharedValue(place);
  const dragStart = useSharedValue(place);

  const rest = () => {
    setIsMoving(false);
    report();
  };
  const glide = (next: number) => {
    'worklet';
    target.set(next);
    position.set(
      withTiming(next, TURN, (isFinished) => {
        if (isFinished) scheduleOnRN(rest);
      }),
    );
  };
  const letGo = (next: number) => {
    track.place = next;
  };
  const grab = () => {
    setIsMoving(true);
    // What the swipe before has turned to counts, though it has not come to rest.
    report();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new place sets it in motion
  useEffect(() => {
    if (target.get() === place) return;
    setIsMoving(true);
    glide(place);
  }, [place]);

  const swipe = usePanGesture({
    enabled: isScrollEnabled,
    activeOffsetX: [-SLACK, SLACK],
    failOffsetY: [-SLACK, SLACK],
    maxPointers: 1,
    onActivate: () => {
      'worklet';
      dragStart.set(position.get());
      scheduleOnRN(grab);
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      const way = (-translationX / width.get()) * FORWARD;
      position.set(getDraggedPlace(dragStart.get() + way, first, last));
    },
    onDeactivate: ({ canceled, translationX, velocityX }) => {
      'worklet';
      const way = (-translationX / width.get()) * FORWARD;
      const isReturning = velocityX * Math.sign(translationX) < -RETURN * width.get();
      const turn = canceled ? 0 : getTurn(way, isReturning);
      const next = limitPlace(target.get() + turn, first, last);
      scheduleOnRN(letGo, next);
      glide(next);
    },
  });
  const trackStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: `${-position.get() * 100 * FORWARD}%` }],
  }));

  return (
    <GestureDetector gesture={swipe}>
      <View
        testID={testID}
        collapsable={false}
        onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
        style={[styles.pager, style]}
      >
        <Animated.View style={[styles.track, trackStyle]}>
          <PagerPages {...{ first, pageIndex, isMoving }}>{children}</PagerPages>
        </Animated.View>
      </View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  pager: { overflow: 'hidden' },
  track: { flexGrow: 1, flexDirection: 'row' },
});
