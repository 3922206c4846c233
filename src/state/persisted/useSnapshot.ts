import { reaction } from 'mobx';
import { useCallback, useSyncExternalStore } from 'react';

/**
 * What `read` takes from observable state, for hooks whose callers need not be observers. `read` stays the same
 * function from one drawing to the next and gives a plain value, not a new object.
 */
export const useSnapshot = <Value>(read: () => Value): Value => {
  const subscribe = useCallback((onChange: () => void) => reaction(read, onChange), [read]);
  return useSyncExternalStore(subscribe, read, read);
};
