import { useEffect, useRef, useState } from 'react';
import { usePanGesture } from 'react-native-gesture-handler';
import { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

export type SheetEvents = {
  onModalWillShow?: () => void;
  onModalShow?: () => void;
  /** The sheet has gone, and another one can open. */
  onModalHide?: () => void;
  onDismiss?: () => void;
};

type SheetMotionOptions = SheetEvents & {
  isShowing: boolean;
  durationMs: number;
  isSwipeable: boolean;
  onSwipe: () => void;
};

// Lists that scroll inside the sheet take a drag before it has come this far.
const SWIPE_START = 20;
const SWIPE_DISTANCE = 80;
const SWIPE_SPEED = 800;

/** How a sheet comes in from below, follows a finger and leaves. Its owner says when. */
export const useSheetMotion = (options: SheetMotionOptions) => {
  const { isShowing, durationMs, isSwipeable } = options;
  const [isWindowOpen, setIsWindowOpen] = useState(isShowing);
  const [isWindowReady, setIsWindowReady] = useState(false);
  if (isShowing && !isWindowOpen) setIsWindowOpen(true);

  const latest = useRef(options);
  latest.current = options;

  /** 1 below the screen, 0 in place. */
  const offset = useSharedValue(1);
  const drag = useSharedValue(0);
  const shade = useSharedValue(0);

  useEffect(() => {
    if (!isWindowReady) return;
    const timing = { duration: durationMs, easing: Easing.out(Easing.cubic) };
    const reportShown = () => latest.current.onModalShow?.();
    const closeWindow = () => setIsWindowOpen(false);
    if (isShowing) {
      latest.current.onModalWillShow?.();
      shade.value = withTiming(1, timing);
      offset.value = withTiming(0, timing, (isFinished) => {
        if (isFinished) scheduleOnRN(reportShown);
      });
    } else {
      shade.value = 0;
      offset.value = withTiming(1, timing, (isFinished) => {
        if (isFinished) scheduleOnRN(closeWindow);
      });
    }
  }, [isShowing, isWindowReady, durationMs, offset, shade]);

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
    isWindowOpen,
    onWindowOpen: () => setIsWindowReady(true),
    onWindowGone: () => {
      setIsWindowReady(false);
      latest.current.onModalHide?.();
      latest.current.onDismiss?.();
    },
    swipe,
    shadeStyle: useAnimatedStyle(() => ({ opacity: shade.value })),
    sheetStyle: useAnimatedStyle(() => ({
      transform: [{ translateY: `${offset.value * 100}%` }, { translateY: drag.value }],
    })),
  };
};
