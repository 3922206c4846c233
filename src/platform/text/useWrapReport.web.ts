import { useMemo } from 'react';
import type { TextProps } from 'react-native';

/** One line may have several boxes, one for each direction or font in it. They stand at about the same height. */
const isWrapped = (element: HTMLElement): boolean => {
  const text = document.createRange();
  text.selectNodeContents(element);
  const [first, ...others] = text.getClientRects();
  return !!first && others.some(({ top }) => top > first.top + first.height / 2);
};

/** Browsers tell nothing of a text's lines. One that wraps changes its size, and is measured then. */
export const useWrapReport = (onWrap: (() => void) | undefined): Pick<TextProps, 'onTextLayout'> =>
  useMemo(() => {
    if (!onWrap) return {};
    const observer = new ResizeObserver(([entry]) => {
      if (isWrapped(entry!.target as HTMLElement)) onWrap();
    });
    const ref = (element: HTMLElement | null) =>
      element ? observer.observe(element) : observer.disconnect();
    return { ref } as object;
  }, [onWrap]);
