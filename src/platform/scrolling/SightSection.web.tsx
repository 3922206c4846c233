import { useEffect, useRef, useState } from 'react';
import { Gliding } from '../animation/Gliding';
import { InSight, useInSight } from './inSight';
import type { SightSectionProps } from './SightSection';

export const SightSection = ({ startsInSight, glideMs = 0, children }: SightSectionProps) => {
  const section = useRef<HTMLElement>(null);
  const [isInSight, setIsInSight] = useState(startsInSight);
  const isAroundInSight = useInSight();
  useEffect(() => {
    // The section lies in the content of the scrolling view. Half a screen ahead, so that nothing arrives without
    // its price.
    const options = { root: section.current!.parentElement!.parentElement, rootMargin: '50% 0px' };
    const observer = new IntersectionObserver((entries) => {
      setIsInSight(entries.at(-1)!.isIntersecting);
    }, options);
    observer.observe(section.current!);
    return () => observer.disconnect();
  }, []);
  return (
    <Gliding ref={section as never} duration={glideMs}>
      <InSight value={isAroundInSight && isInSight}>{children}</InSight>
    </Gliding>
  );
};
