/*
 * Shows one page at a time in a row that is shifted by its CSS translate, counted in places of one
 * page width each. Pointer drags and wheel swipes both end in a turn, which sets the place on the
 * track and glides the row there, while a place that changed otherwise glides in from the layout
 * effect. A glide that finishes reports its turn, and a new swipe reports the one before it first.
 */
import { Children, type PointerEvent, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { followDrag } from '#/platform/gestures/followDrag.web';
import { isRTL } from '#/platform/language/layoutDirection';
import { animateElement } from '../animation/animateElement';
import type { HorizontalPagerProps } from './HorizontalPager';
import { PagerPages } from './PagerPages';
import { getDraggedPlace, getTurn, limitPlace, usePagerTrack } from './pagerTrack';
import { watchWheelSwipes } from './watchWheelSwipes.web';

const TURN_MS = 300;
const FORWARD = isRTL ? -1 : 1;
/** A finger that has come back so far, in pages, has thought better of it. */
const RETURN = 0.05;

const getTranslate = (place: number): string => `${-place * 100 * FORWARD}%`;

/**
 * Read from the computed style, so it also holds halfway through a glide: left to right, -150%
 * gives 1.5. A translate of none parses to NaN and counts as 0.
 */
const getPlace = (element: Element): number =>
  (-FORWARD * Number.parseFloat(getComputedStyle(element).translate)) / 100 || 0;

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
  const pager = useRef<HTMLElement>(null);
  const row = useRef<HTMLElement>(null);
  const motion = useRef<Animation>(undefined);
  const target = useRef<number>(undefined);

  // Worked out at each call, as the track can change: a first place of 2 with three pages gives 2
  // and 4.
  const getEnds = () => [track.first, track.first + Children.count(children) - 1] as const;
  const rest = () => {
    setIsMoving(false);
    report();
  };
  const glide = (next: number) => {
    const element = row.current!;
    // Read before the cancel, which drops the animated value and would make the row jump.
    const from = getTranslate(getPlace(element));
    motion.current?.cancel();
    target.current = next;
    element.style.translate = getTranslate(next);
    motion.current = animateElement(
      element,
      { translate: [from, getTranslate(next)] },
      {
        duration: matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : TURN_MS,
        easing: 'cubic-bezier(.2, .8, .3, 1)',
      },
    );
    // A cancelled animation does not finish, so a glide that another one replaces never comes to
    // rest.
    motion.current.onfinish = rest;
  };

  const { place } = track;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new place sets it in motion
  useLayoutEffect(() => {
    // The first place is taken without a glide. After a swipe the target already equals the new
    // place, so no second glide starts.
    if (target.current === undefined) row.current!.style.translate = getTranslate(place);
    else if (target.current !== place) {
      setIsMoving(true);
      glide(place);
    }
    target.current = place;
  }, [place]);
  useEffect(() => () => motion.current?.cancel(), []);

  const turn = (step: number) => {
    track.place = limitPlace(track.place + step, ...getEnds());
    glide(track.place);
  };
  const take = () => {
    setIsMoving(true);
    // What the swipe before has turned to counts, though it has not come to rest.
    report();
  };
  // The listener is attached once, yet as an effect event this sees the latest props.
  const onWheelSwipe = useEffectEvent((step: number) => {
    if (!isScrollEnabled) return;
    take();
    turn(step * FORWARD);
  });
  useEffect(() => watchWheelSwipes(pager.current!, onWheelSwipe), []);

  const follow = ({ currentTarget, nativeEvent }: PointerEvent<HTMLElement>) => {
    const width = currentTarget.offsetWidth;
    let start: number | undefined;
    let way = 0;
    let furthest = 0;
    followDrag(currentTarget, nativeEvent, {
      isMeant: (x, y) => isScrollEnabled && Math.abs(x) > Math.abs(y),
      onMove: (x) => {
        const element = row.current!;
        if (start === undefined) {
          // The drag starts from where the row is seen, even in mid-glide, so this too comes
          // before the cancel.
          start = getPlace(element);
          motion.current?.cancel();
          take();
        }
        way = (-x / width) * FORWARD;
        // Starts anew when the finger crosses its starting point. A drag out to 0.4 and back to
        // 0.33 has returned 0.07 of a page, more than RETURN.
        if (way * furthest <= 0 || Math.abs(way) > Math.abs(furthest)) furthest = way;
        element.style.translate = getTranslate(getDraggedPlace(start + way, ...getEnds()));
      },
      onEnd: (isReleased) => {
        turn(isReleased ? getTurn(way, Math.abs(furthest - way) > RETURN) : 0);
      },
    });
  };

  return (
    <View
      ref={pager as never}
      testID={testID}
      {...({ onPointerDown: follow } as object as ViewProps)}
      style={[styles.pager, style]}
    >
      <View ref={row as never} style={styles.track}>
        <PagerPages {...{ first: track.first, pageIndex, isMoving }}>{children}</PagerPages>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  pager: { overflow: 'clip', touchAction: 'pan-y pinch-zoom' } as object as ViewStyle,
  track: { flexGrow: 1, flexDirection: 'row' },
});
