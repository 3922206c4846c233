import { type RefObject, useEffect, useLayoutEffect, useState } from 'react';
import { useWindowDimensions, type ViewInstance } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { type KeptPart, keptParts } from '#/ui-kit/components/layout/KeepFreeView';
import type { Span } from '../logic/placeToasts';
import type { Toast } from '../logic/toastOptions';

/** By then a screen, a sheet or the keyboard has come to rest, and toasts follow it in one move. */
const SETTLING_MS = 400;
const MARGIN = 8;
/** The bar at the top of a screen has the way back. */
const APP_BAR_HEIGHT = 56;

type Ground = { area: Span; room: Span; kept: readonly KeptPart[] };

/** What lies under the toasts, in the window, as a text that is the same while nothing has moved. */
export const useGround = (
  area: RefObject<ViewInstance | null>,
  toasts: readonly Toast[],
): { ground: Ground; key: string } | undefined => {
  const [key, setKey] = useState<string>();
  const keyboardHeight = useKeyboardHeight();
  const { top, bottom } = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  const isShown = toasts.length > 0;

  const look = () => {
    if (!area.current) return;
    const whole = area.current.getBoundingClientRect();
    const ground: Ground = {
      area: { top: whole.top, bottom: whole.bottom },
      room: {
        top: whole.top + top + APP_BAR_HEIGHT + MARGIN,
        bottom: whole.bottom - Math.max(keyboardHeight, bottom) - MARGIN,
      },
      kept: keptParts.measure(),
    };
    setKey(JSON.stringify(ground));
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new toast takes its place by what lies there now
  useLayoutEffect(look, [toasts]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them moves what lies there
  useEffect(() => {
    if (!isShown) return undefined;
    let settling: ReturnType<typeof setTimeout>;
    const lookAgain = () => {
      clearTimeout(settling);
      settling = setTimeout(look, SETTLING_MS);
    };
    lookAgain();
    const stopFollowing = keptParts.subscribe(lookAgain);
    return () => {
      clearTimeout(settling);
      stopFollowing();
    };
  }, [isShown, keyboardHeight, top, bottom, width, height]);

  return key === undefined ? undefined : { ground: JSON.parse(key), key };
};
