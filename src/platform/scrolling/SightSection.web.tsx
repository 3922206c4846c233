import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { InSight, useInSight } from './inSight';
import type { SightSectionProps } from './SightSection';

export const SightSection = ({
  startsInSight,
  renderBox = (box) => <View {...box} />,
  children,
}: SightSectionProps) => {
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
  return renderBox({
    ref: section as never,
    children: <InSight value={isAroundInSight && isInSight}>{children}</InSight>,
  });
};
