import { useLayoutEffect, useRef } from 'react';
import type { DrawingPathProps } from './DrawingPath';

/** A path of a vector drawing that draws itself from start to end, again and again. */
export const DrawingPath = ({ length, fromOffset, durationMs, ...path }: DrawingPathProps) => {
  const host = useRef<SVGPathElement>(null);
  useLayoutEffect(() => {
    if (window.matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const drawing = host.current!.animate(
      { strokeDashoffset: [fromOffset, 0] },
      { duration: durationMs, iterations: Infinity },
    );
    return () => drawing.cancel();
  }, [fromOffset, durationMs]);
  return <path ref={host} {...path} strokeDasharray={length} />;
};
