import { useLayoutEffect, useRef } from 'react';
import type { PartialPathProps } from './PartialPath';

const CUBIC_EASE_OUT = 'cubic-bezier(0.33, 1, 0.68, 1)';

/** A path of a vector drawing that begins whole, and glides to each new share of itself. */
export const PartialPath = ({ length, share, durationMs, ...path }: PartialPathProps) => {
  const host = useRef<SVGPathElement>(null);
  useLayoutEffect(() => {
    const element = host.current!;
    // A browser glides only from what it has once worked out.
    getComputedStyle(element).getPropertyValue('stroke-dasharray');
    element.style.strokeDasharray = `${share * length} ${length}`;
  }, [length, share]);
  const duration = matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : durationMs;
  return (
    <path
      {...path}
      ref={host}
      strokeDasharray={`${length} ${length}`}
      style={{ transition: `stroke-dasharray ${duration}ms ${CUBIC_EASE_OUT}` }}
    />
  );
};
