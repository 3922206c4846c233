import { useEffect, useRef, useState } from 'react';
import { useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';

/** Opens and closes a body. Its height at any moment is the measured height times the progress. */
export const useAccordionAnimation = (isOpen: boolean, duration: number) => {
  const height = useSharedValue(0);
  const progress = useSharedValue(isOpen ? 1 : 0);
  const [isBodyDrawn, setIsBodyDrawn] = useState(isOpen);
  if (isOpen && !isBodyDrawn) setIsBodyDrawn(true);
  const latest = useRef(isOpen);

  useEffect(() => {
    latest.current = isOpen;
    // It may have been opened again by the time that this is called.
    const settle = () => setIsBodyDrawn(latest.current);
    progress.set(
      withTiming(isOpen ? 1 : 0, { duration }, (isFinished) => {
        if (isFinished && !isOpen) scheduleOnRN(settle);
      }),
    );
  }, [isOpen, duration, progress]);

  const onLayout = whenLaidOut((layout) => height.set(layout.height));

  return { onLayout, height, progress, isBodyDrawn };
};
