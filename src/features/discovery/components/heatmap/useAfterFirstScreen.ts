import { useEffect, useState } from 'react';

const LONGEST_WAIT_MS = 1000;

/** False until there is time for what the first screen does not wait for. */
export const useAfterFirstScreen = (): boolean => {
  const [isTime, setIsTime] = useState(false);
  useEffect(() => {
    const begin = () => setIsTime(true);
    // Safari cannot tell.
    if (!globalThis.requestIdleCallback) {
      const timer = setTimeout(begin);
      return () => clearTimeout(timer);
    }
    const request = requestIdleCallback(begin, { timeout: LONGEST_WAIT_MS });
    return () => cancelIdleCallback(request);
  }, []);
  return isTime;
};
