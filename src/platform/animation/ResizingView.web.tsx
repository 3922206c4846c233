import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { animateElement } from './animateElement';
import type { ResizingViewProps } from './ResizingView';

type Layout = { width: number; height: number; tops: Map<Element, number> };

/** A change of size so long after a drawing has another cause, such as a font that arrives. */
const SOON_MS = 100;

const readLayout = (host: HTMLElement): Layout => ({
  width: host.offsetWidth,
  height: host.offsetHeight,
  tops: new Map([...host.children].map((child) => [child, (child as HTMLElement).offsetTop])),
});

/** Without a size it lies on a covered screen. */
const isMove = (before: Layout | undefined, now: Layout): before is Layout =>
  !!before?.height && !!now.height && before.width === now.width && before.height !== now.height;

/**
 * Grows and shrinks smoothly with its children. The animation library would stretch the texts in it for as long as
 * that takes. Sizes are only read when the browser has laid out the page, so that a drawing does not wait for that.
 */
export const ResizingView = ({ duration, ...props }: ResizingViewProps) => {
  const host = useRef<HTMLElement>(null);
  const drawnAt = useRef(0);

  useLayoutEffect(() => {
    if (!duration) return;
    const element = host.current!;
    let latest: Layout | undefined;
    let motion: Animation | undefined;
    const follow = () => {
      // It reports each of its own steps.
      if (motion) return;
      const before = latest;
      const now = readLayout(element);
      latest = now;
      const isDue = performance.now() - drawnAt.current < SOON_MS;
      if (!isDue || !isMove(before, now) || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
      motion = animateElement(
        element,
        [{ height: `${before.height}px` }, { height: `${now.height}px` }],
        duration,
      );
      motion.onfinish = () => {
        motion = undefined;
        follow();
      };
      for (const [child, top] of now.tops) {
        const way = (before.tops.get(child) ?? top) - top;
        if (way)
          animateElement(child as HTMLElement, [{ translate: `0 ${way}px` }, { translate: '0 0' }], duration);
      }
    };
    const observer = new ResizeObserver(follow);
    observer.observe(element);
    return () => {
      observer.disconnect();
      motion?.cancel();
    };
  }, [duration]);

  useLayoutEffect(() => {
    drawnAt.current = performance.now();
  });

  return <View ref={host as never} {...props} />;
};
