import { useEffect, useState } from 'react';

/** As many rows as fill any screen. */
const PORTION = 20;

/**
 * How many rows there is time for, of a list that something else scrolls. Hundreds at once would stall the screen. A
 * `FlashList` is better where the list can scroll itself.
 */
export const usePortions = (length: number): number => {
  const [count, setCount] = useState(PORTION);
  const isCut = count < length;
  useEffect(() => {
    if (!isCut) return;
    // Not a transition: rows that follow live prices would put it off again and again.
    const timer = setTimeout(() => setCount(count + PORTION));
    return () => clearTimeout(timer);
  }, [count, isCut]);
  return count;
};
