import { useEffect, useRef } from 'react';

/** For what a button in a sheet leads to: `ask` before the sheet closes, and it is done once the sheet has gone. */
export const useAfterSheet = (isShowing: boolean, run: () => void) => {
  const isAsked = useRef(false);
  useEffect(() => {
    // It may open again before it has gone.
    if (isShowing) isAsked.current = false;
  }, [isShowing]);
  return {
    ask: () => {
      isAsked.current = true;
    },
    onGone: () => {
      if (!isAsked.current) return;
      isAsked.current = false;
      run();
    },
  };
};
