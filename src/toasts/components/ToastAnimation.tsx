import { type PropsWithChildren, useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  FadeInDown,
  FadeInUp,
  FadeOut,
  LinearTransition,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const ENTERING_MS = 220;
const EXITING_MS = 180;

const FROM_TOP = FadeInUp.duration(ENTERING_MS);
const FROM_BOTTOM = FadeInDown.duration(ENTERING_MS);
const LEAVING = FadeOut.duration(EXITING_MS);
const MOVING = LinearTransition.duration(EXITING_MS);

/** How far a finger moves before it drags the toast. */
const SLACK = 10;
const SWIPE_DISTANCE = 80;
const SWIPE_SPEED = 600;

type ToastAnimationProps = PropsWithChildren<{
  isAtTop: boolean;
  /** A finger has wiped the toast away, to either side. */
  onHide: () => void;
  /** Tells whether there is room for the toast, each time that the list is drawn. */
  onPlaced: (isInSight: boolean) => void;
}>;

/** Brings a toast in from its edge, moves it with its place and with a finger, and takes it out again. */
export const ToastAnimation = ({ isAtTop, onHide, onPlaced, children }: ToastAnimationProps) => {
  const view = useRef<ViewInstance>(null);
  useEffect(() => onPlaced(!view.current?.offsetLeft));
  const drag = useSharedValue(0);
  const swipe = usePanGesture({
    activeOffsetX: [-SLACK, SLACK],
    failOffsetY: [-SLACK, SLACK],
    maxPointers: 1,
    onUpdate: ({ translationX }) => {
      'worklet';
      drag.set(translationX);
    },
    onDeactivate: ({ canceled, translationX, velocityX }) => {
      'worklet';
      // A finger on its way back has thought better of it.
      const speed = velocityX * Math.sign(translationX);
      const isSwipe = speed > SWIPE_SPEED || (speed >= 0 && Math.abs(translationX) > SWIPE_DISTANCE);
      // At once, for a new toast may soon have the same id. It fades where the finger has left it.
      if (isSwipe && !canceled) scheduleOnRN(onHide);
      else drag.set(withTiming(0));
    },
  });
  const dragStyle = useAnimatedStyle(() => ({ transform: [{ translateX: drag.get() }] }));
  return (
    <Animated.View
      ref={view}
      entering={isAtTop ? FROM_TOP : FROM_BOTTOM}
      exiting={LEAVING}
      layout={MOVING}
      style={row}
    >
      <GestureDetector gesture={swipe}>
        <Animated.View style={dragStyle}>{children}</Animated.View>
      </GestureDetector>
    </Animated.View>
  );
};

const row = { width: '100%', paddingHorizontal: 16, pointerEvents: 'box-none' } as const;
