import { type PropsWithChildren, useEffect, useEffectEvent } from 'react';
import Animated, {
  FadeInDown,
  FadeInUp,
  FadeOutDown,
  FadeOutUp,
  LinearTransition,
} from 'react-native-reanimated';
import { TOAST_POST_ANIMATION_DURATION } from '../logic/toastOptions';

const ENTERING_MS = 220;
const EXITING_MS = 180;

const TOP = { entering: FadeInUp.duration(ENTERING_MS), exiting: FadeOutUp.duration(EXITING_MS) };
const BOTTOM = { entering: FadeInDown.duration(ENTERING_MS), exiting: FadeOutDown.duration(EXITING_MS) };
const MOVING = LinearTransition.duration(EXITING_MS);

type ToastAnimationProps = PropsWithChildren<{
  isVisible: boolean;
  isAtTop: boolean;
  /** From the upper edge of the area, or from the lower one. */
  offset: number;
  /** The toast has gone. */
  onHide: () => void;
}>;

/** Brings a toast in from its edge, and takes it out again. */
export const ToastAnimation = ({ isVisible, isAtTop, offset, onHide, children }: ToastAnimationProps) => {
  const reportGone = useEffectEvent(onHide);
  useEffect(() => {
    if (isVisible) return undefined;
    const leaving = setTimeout(() => reportGone(), TOAST_POST_ANIMATION_DURATION);
    return () => clearTimeout(leaving);
  }, [isVisible]);

  if (!isVisible) return null;
  return (
    <Animated.View
      {...(isAtTop ? TOP : BOTTOM)}
      layout={MOVING}
      style={[layer, isAtTop ? { top: offset } : { bottom: offset }]}
    >
      {children}
    </Animated.View>
  );
};

const layer = { position: 'absolute', start: 16, end: 16 } as const;
