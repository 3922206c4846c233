/*
 * Renders the box with its final height and opacity at once, and plays a browser animation from
 * the previous height over that.
 */
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { animateElement } from './animateElement';
import type { StretchingProps } from './Stretching';

/** A box that moves to its height. Towards 0 it fades out. It cuts off what does not fit. */
export const Stretching = ({ height, duration, children }: StretchingProps) => {
  const host = useRef<HTMLElement>(null);
  // It starts equal to `height`, so the first effect finds no change and nothing moves.
  const last = useRef(height);
  useLayoutEffect(() => {
    const element = host.current!;
    const from = { height: `${last.current}px`, opacity: last.current > 0 ? 1 : 0 };
    // Stored before the early return, so that the next motion starts here even if this one is
    // skipped.
    last.current = height;
    if (from.height === `${height}px` || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    animateElement(element, [from, { height: `${height}px`, opacity: height > 0 ? 1 : 0 }], {
      duration,
      easing: 'ease-in-out',
    });
  }, [duration, height]);
  return (
    <View ref={host as never} style={[CLIPPING, { height, opacity: height > 0 ? 1 : 0 }]}>
      {children}
    </View>
  );
};

const CLIPPING = { overflow: 'hidden' } as const;
