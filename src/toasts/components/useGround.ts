import { type RefObject, useEffect, useLayoutEffect, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardHeight } from '#/platform/keyboard/useKeyboardHeight';
import { measureKeptParts } from '#/ui-kit/components/layout/KeepFreeView';
import type { Ground, Span } from '../logic/placeToasts';
import type { Toast } from '../logic/toastOptions';

/** How often what lies under the toasts is looked at, while there are any. */
const LOOK_MS = 100;
/** For how many looks in a row nothing has moved once everything is at rest. */
const LOOKS_AT_REST = 8;
const MARGIN = 16;
/** The bar at the top of a screen has the way back. */
const APP_BAR_HEIGHT = 56;

/** What lies under the toasts, in the window. Nothing before they are drawn for the first time. */
export const useGround = (
  area: RefObject<ViewInstance | null>,
  toasts: readonly Toast[],
): (Ground & { area: Span; isAtRest: boolean }) | undefined => {
  const [text, setText] = useState<string>();
  const [isAtRest, setIsAtRest] = useState(false);
  const keyboardHeight = useKeyboardHeight();
  const insets = useSafeAreaInsets();
  const isShown = toasts.length > 0;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new toast takes its place by what lies there now
  useLayoutEffect(() => {
    setText(measure(area.current));
    setIsAtRest(false);
  }, [area, toasts]);

  useEffect(() => {
    if (!isShown) return undefined;
    let last: string | undefined;
    let looksAlike = 0;
    const look = setInterval(() => {
      const next = measure(area.current);
      looksAlike = next === last ? looksAlike + 1 : 0;
      last = next;
      // A screen that still slides in would make the toasts jump after it.
      if (looksAlike > 0) setText(next);
      if (looksAlike >= LOOKS_AT_REST) setIsAtRest(true);
    }, LOOK_MS);
    return () => clearInterval(look);
  }, [area, isShown]);

  if (text === undefined) return undefined;
  const [whole, parts] = JSON.parse(text) as [Span, Ground['kept']];
  const top = whole.top + insets.top;
  return {
    area: whole,
    isAtRest,
    room: { top: top + MARGIN / 2, bottom: whole.bottom - Math.max(keyboardHeight, insets.bottom) - MARGIN },
    kept: [{ top: whole.top, bottom: top + APP_BAR_HEIGHT, cost: 2 }, ...parts],
  };
};

/** As a text, so that a second look that finds the same draws nothing. What a sheet does below the edge is no news. */
const measure = (area: ViewInstance | null): string | undefined => {
  if (!area) return undefined;
  const whole = area.getBoundingClientRect();
  const clip = ({ top, bottom }: Span) => ({
    top: Math.round(top),
    bottom: Math.round(Math.min(bottom, whole.bottom)),
  });
  return JSON.stringify([clip(whole), measureKeptParts().map((part) => ({ ...part, ...clip(part) }))]);
};
