import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { animateElement } from './animateElement';
import type { GlidingProps } from './Gliding';

const listNext = (element: Element | null): Element[] =>
  element ? [element, ...listNext(element.nextElementSibling)] : [];

/**
 * One of the boxes of a column. When its content comes or goes, those below it glide to their new places. The page is
 * laid out once for that, also where one of them is a long list.
 */
export const Gliding = ({ duration, ref, ...props }: GlidingProps) => {
  const own = useRef<ComponentRef<typeof View>>(null);
  const host = ref ?? own;
  useLayoutEffect(() => {
    if (!duration) return;
    const element = host.current as unknown as Element;
    let latest: number | undefined;
    const observer = new ResizeObserver((entries) => {
      const { width, height } = entries.at(-1)!.contentRect;
      // It lies on a covered screen.
      if (!width) return;
      const way = (latest ?? height) - height;
      const hasComeOrGone = !latest !== !height;
      latest = height;
      if (!way || !hasComeOrGone || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
      for (const next of listNext(element.nextElementSibling))
        animateElement(next as HTMLElement, { translate: [`0 ${way}px`, '0 0'] }, duration);
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [duration, host]);
  return <View ref={host} {...props} />;
};
