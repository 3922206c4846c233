import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { animateElement } from './animateElement';
import type { UnfoldingProps } from './Unfolding';

/** A box that grows from nothing to the height of its children, and shrinks back. They keep their size meanwhile. */
export const Unfolding = ({ isOpen, duration, onMotionEnd, children }: UnfoldingProps) => {
  const host = useRef<HTMLElement>(null);
  const motion = useRef<Animation>(undefined);
  const reportEnd = useEffectEvent(onMotionEnd);
  useLayoutEffect(() => {
    const element = host.current!;
    const full = (element.firstElementChild as HTMLElement).offsetHeight;
    const before = motion.current;
    const isResting = before?.playState === 'finished';
    const restingHeight = isOpen ? 0 : full;
    const from = before && !isResting ? element.offsetHeight : restingHeight;
    before?.cancel();
    motion.current = animateElement(
      element,
      { height: [`${from}px`, `${isOpen ? full : 0}px`] },
      { duration: matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : duration, easing: 'ease-out' },
    );
    motion.current.onfinish = () => reportEnd();
    // As on phones, where the first motion gives way to another once the children have been measured.
    if (!isResting) reportEnd();
  }, [duration, isOpen]);
  return (
    <View ref={host as never} style={[CLIPPING, !isOpen && CLOSED]}>
      <View>{children}</View>
    </View>
  );
};

const CLIPPING = { overflow: 'hidden' } as const;
const CLOSED = { height: 0 };
