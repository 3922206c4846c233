import { useState } from 'react';
import { useInSight } from '#/platform/scrolling/inSight';

/** For what need not load or be drawn before somebody comes near it, but then stays. */
export const useHasBeenInSight = (): boolean => {
  const isInSight = useInSight();
  const [hasBeen, setHasBeen] = useState(isInSight);
  if (isInSight && !hasBeen) setHasBeen(true);
  return hasBeen || isInSight;
};
