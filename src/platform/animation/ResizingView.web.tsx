import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { ResizingViewProps } from './ResizingView';

type Layout = { height: number; tops: Map<Element, number> };

const readLayout = (host: HTMLElement): Layout => ({
  height: host.offsetHeight,
  tops: new Map([...host.children].map((child) => [child, (child as HTMLElement).offsetTop])),
});

/**
 * Grows and shrinks smoothly with its children. The animation library would stretch the texts in it for as long as
 * that takes.
 */
export const ResizingView = ({ duration, ...props }: ResizingViewProps) => {
  const host = useRef<HTMLElement>(null);
  const motion = useRef<Animation>(undefined);
  const latest = useRef<Layout>(undefined);

  useLayoutEffect(() => {
    const observer = new ResizeObserver(() => {
      if (motion.current?.playState !== 'running') latest.current = readLayout(host.current!);
    });
    observer.observe(host.current!);
    return () => observer.disconnect();
  }, []);

  useLayoutEffect(() => {
    const element = host.current!;
    const before = latest.current;
    const height = motion.current?.playState === 'running' ? element.offsetHeight : before?.height;
    motion.current?.cancel();
    const now = readLayout(element);
    latest.current = now;
    if (!before || height === now.height || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    motion.current = element.animate([{ height: `${height}px` }, { height: `${now.height}px` }], duration);
    for (const [child, top] of now.tops) {
      const way = (before.tops.get(child) ?? top) - top;
      if (way) child.animate([{ translate: `0 ${way}px` }, { translate: '0 0' }], duration);
    }
  });

  return <View ref={host as never} {...props} />;
};
