import { type ReactNode, useEffect, useState } from 'react';

const DELAY_MS = 300;

/** For a placeholder: most things are there in a moment, and a start has better to do than to draw what stands for them. */
export const Late = ({ render }: { render: () => ReactNode }) => {
  const [isTime, setIsTime] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsTime(true), DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  return isTime && render();
};
