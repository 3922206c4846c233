import type { TabChannel } from './otherTabs';

/** Whoever has the turn for longer has been put to sleep by the browser. */
const LONGEST_TURN_MS = 12_000;

const waitForLock = async (name: string, onTurn: (end: () => void) => void): Promise<void> => {
  const patience = new AbortController();
  const timer = setTimeout(() => patience.abort(), LONGEST_TURN_MS);
  await navigator.locks.request(name, { signal: patience.signal }, () => {
    clearTimeout(timer);
    return new Promise<void>(onTurn);
  });
};

/** Older browsers lack either service, and those that forbid site data refuse them. A tab is then alone. */
export const otherTabs = {
  join: (name: string, onMessage: (message: object) => void): TabChannel | undefined => {
    try {
      const channel = new BroadcastChannel(name);
      channel.onmessage = ({ data }) => onMessage(data);
      return { post: (message) => channel.postMessage(message), close: () => channel.close() };
    } catch {
      return undefined;
    }
  },
  /** The browser ends the turn of a tab that is closed. */
  takeTurn: (name: string): Promise<() => void> =>
    new Promise((resolve) => {
      waitForLock(name, resolve).catch(() => resolve(() => {}));
    }),
};
