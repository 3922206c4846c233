import { useEffect, useEffectEvent, useState } from 'react';
import { appState } from './appState';

type Handlers = Readonly<Record<string, (() => void) | undefined>>;

/** Follows the app's state and calls the handler of each new one. It begins as "active", with that handler. */
export const useAppStateStatus = (handlers: Handlers = {}): string => {
  const [status, setStatus] = useState('active');
  const handle = useEffectEvent((next: string) => handlers[next]?.());
  useEffect(() => {
    let last = 'active';
    handle(last);
    // At once, for a phone may stop the app before it draws again.
    return appState.subscribe((next) => {
      if (next === last) return;
      last = next;
      handle(next);
      setStatus(next);
    });
  }, []);
  return status;
};
