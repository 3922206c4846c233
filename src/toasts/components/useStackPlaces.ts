import { type RefObject, useEffect, useLayoutEffect, useState } from 'react';
import { useWindowDimensions, type ViewInstance } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { keptParts } from '#/ui-kit/components/layout/KeepFreeView';
import { findStackPlace, type Span } from '../logic/findStackPlace';
import type { Toast } from '../logic/toastOptions';

/** By then a screen, a sheet or the keyboard has come to rest, and toasts follow it in one move. */
const SETTLING_MS = 400;
/** On a busy device it takes longer, and nothing tells when it has. */
const LATE_MS = 1000;
const MARGIN = 8;
/** The bar at the top of a screen has the way back. */
const APP_BAR_HEIGHT = 56;

type StackPlaces = {
  belowHeader: Span;
  aboveFoot: Span;
  /** Then the first of the two is for all toasts. */
  isOverTradingBlock: boolean;
};

/** Both places for toasts, in their area. They are looked for when a toast comes, and when what lies there changes. */
export const useStackPlaces = (area: RefObject<ViewInstance | null>, toasts: readonly Toast[]) => {
  const [places, setPlaces] = useState<StackPlaces>();
  const keyboardHeight = useKeyboardHeight();
  const insets = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  const isShown = toasts.length > 0;

  const look = () => {
    const whole = area.current?.getBoundingClientRect();
    if (!whole) return;
    const parts = keptParts.measure();
    const kept = parts.map(({ top, bottom }) => ({ top: top - whole.top, bottom: bottom - whole.top }));
    const room = {
      top: insets.top + APP_BAR_HEIGHT + MARGIN,
      bottom: whole.height - Math.max(keyboardHeight, insets.bottom) - MARGIN,
    };
    setPlaces({
      belowHeader: findStackPlace(room, kept, true),
      aboveFoot: findStackPlace(room, kept, false),
      isOverTradingBlock: parts.some(({ isTradingBlock }) => isTradingBlock),
    });
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new toast takes its place by what lies there now
  useLayoutEffect(look, [toasts]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them moves what lies there
  useEffect(() => {
    if (!isShown) return undefined;
    let looks: ReturnType<typeof setTimeout>[] = [];
    const lookAgain = () => {
      looks.forEach(clearTimeout);
      looks = [SETTLING_MS, LATE_MS].map((delay) => setTimeout(look, delay));
    };
    lookAgain();
    const stopFollowing = keptParts.subscribe(lookAgain);
    return () => {
      looks.forEach(clearTimeout);
      stopFollowing();
    };
  }, [isShown, keyboardHeight, insets.top, insets.bottom, width, height]);

  return places;
};
