import { type PropsWithChildren, useEffect, useEffectEvent } from 'react';
import Animated, {
  FadeInDown,
  FadeInUp,
  FadeOutDown,
  FadeOutUp,
  LinearTransition,
} from 'react-native-reanimated';
import { TOAST_POST_ANIMATION_DURATION, ToastPosition } from '../logic/toastOptions';

const ENTERING_MS = 220;
const EXITING_MS = 180;

const TOP = { entering: FadeInUp.duration(ENTERING_MS), exiting: FadeOutUp.duration(EXITING_MS) };
const BOTTOM = { entering: FadeInDown.duration(ENTERING_MS), exiting: FadeOutDown.duration(EXITING_MS) };
const MOVING = LinearTransition.duration(EXITING_MS);

type ToastAnimationProps = PropsWithChildren<{
  keyboardAware: boolean;
  isVisible: boolean;
  position: ToastPosition;
  topOffset: number;
  bottomOffset: number;
  keyboardHeight: number;
  keyboardOffset: number;
  /** The toast has gone. */
  onHide: () => void;
}>;

/** Brings a toast in from its edge, keeps it clear of the keyboard, and takes it out again. */
export const ToastAnimation = ({
  keyboardAware,
  isVisible,
  position,
  topOffset,
  bottomOffset,
  keyboardHeight,
  keyboardOffset,
  onHide,
  children,
}: ToastAnimationProps) => {
  const reportGone = useEffectEvent(onHide);
  useEffect(() => {
    if (isVisible) return undefined;
    const leaving = setTimeout(() => reportGone(), TOAST_POST_ANIMATION_DURATION);
    return () => clearTimeout(leaving);
  }, [isVisible]);

  if (!isVisible) return null;
  const isAtTop = position === ToastPosition.Top;
  const isLifted = keyboardAware && keyboardHeight > 0;
  const place = isAtTop
    ? { top: topOffset }
    : { bottom: isLifted ? keyboardHeight + keyboardOffset : bottomOffset };
  return (
    <Animated.View {...(isAtTop ? TOP : BOTTOM)} layout={MOVING} style={[layer, place]}>
      {children}
    </Animated.View>
  );
};

const layer = { position: 'absolute', start: 16, end: 16 } as const;
