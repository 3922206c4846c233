import type { PropsWithChildren } from 'react';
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
import { onlyDrawn } from '#/platform/accessibility/onlyDrawn';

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
  /** Otherwise there is no room for it yet. */
  isInSight: boolean;
  /** From the upper edge of the area, or from the lower one. */
  offset: number;
  /** A finger has wiped the toast away, to either side. */
  onHide: () => void;
}>;

/** Brings a toast in from its edge, moves it with its place and with a finger, and takes it out again. */
export const ToastAnimation = ({ isAtTop, isInSight, offset, onHide, children }: ToastAnimationProps) => {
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
      entering={isAtTop ? FROM_TOP : FROM_BOTTOM}
      exiting={LEAVING}
      layout={MOVING}
      {...(!isInSight && onlyDrawn)}
      style={[layer, isAtTop ? { top: offset } : { bottom: offset }, !isInSight && untouched]}
    >
      <GestureDetector gesture={swipe}>
        <Animated.View style={[dragStyle, !isInSight && unseen]}>{children}</Animated.View>
      </GestureDetector>
    </Animated.View>
  );
};

const layer = { position: 'absolute', start: 16, end: 16 } as const;
const untouched = { pointerEvents: 'none' } as const;
const unseen = { opacity: 0 };
