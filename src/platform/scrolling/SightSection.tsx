import { type ComponentRef, type PropsWithChildren, useEffect, useRef, useState } from 'react';
import { Dimensions, type View } from 'react-native';
import { Gliding } from '../animation/Gliding';
import { InSight, useInSight } from './inSight';
import type { ScrollReports } from './useScrollReports';

export type SightSectionProps = PropsWithChildren<{
  scrollReports: ScrollReports;
  /** Until the section has its place: whether it begins on the first screen. */
  startsInSight: boolean;
  /** How long it takes to its new place when those above it change. */
  glideMs?: number;
}>;

/** A part of a scrolling view that tells what is in it, by `useInSight`, whether it can be seen. */
export const SightSection = ({ scrollReports, startsInSight, glideMs = 0, children }: SightSectionProps) => {
  const section = useRef<ComponentRef<typeof View>>(null);
  const [isInSight, setIsInSight] = useState(startsInSight);
  const isAroundInSight = useInSight();
  const look = useRef(() => {
    section.current?.measureInWindow((_x, y, _width, height) => {
      const window = Dimensions.get('window').height;
      // Half a screen ahead, so that nothing arrives without its price.
      setIsInSight(y < window * 1.5 && y + height > -window / 2);
    });
  }).current;
  useEffect(() => scrollReports.listen(look), [scrollReports, look]);
  return (
    <Gliding ref={section} duration={glideMs} collapsable={false} onLayout={look}>
      <InSight value={isAroundInSight && isInSight}>{children}</InSight>
    </Gliding>
  );
};
