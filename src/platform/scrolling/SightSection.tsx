import {
  type ComponentRef,
  type PropsWithChildren,
  type ReactNode,
  type RefObject,
  useEffect,
  useRef,
  useState,
} from 'react';
import { Dimensions, View, type ViewProps } from 'react-native';
import { InSight, useInSight } from './inSight';
import type { ScrollReports } from './useScrollReports';

type BoxProps = ViewProps & { ref: RefObject<ComponentRef<typeof View> | null> };

export type SightSectionProps = PropsWithChildren<{
  scrollReports: ScrollReports;
  /** Until the section has its place: whether it begins on the first screen. */
  startsInSight: boolean;
  /** Draws the box around it, if that is no plain one. */
  renderBox?: (box: BoxProps) => ReactNode;
}>;

/** A part of a scrolling view that tells what is in it, by `useInSight`, whether it can be seen. */
export const SightSection = ({
  scrollReports,
  startsInSight,
  renderBox = (box) => <View {...box} />,
  children,
}: SightSectionProps) => {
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
  return renderBox({
    ref: section,
    collapsable: false,
    onLayout: look,
    children: <InSight value={isAroundInSight && isInSight}>{children}</InSight>,
  });
};
