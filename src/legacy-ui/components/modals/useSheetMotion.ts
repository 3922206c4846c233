import { useEffect, useRef } from 'react';
import { usePanGesture } from 'react-native-gesture-handler';
import { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

export type SheetEvents = {
  onModalWillShow?: () => void;
  onModalShow?: () => void;
  /** The sheet has gone. */
  onModalHide?: () => void;
  onDismiss?: () => void;
};

type SheetMotionOptions = SheetEvents & {
  isShowing: boolean;
  durationMs: number;
  isSwipeable: boolean;
  onSwipe: () => void;
  onGone: () => void;
};

// Lists that scroll inside the sheet take a drag before it has come this far.
const SWIPE_START = 20;
const SWIPE_DISTANCE = 80;
const SWIPE_SPEED = 800;

/** How a sheet comes in from below, follows a finger and leaves. Its owner says when. */
export const useSheetMotion = (options: SheetMotionOptions) => {
  const { isShowing, durationMs, isSwipeable } = options;
  const latest = useRef(options);
  latest.current = options;

  /** 1 below the screen, 0 in place. */
  const offset = useSharedValue(1);
  const drag = useSharedValue(0);
  const shade = useSharedValue(0);

  useEffect(() => {
    const timing = { duration: latest.current.durationMs, easing: Easing.out(Easing.cubic) };
    const report = () => {
      const { onModalShow, onGone, onModalHide, onDismiss } = latest.current;
      // The owner may have turned it round just as it arrived.
      if (isShowing !== latest.current.isShowing) return;
      if (isShowing) {
        onModalShow?.();
      } else {
        onGone();
        onModalHide?.();
        onDismiss?.();
      }
    };
    if (isShowing) latest.current.onModalWillShow?.();
    shade.value = isShowing ? withTiming(1, timing) : 0;
    offset.value = withTiming(isShowing ? 0 : 1, timing, (isFinished) => {
      if (isFinished) scheduleOnRN(report);
    });
  }, [isShowing, offset, shade]);

  const finishSwipe = () => latest.current.onSwipe();
  const swipe = usePanGesture({
    enabled: isSwipeable && isShowing,
    activeOffsetY: SWIPE_START,
    failOffsetX: [-SWIPE_START, SWIPE_START],
    onUpdate: ({ translationY }) => {
      drag.value = Math.max(0, translationY);
    },
    onDeactivate: ({ canceled, velocityY }) => {
      const isSwipe = !canceled && (drag.value > SWIPE_DISTANCE || velocityY > SWIPE_SPEED);
      if (isSwipe) scheduleOnRN(finishSwipe);
      // A sheet that its owner keeps open comes back.
      drag.value = withDelay(isSwipe ? durationMs : 0, withTiming(0));
    },
  });

  return {
    swipe,
    shadeStyle: useAnimatedStyle(() => ({ opacity: shade.value })),
    sheetStyle: useAnimatedStyle(() => ({
      transform: [{ translateY: `${offset.value * 100}%` }, { translateY: drag.value }],
    })),
  };
};
