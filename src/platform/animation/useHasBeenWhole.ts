import { useEffect, useState } from 'react';

/** Whether the view has been drawn with all that belongs to it. Until then nothing in it should move. */
export const useHasBeenWhole = (isWhole: boolean): boolean => {
  const [hasBeen, setHasBeen] = useState(false);
  useEffect(() => {
    if (isWhole) setHasBeen(true);
  }, [isWhole]);
  return hasBeen;
};
